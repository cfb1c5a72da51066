import { createListeners } from './listeners';

/** Something that lasts for as long as anybody holds it. */
export function createHold() {
  let count = 0;
  const listeners = createListeners();
  function change(by: number) {
    count += by;
    listeners.call();
  }
  return {
    /** Returns what to call at the end. */
    hold(): () => void {
      change(1);
      return () => change(-1);
    },
    isHeld: (): boolean => count > 0,
    /** Called after every change. */
    subscribe: listeners.add,
  };
}
