import { useEffect, useState } from 'react';
import { kv, trySet, tryStore } from './kv';
import type { StoredKey } from './storedKeys';

/** State that the phone stores, so that the next visit begins with it. `write` must be a stable function. */
export function useStored<Value>(
  key: StoredKey,
  read: (stored: string | null) => Value,
  write: (value: Value) => string = String,
) {
  const [value, setValue] = useState(() => read(tryStore(() => kv.getString(key))));
  useEffect(() => void trySet(key, write(value)), [key, write, value]);
  return [value, setValue] as const;
}

const isOne = (stored: string | null) => stored === '1';
const oneOrZero = (isOn: boolean) => (isOn ? '1' : '0');

/** A switch that is stored as "1" or "0", and off at first. */
export const useStoredFlag = (key: StoredKey) => useStored(key, isOne, oneOrZero);
