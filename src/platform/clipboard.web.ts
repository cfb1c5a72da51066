import type { Clipboard } from './types';

export const clipboard: Clipboard = {
  // Browsers offer no clipboard to a page without HTTPS, except on localhost.
  isAvailable: () => 'clipboard' in navigator,
  read: () => navigator.clipboard.readText(),
  write: (text) => navigator.clipboard.writeText(text),
};
