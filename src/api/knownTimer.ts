import { createSharedFlag } from '../core/createSharedFlag';
import { kv } from '../core/kv';
import { recordKey } from '../core/session/ownRecords';

/** Stores the day whose focus timer ran when the logs were last read: the user is told if it ends elsewhere. */
export const runningDayKey = () => recordKey('focus-running');

/** Held until this phone's stop is answered: logs that are read meanwhile may be from before it, or from after it. */
export const stopInFlight = createSharedFlag();

interface Call {
  queryFulfilled: Promise<unknown>;
}

export async function holdWhileStopping(_day: unknown, { queryFulfilled }: Call): Promise<void> {
  const release = stopInFlight.hold();
  await queryFulfilled.catch(() => {});
  release();
}

/** For what stops the timer on this phone: nobody needs to be told. */
export function forgetTimer(day: unknown, call: Call): Promise<void> {
  // Deleted before the answer comes: the phone may end the app sooner.
  kv.delete(runningDayKey());
  return holdWhileStopping(day, call);
}
