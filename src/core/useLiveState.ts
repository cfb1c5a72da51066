import { useState, useSyncExternalStore } from 'react';
import { createListeners } from './listeners';

function createLive<Value>(initial: Value) {
  const listeners = createListeners();
  let value = initial;
  return {
    subscribe: listeners.add,
    get: () => value,
    set(next: Value): void {
      if (Object.is(next, value)) return;
      value = next;
      listeners.call();
    },
  };
}

/** State whose `get` returns the latest value, even to the second of two quick taps, before a render. */
export function useLiveState<Value>(initial: Value) {
  const [live] = useState(() => createLive(initial));
  const value = useSyncExternalStore(live.subscribe, live.get, live.get);
  return { value, get: live.get, set: live.set };
}
