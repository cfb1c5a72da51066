import { kv } from '../core/kv';
import { recordKey } from '../core/session/ownRecords';

/** Keeps the day whose focus timer ran when the logs were last read. If it then has ended, the user is told. */
export const runningDayKey = () => recordKey('focus-running');

interface Call {
  queryFulfilled: Promise<unknown>;
}

/** For what stops the timer on this phone: nobody needs to be told. */
export async function forgetTimer(_day: unknown, { queryFulfilled }: Call): Promise<void> {
  const key = runningDayKey();
  // Logs that arrive before the answer may be from after the stop, or from before it.
  kv.delete(key);
  await queryFulfilled.catch(() => {});
  kv.delete(key);
}
