import { requireOptionalNativeModule } from 'expo';
import type { Speech } from './types';

const isAvailable = () => requireOptionalNativeModule('ExpoSpeech') !== null;

const load = () => import('expo-speech');

/** Requests the last text again; undefined after a stop. */
let repeatLast: (() => void) | undefined;

export const speech: Speech = {
  isAvailable,

  speak(text, { language, rate, onDone, onError }) {
    if (!isAvailable()) return;
    const request = () =>
      void load().then(({ maxSpeechInputLength, speak, stop }) => {
        // The library drops a longer text without calling `onError`.
        if (text.length > maxSpeechInputLength) return onError();
        speak(text, {
          // Only the language: the library takes a tag with a region, such as "en-IN", for the name of a language.
          language: language.split('-')[0],
          rate,
          // Texts that were requested before the engine had started couldn't be stopped then, and would all be read
          // now. This stops them all, then requests the last one again.
          onStart: () => {
            if (repeatLast === request) return;
            void stop();
            repeatLast?.();
          },
          onDone,
          onError,
        });
      });
    repeatLast = request;
    request();
  },

  stop() {
    repeatLast = undefined;
    if (isAvailable()) void load().then(({ stop }) => stop());
  },
};
