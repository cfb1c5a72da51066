import { useEffect, useState } from 'react';
import { kv, trySet, tryStore } from './kv';

/** A setting of this phone, with which each visit begins as the last one ended. `write`: always the same. */
export function useStored<Value>(
  key: string,
  read: (stored: string | null) => Value,
  write: (value: Value) => string = String,
) {
  const [value, setValue] = useState(() => read(tryStore(() => kv.getString(key))));
  useEffect(() => void trySet(key, write(value)), [key, write, value]);
  return [value, setValue] as const;
}
