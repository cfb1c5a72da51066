import { requireOptionalNativeModule } from 'expo';
import type { Speech } from './types';

const isAvailable = () => requireOptionalNativeModule('ExpoSpeech') !== null;

const load = () => import('expo-speech');

/** Asks for the last text once more; nothing after a stop. */
let askAgain: (() => void) | undefined;

export const speech: Speech = {
  isAvailable,

  speak(text, { language, rate, onDone, onError }) {
    if (!isAvailable()) return;
    const ask = () =>
      void load().then(({ maxSpeechInputLength, speak, stop }) => {
        // The library refuses a longer text without calling back.
        if (text.length > maxSpeechInputLength) return onError();
        speak(text, {
          // The library would take a region in the tag for a part of the language's name.
          language: language.split('-')[0],
          rate,
          // What was asked for before the engine had started waits where no stop reaches it, and
          // would all be read out now. A stop takes the last text, too.
          onStart: () => {
            if (askAgain === ask) return;
            void stop();
            askAgain?.();
          },
          onDone,
          onError,
        });
      });
    askAgain = ask;
    ask();
  },

  stop() {
    askAgain = undefined;
    if (isAvailable()) void load().then(({ stop }) => stop());
  },
};
