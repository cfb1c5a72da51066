import { useEffect, useEffectEvent, useRef } from 'react';
import { watchAppInUse } from './watchAppInUse';
import { useInFront } from './useInFront';

const SECOND_MS = 1000;

/**
 * Calls `onSecond` for every full second that a clock runs with the app and the screen in front. After a pause,
 * a started second goes on where it stopped; another `clock` object starts from zero.
 */
export function useSecondsInFront(
  clock: object | null,
  isRunning: boolean,
  onSecond: () => void,
): void {
  const call = useEffectEvent(onSecond);
  const isInFront = useInFront();
  const latest = useRef({ clock, ms: 0 });
  useEffect(() => {
    if (!clock || !isRunning || !isInFront) return;
    if (latest.current.clock !== clock) latest.current = { clock, ms: 0 };
    const second = latest.current;
    let since = 0;
    let timer: ReturnType<typeof setTimeout> | undefined;

    function stop() {
      if (timer === undefined) return;
      clearTimeout(timer);
      timer = undefined;
      second.ms += performance.now() - since;
    }
    function start() {
      since = performance.now();
      timer = setTimeout(tick, SECOND_MS - second.ms);
    }
    function tick() {
      stop();
      // Timers fire late on a busy phone: the next second is shorter by that much.
      second.ms -= SECOND_MS;
      start();
      call();
    }
    return watchAppInUse((isActive) => {
      stop();
      if (isActive) start();
    });
  }, [clock, isRunning, isInFront]);
}
