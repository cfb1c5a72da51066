import { useEffect } from 'react';
import { useHeartbeatFocusMutation } from '../api/focusApi';
import { HEARTBEAT_MS } from './focusTimer';

interface HeartbeatOptions {
  /** Sends the first heartbeat at once, not after 25 s. */
  atOnce?: boolean;
}

/** While a timer runs, tells the service every 25 s that the phone is still there. */
export function useHeartbeat(
  isRunning: boolean,
  date: string,
  { atOnce = false }: HeartbeatOptions = {},
) {
  const [beat] = useHeartbeatFocusMutation();
  useEffect(() => {
    if (!isRunning) return;
    if (atOnce) void beat({ date });
    const timer = setInterval(() => void beat({ date }), HEARTBEAT_MS);
    return () => clearInterval(timer);
  }, [isRunning, date, atOnce, beat]);
}
