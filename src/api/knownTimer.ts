import { kv, tryStore } from '../core/kv';
import { recordKey } from '../core/session/ownRecords';
import { serviceNow } from '../core/serviceClock';
import type { ApiMeta } from '../core/requests/types';
import type { FocusLog } from './shapes/organisers';

// The timer that ran when the focus logs were last read. A locked phone sends no heartbeats, and the service may end a
// timer that has none. The known timer is stored, since the phone may have ended the app by then.

export interface KnownTimer {
  log: FocusLog;
  /** When the last answered heartbeat was sent, by the service's clock. After a gap, none counts. */
  heardAt?: number;
  /** This phone has stopped it. */
  isStoppedHere?: boolean;
}

/** Longer than it takes to lose two heartbeats. */
const GAP_MS = 60_000;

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

/** When the service last gave the logs, by its own clock. */
let readAt = 0;

export async function noteReading(
  _asked: unknown,
  { queryFulfilled }: { queryFulfilled: Promise<{ meta?: ApiMeta }> },
): Promise<void> {
  const sentAt = serviceNow();
  const { meta } = await queryFulfilled.catch(() => ({ meta: { fromOfflineCache: true } }));
  if (!meta?.fromOfflineCache) readAt = sentAt;
}

/** After a gap between heartbeats, the service may have ended the timer: none counts until the logs are read again. */
export async function noteHeartbeat(_day: unknown, { queryFulfilled }: Call): Promise<void> {
  const sentAt = serviceNow();
  const { heardAt = readAt } = readKnownTimer() ?? {};
  if (sentAt - heardAt > GAP_MS) return;
  await queryFulfilled.then(
    () => note({ heardAt: sentAt }),
    () => {},
  );
}

/** Noted before the answer: the logs may be read sooner. */
export async function noteOwnStop(_day: unknown, { queryFulfilled }: Call): Promise<void> {
  note({ isStoppedHere: true });
  await queryFulfilled.catch(() => note({ isStoppedHere: false }));
}
