/*
 * Reads a stored flag once at mount, '1' meaning on, and writes each change before updating the
 * state.
 */
import { useState } from 'react';
import { kv, tryStore } from '../../core/kv';

/** A choice that the phone remembers. */
export function useDockFlag(key: string): [isOn: boolean, set: (isOn: boolean) => void] {
  const [isOn, setOn] = useState(() => kv.getString(key) === '1');
  return [
    isOn,
    (next) => {
      tryStore(() => kv.set(key, next ? '1' : '0'));
      setOn(next);
    },
  ];
}
