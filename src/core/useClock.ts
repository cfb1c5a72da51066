import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { createListeners } from './listeners';
import { repeatEvery } from './repeatEvery';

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
 * One current time for everything that a screen counts by the second. Only `useRunningClock` updates it.
 * Pass `serviceNow` as `read` to compare with times that the service has given.
 */
export function useClock(read: () => number = Date.now): Clock {
  return useState(() => createClock(read))[0];
}

/** A value computed from a clock's time. Its component renders again only when the value changes. */
export function useClockValue<Figure extends string | number | boolean>(
  { subscribe, get }: Clock,
  figureAt: (now: number) => Figure,
): Figure {
  const read = () => figureAt(get());
  return useSyncExternalStore(subscribe, read, read);
}

/** Updates a clock, at once and then at an interval, while `isOn`. */
export function useRunningClock(
  clock: Clock,
  isOn: boolean,
  everyMs: number,
  onUpdate = () => {},
): void {
  const afterUpdate = useEffectEvent(onUpdate);
  useEffect(() => {
    if (!isOn) return;
    const update = () => {
      clock.tick();
      afterUpdate();
    };
    update();
    return repeatEvery(everyMs, update);
  }, [clock, isOn, everyMs]);
}
