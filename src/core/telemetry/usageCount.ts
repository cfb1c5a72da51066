import { localDateKey } from '../dates';

// How time in the app is counted. Storage, timers and uploads are in appUsage.ts.

/** A longer gap between two ticks means that the phone slept: it counts nothing. */
const LONGEST_GAP_MS = 15_000;
const NEW_SESSION_PAUSE_MS = 60_000;

/** The seconds of one user on one day, still being counted. */
export interface UsageBucket {
  /** The phone's calendar day, YYYY-MM-DD. */
  date: string;
  seconds: number;
  sessions: number;
  /** Null when it was opened while nobody was signed in. */
  userId: string | null;
}

export interface UsageCount {
  bucket: UsageBucket;
  isCounting: boolean;
  lastTickAt: number;
  /** 0 at the start of the app, so that the first counted tick begins a session. */
  lastCountingTickAt: number;
  /** Sessions that have begun, but have no counted second yet. */
  pendingSessions: number;
}

interface UsageMoment {
  now: number;
  userId: string | null;
  /** Somebody is signed in and the app is in front. */
  isInUse: boolean;
}

export const emptyBucket = (now: number, userId: string | null): UsageBucket => ({
  date: localDateKey(new Date(now)),
  seconds: 0,
  sessions: 0,
  userId,
});

/** False after midnight or a change of user. */
export const isOngoing = (bucket: UsageBucket, now: number, userId: string | null): boolean =>
  bucket.date === localDateKey(new Date(now)) && bucket.userId === userId;

/**
 * Counts one tick. After midnight or a change of user, the returned count has a new bucket. The caller must notice the
 * other `date` or `userId`, and keep the old bucket for upload.
 */
export function countTick(count: UsageCount, { now, userId, isInUse }: UsageMoment): UsageCount {
  const ticked = { ...count, lastTickAt: now, isCounting: isInUse };
  if (!isInUse) return ticked;

  // Timers stop in the background: a long gap between two ticks means a new session.
  const isNewSession = now - count.lastCountingTickAt > NEW_SESSION_PAUSE_MS;
  const sessions = count.pendingSessions + (isNewSession ? 1 : 0);
  const counting = { ...ticked, lastCountingTickAt: now, pendingSessions: sessions };

  const gap = now - count.lastTickAt;
  if (gap <= 0 || gap > LONGEST_GAP_MS) return counting;
  const bucket = isOngoing(count.bucket, now, userId) ? count.bucket : emptyBucket(now, userId);
  return {
    ...counting,
    pendingSessions: 0,
    bucket: {
      ...bucket,
      seconds: bucket.seconds + Math.round(gap / 1000),
      sessions: bucket.sessions + sessions,
    },
  };
}
