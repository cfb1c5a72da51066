import type { Speech } from './types';

/** By then, the browser has loaded its list of voices. */
const VOICES_MS = 1_000;

// Keeps a reference to each utterance: Chrome would collect it as garbage, and never call its callbacks.
const speaking = new Set<SpeechSynthesisUtterance>();

export const speech: Speech = {
  isAvailable: () => 'speechSynthesis' in window,

  speak(text, { language, rate, onDone, onError }) {
    const utterance = new SpeechSynthesisUtterance(text);
    utterance.lang = language;
    utterance.rate = rate;
    const fail = () => speaking.delete(utterance) && onError();
    // WebKit never ends a text that is begun while the event of the one before is handled.
    utterance.onend = () => setTimeout(() => speaking.delete(utterance) && onDone());
    utterance.onerror = fail;
    speaking.add(utterance);
    speechSynthesis.speak(utterance);
    // Firefox reports only the first text that it has no voice for.
    setTimeout(() => {
      if (!speechSynthesis.speaking && !speechSynthesis.getVoices().length) fail();
    }, VOICES_MS);
  },

  stop() {
    speaking.clear();
    speechSynthesis.cancel();
  },
};
