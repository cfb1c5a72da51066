import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { createListeners } from './listeners';
import { onTick } from './onTick';

function createClock(read: () => number) {
  const listeners = createListeners();
  let now = read();
  return {
    subscribe: listeners.add,
    get: () => now,
    tick() {
      now = read();
      listeners.call();
    },
  };
}

export type Clock = ReturnType<typeof createClock>;

/**
 * One time for all that a screen counts by the second. It stands still unless `useTicking` moves it.
 * `read`: `serviceNow` for what is counted from the service's moments.
 */
export function useClock(read: () => number = Date.now): Clock {
  return useState(() => createClock(read))[0];
}

/** What can be read from a clock: whoever shows it is drawn anew only when it has changed. */
export function useAtClock<Figure extends string | number | boolean>(
  { subscribe, get }: Clock,
  figureAt: (now: number) => Figure,
): Figure {
  const read = () => figureAt(get());
  return useSyncExternalStore(subscribe, read, read);
}

/** Moves a clock, at once and then again and again, while `isOn`. */
export function useTicking(clock: Clock, isOn: boolean, everyMs: number, onMove = () => {}): void {
  const moved = useEffectEvent(onMove);
  useEffect(() => {
    if (!isOn) return;
    const move = () => {
      clock.tick();
      moved();
    };
    move();
    return onTick(everyMs, move);
  }, [clock, isOn, everyMs]);
}
