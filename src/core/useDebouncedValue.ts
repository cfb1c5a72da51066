import { useEffect, useState } from 'react';

/** The value as it last was for so long without a change: what is being typed, once the user rests. */
export function useDebouncedValue<Value>(value: Value, delay = 250): Value {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), delay);
    return () => clearTimeout(timer);
  }, [value, delay]);
  return settled;
}
