import { createSharedFlag } from '../core/createSharedFlag';
import { kv, trySet } from '../core/kv';
import { recordKey } from '../core/session/ownRecords';

/** Keeps the day whose focus timer ran when the logs were last read. If it then has ended, the user is told. */
export const runningDayKey = () => recordKey('focus-running');

/** Held until this phone's stop is answered: logs that are read meanwhile may be from before it, or from after it. */
export const stopInFlight = createSharedFlag();

interface Call {
  queryFulfilled: Promise<unknown>;
}

/** For what stops the timer on this phone: nobody needs to be told, unless it fails. */
export async function forgetTimer(_day: unknown, { queryFulfilled }: Call): Promise<void> {
  const key = runningDayKey();
  const day = kv.getString(key);
  // Deleted before the answer: the phone may end the app sooner.
  kv.delete(key);
  const release = stopInFlight.hold();
  await queryFulfilled.catch(() => day && trySet(key, day));
  release();
}
