import { useEffect, useState } from 'react';
import { onTick } from './onTick';

const MINUTE = 60_000;

/** The time, good to a minute, for ages that must not stand still while a screen is open. */
export function useNow(): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => onTick(MINUTE, () => setNow(Date.now())), []);
  return now;
}
