import { kv } from '../../../core/kv';
import { recordKey } from '../../../core/session/ownRecords';

/** Where the phone keeps the stars of whoever is signed in. */
export const brainStorage = {
  getItem: (key: string): string | null => kv.getString(recordKey(key)),
  setItem: (key: string, text: string): void => kv.set(recordKey(key), text),
};
