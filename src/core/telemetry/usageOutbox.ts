import { DAY_MS } from '../dates';
import { kv, tryStore } from '../kv';
import { PLATFORM } from './postTelemetry';
import type { UsageBucket } from './usageCount';

const OUTBOX_KEY = 'appUsage.outbox.v1';
const CAPACITY = 200;
const MAX_AGE_MS = 55 * DAY_MS;

/** A closed bucket that waits for its upload. */
export interface UsageOutboxEntry {
  /** Lets the service recognise an entry that it has already counted. */
  flushId: string;
  date: string;
  seconds: number;
  sessions: number;
  platform: string;
  userId: string;
  createdAt: number;
  /** Failed uploads so far. */
  attempts: number;
}

const read = () => tryStore(() => kv.getRecords<UsageOutboxEntry>(OUTBOX_KEY)) ?? [];

const write = (entries: UsageOutboxEntry[]) => kv.setJSON(OUTBOX_KEY, entries.slice(-CAPACITY));

export const outboxOf = (userId: string | null): UsageOutboxEntry[] =>
  userId ? read().filter((entry) => entry.userId === userId) : [];

/** Ignores a bucket without any seconds or without a user. */
export function addToOutbox({ date, seconds, sessions, userId }: UsageBucket, now: number): void {
  if (seconds <= 0 || !userId) return;
  const flushId = `${now.toString(36)}-${Math.random().toString(36).slice(2, 12)}`;
  const counted = { date, seconds, sessions, platform: PLATFORM, userId };
  write([...read(), { flushId, ...counted, createdAt: now, attempts: 0 }]);
}

/** Drops entries that the service no longer counts. */
export function dropExpired(now: number): void {
  const entries = read();
  const kept = entries.filter((entry) => (entry.createdAt || 0) > now - MAX_AGE_MS);
  if (kept.length < entries.length) write(kept);
}

// Compares identifiers: entries may have been added or dropped while the batch was in flight.
const isIn = (batch: UsageOutboxEntry[]) => {
  const ids = new Set(batch.map((entry) => entry.flushId));
  return (entry: UsageOutboxEntry) => ids.has(entry.flushId);
};

export function removeFromOutbox(batch: UsageOutboxEntry[]): void {
  const isSent = isIn(batch);
  write(read().filter((entry) => !isSent(entry)));
}

export function noteFailedUpload(batch: UsageOutboxEntry[]): void {
  const isSent = isIn(batch);
  write(
    read().map((entry) => (isSent(entry) ? { ...entry, attempts: entry.attempts + 1 } : entry)),
  );
}
