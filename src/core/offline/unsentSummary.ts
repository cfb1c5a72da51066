import { currentUserId } from '../session/session';
import { currentOwner, readAll, type OfflineQueueEntry } from './queueStore';
import { unsentOf } from './unsentWrites';
import { countKept, nameKept } from './writeRules';

// What a user has only on this phone, in all exams. The writes of an exam wait until it is chosen again.

interface Waiting {
  /** How many answers and other changes. */
  count: number;
  /** "8 answers and 1 test"; "2 updates" where they can be made again. */
  name: string;
  /** All of it waits for another exam to be chosen. */
  isElsewhere: boolean;
}

const writesOf = (userId: string) => readAll().filter((write) => write.userId === userId);

function describe(writes: readonly OfflineQueueEntry[], dataName: string): Waiting {
  const count = writes.reduce((sum, write) => sum + (countKept(write) || 1), 0);
  return {
    count,
    name: nameKept(writes) || (count === 1 ? '1 update' : `${count} updates`),
    isElsewhere: count > 0 && !writes.some((write) => write.dataName === dataName),
  };
}

let last: { of: unknown[]; waiting: Waiting } | undefined;

/** What the current user has queued. The same object until that changes, as `useSyncExternalStore` needs it. */
export function ownWaiting(): Waiting {
  const all = readAll();
  const { userId, dataName } = currentOwner();
  const of = [all, userId, dataName];
  if (!last || of.some((value, index) => value !== last!.of[index])) {
    last = { of, waiting: describe(writesOf(userId), dataName) };
  }
  return last.waiting;
}

/** The sentence shown before a sign-out: names unsent answers, but no ticks, which can be made again. May be empty. */
export function unsentSummary(): string {
  const userId = currentUserId();
  const what = nameKept([...writesOf(userId), ...unsentOf(userId)]);
  if (!what) return '';
  const isOne = what.startsWith('1 ') && !what.includes(' and ');
  const [are, them] = isOne ? ['is', 'it'] : ['are', 'them'];
  return `${what} ${are} only on this device, which keeps ${them} for you.`;
}
