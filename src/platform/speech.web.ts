import type { Speech } from './types';

// Keeps a reference to each utterance: Chrome would collect it as garbage, and never call its callbacks.
const speaking = new Set<SpeechSynthesisUtterance>();

export const speech: Speech = {
  isAvailable: () => 'speechSynthesis' in window,

  speak(text, { language, rate, onDone, onError }) {
    const utterance = new SpeechSynthesisUtterance(text);
    utterance.lang = language;
    utterance.rate = rate;
    utterance.onend = () => speaking.delete(utterance) && onDone();
    utterance.onerror = () => speaking.delete(utterance) && onError();
    speaking.add(utterance);
    speechSynthesis.speak(utterance);
  },

  stop() {
    speaking.clear();
    speechSynthesis.cancel();
  },
};
