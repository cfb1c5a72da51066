import { startTransition, useEffect, useRef, useState } from 'react';

/** Within this time, a second tap still belongs to the first. */
const DOUBLE_TAP_MS = 500;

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
    const [target, at] = [targetOf(...given), performance.now()];
    if (last.current.target === target && at - last.current.at < DOUBLE_TAP_MS) return;
    last.current = { target, at };
    act(...given);
  };
}

/** False while a part has only just opened: the second half of the double tap that did it is no answer. */
export function useTakesTaps(): boolean {
  const [hasOpened, setOpened] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setOpened(true), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, []);
  return hasOpened;
}

/**
 * A value as it was when the finger last rested, for what a tap moves: the second half of a double tap
 * would else hit what comes in its place. Taps that change the value only later are counted in `taps`.
 */
export function useRested<Value>(value: Value, taps = 0): Value {
  const [rested, setRested] = useState(value);
  useEffect(() => {
    if (rested === value) return;
    const follow = () => startTransition(() => setRested(value));
    const timer = setTimeout(follow, DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [rested, value, taps]);
  return rested;
}

/**
 * For a list whose rows move at a tap: `settled` is the value as it was then, until the finger rests,
 * or the second half of a double tap would hit the row that comes in its place.
 */
export function useSettled<Value>(value: Value): { settled: Value; hold: () => void } {
  const [held, setHeld] = useState<{ value: Value } | null>(null);
  useEffect(() => {
    if (!held) return;
    const timer = setTimeout(() => startTransition(() => setHeld(null)), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [held]);
  const settled = held ? held.value : value;
  return { settled, hold: () => setHeld({ value: settled }) };
}
