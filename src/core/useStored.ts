import { useEffect, useState } from 'react';
import { kv, trySet, tryStore } from './kv';

/** State that the phone stores, so that the next visit begins with it. `write` must be a stable function. */
export function useStored<Value>(
  key: string,
  read: (stored: string | null) => Value,
  write: (value: Value) => string = String,
) {
  const [value, setValue] = useState(() => read(tryStore(() => kv.getString(key))));
  useEffect(() => void trySet(key, write(value)), [key, write, value]);
  return [value, setValue] as const;
}
