import { createListeners } from './listeners';

/** A flag with several holders: it is on until each of them has released it. */
export function createSharedFlag() {
  let count = 0;
  const listeners = createListeners();
  function change(by: number) {
    count += by;
    listeners.call();
  }
  return {
    /** Returns the function that releases it. */
    hold(): () => void {
      change(1);
      return () => change(-1);
    },
    isHeld: (): boolean => count > 0,
    /** Called after every change. */
    subscribe: listeners.add,
  };
}
