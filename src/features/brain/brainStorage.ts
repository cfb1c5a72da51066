import { kv } from '../../core/kv';

/** Where the phone keeps the stars of the games. */
export const brainStorage = {
  getItem: (key: string): string | null => kv.getString(key),
  setItem: (key: string, text: string): void => kv.set(key, text),
};
