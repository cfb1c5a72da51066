import { kv } from '../../../core/kv';
import { recordKey } from '../../../core/session/ownRecords';

/** The phone's storage for the stars of the current user. */
export const brainStorage = {
  getItem: (key: string): string | null => kv.getString(recordKey(key)),
  setItem: (key: string, text: string): void => kv.set(recordKey(key), text),
};
