import { useEffect, useState } from 'react';
import { repeatEvery } from './repeatEvery';

const MINUTE = 60_000;

/** The current time, updated every minute: for ages such as "5m ago" on a screen that stays open. */
export function useNow(): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => repeatEvery(MINUTE, () => setNow(Date.now())), []);
  return now;
}
