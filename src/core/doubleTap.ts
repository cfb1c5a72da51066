import { useRef, useState } from 'react';
import { tapTime } from '../platform/tapTime';
import { useDebouncedValue } from './useDebouncedValue';

/** Within this time, a second tap still belongs to the first. */
export const DOUBLE_TAP_MS = 500;

/**
 * Passes over the second half of a double tap, which would take back what the first one did: a slow
 * phone hasn't even drawn that by then. `targetOf` tells the rows apart that share one function.
 */
export function useSingleTap<Given extends unknown[]>(
  act: (...given: Given) => void,
  targetOf: (...given: Given) => unknown = () => null,
): (...given: Given) => void {
  const last = useRef({ target: undefined as unknown, at: 0 });
  return (...given) => {
    const [target, at] = [targetOf(...given), tapTime()];
    if (last.current.target === target && at - last.current.at < DOUBLE_TAP_MS) return;
    last.current = { target, at };
    act(...given);
  };
}

/**
 * True for half a second after `shown` has changed. What has come under the finger takes no tap then, or the
 * second half of a double tap would hit it. A part that a tap opens gives `null` for what was there `before`.
 */
export function useJustChanged(shown: unknown, before = shown): boolean {
  return useDebouncedValue(shown, DOUBLE_TAP_MS, before) !== shown;
}

/**
 * The same for what others take the place of by themselves, as hits do when newer ones come. Nothing is aimed
 * at where nothing was: `null` stands for that, and what comes there takes taps at once.
 */
export function useJustReplaced(shown: unknown): boolean {
  const [last, setLast] = useState({ shown, before: null as unknown });
  if (last.shown !== shown) setLast({ shown, before: last.shown });
  return useJustChanged(shown) && last.before !== null;
}
