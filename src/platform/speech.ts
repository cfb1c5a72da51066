import { requireOptionalNativeModule } from 'expo';
import type { Speech } from './types';

const isAvailable = () => requireOptionalNativeModule('ExpoSpeech') !== null;

const load = () => import('expo-speech');

export const speech: Speech = {
  isAvailable,

  speak(text, { language, rate, onDone, onError }) {
    if (!isAvailable()) return;
    void load().then(({ speak }) =>
      speak(text, {
        // The library would take a region in the tag for a part of the language's name.
        language: language.split('-')[0],
        rate,
        onDone,
        onError,
      }),
    );
  },

  stop() {
    if (isAvailable()) void load().then(({ stop }) => stop());
  },
};
