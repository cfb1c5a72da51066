import type { Clipboard } from './types';

export const clipboard: Clipboard = {
  // Missing on pages that come without encryption, other than from this machine.
  isAvailable: () => 'clipboard' in navigator,
  read: () => navigator.clipboard.readText(),
  write: (text) => navigator.clipboard.writeText(text),
};
