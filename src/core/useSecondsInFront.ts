import { useEffect, useEffectEvent, useRef } from 'react';
import { followApp } from './followApp';
import { useInFront } from './useInFront';

const SECOND_MS = 1000;

/**
 * Calls after every whole second for which a clock was running with the app and the screen in front. A
 * pause takes nothing from the second that had begun; another clock begins with a new one.
 */
export function useSecondsInFront(
  clock: object | null,
  isRunning: boolean,
  onSecond: () => void,
): void {
  const call = useEffectEvent(onSecond);
  const isInFront = useInFront();
  const begun = useRef({ clock, ms: 0 });
  useEffect(() => {
    if (!clock || !isRunning || !isInFront) return;
    if (begun.current.clock !== clock) begun.current = { clock, ms: 0 };
    const second = begun.current;
    let since = 0;
    let timer: ReturnType<typeof setTimeout> | undefined;

    function stop() {
      if (timer === undefined) return;
      clearTimeout(timer);
      timer = undefined;
      second.ms += performance.now() - since;
    }
    function go() {
      since = performance.now();
      timer = setTimeout(tick, SECOND_MS - second.ms);
    }
    function tick() {
      stop();
      // A busy phone calls late: the next second is the shorter for it.
      second.ms -= SECOND_MS;
      go();
      call();
    }
    return followApp((isActive) => {
      stop();
      if (isActive) go();
    });
  }, [clock, isRunning, isInFront]);
}
