import { startTransition, useEffect, useState } from 'react';

/**
 * The value as it last was for so long without a change: what is being typed, once the user rests. What
 * follows from it may take long to draw, and the next key or tap doesn't wait for that.
 */
export function useDebouncedValue<Value>(value: Value, delay = 250, first = value): Value {
  const [settled, setSettled] = useState(first);
  useEffect(() => {
    if (settled === value) return;
    const timer = setTimeout(() => startTransition(() => setSettled(value)), delay);
    return () => clearTimeout(timer);
  }, [settled, value, delay]);
  return settled;
}
