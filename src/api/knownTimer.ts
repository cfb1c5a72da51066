import { kv, tryStore } from '../core/kv';
import { recordKey } from '../core/session/ownRecords';
import { serviceNow } from '../core/serviceClock';
import type { FocusLog } from './shapes/organisers';

// The timer that ran when the focus logs were last read. A locked phone sends no heartbeats, and a service may take
// that for the end of the timer. It is stored, since the phone may have ended the app by then.

export interface KnownTimer {
  log: FocusLog;
  /** When the last answered heartbeat was sent, by the service's clock. */
  heardAt?: number;
  /** This phone has stopped it. */
  isStoppedHere?: boolean;
}

const keyOf = () => recordKey('focus-running');

export const readKnownTimer = () => tryStore(() => kv.getJSON<KnownTimer>(keyOf()));
export const keepKnownTimer = (timer: KnownTimer | null): void => kv.setJSON(keyOf(), timer);

function note(news: Omit<KnownTimer, 'log'>): void {
  const known = readKnownTimer();
  if (known) keepKnownTimer({ ...known, ...news });
}

interface Call {
  queryFulfilled: Promise<unknown>;
}

export async function noteHeartbeat(_day: unknown, { queryFulfilled }: Call): Promise<void> {
  const heardAt = serviceNow();
  await queryFulfilled.then(
    () => note({ heardAt }),
    () => {},
  );
}

/** Noted before the answer: the logs may be read sooner. */
export async function noteOwnStop(_day: unknown, { queryFulfilled }: Call): Promise<void> {
  note({ isStoppedHere: true });
  await queryFulfilled.catch(() => note({ isStoppedHere: false }));
}
