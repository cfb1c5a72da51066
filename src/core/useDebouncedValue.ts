import { startTransition, useEffect, useState } from 'react';

/**
 * Follows a value once it hasn't changed for `delay` ms: a search field's text once the user pauses. The update is
 * a transition: if it is slow to draw, the next key or tap doesn't wait for it.
 */
export function useDebouncedValue<Value>(value: Value, delay = 250, initial = value): Value {
  const [settled, setSettled] = useState(initial);
  useEffect(() => {
    if (settled === value) return;
    const timer = setTimeout(() => startTransition(() => setSettled(value)), delay);
    return () => clearTimeout(timer);
  }, [settled, value, delay]);
  return settled;
}
