import { kv } from '../core/kv';
import { recordKey } from '../core/session/ownRecords';

/** Holds the day whose focus timer ran when the logs were last read, until this phone stops it. */
export const runningDayKey = () => recordKey('focus-running');

interface Call {
  queryFulfilled: Promise<unknown>;
}

export async function forgetTimer(_day: unknown, { queryFulfilled }: Call): Promise<void> {
  const key = runningDayKey();
  // The logs may be read before the answer comes, and may then be from before the stop or after it.
  kv.delete(key);
  await queryFulfilled.catch(() => {});
  kv.delete(key);
}
