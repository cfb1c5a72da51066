import { DAY_MS } from '../dates';
import { isRecord } from '../fields';
import { createIndexedStore, createOwnership } from './indexedStore';
import { stableText } from './stableText';

/** The last result of a query, shown at once at the next start. */
interface QuerySnapshot {
  endpointName: string;
  args?: unknown;
  data: unknown;
  at: number;
}

const MAX_AGE_MS = 7 * DAY_MS;

const SNAPSHOT_ENDPOINTS = new Set([
  'getCategories',
  'getSyllabusPlan',
  'getStudyProgress',
  'getPins',
  'getStudyReport',
  'getMonthReport',
  'getUserStats',
  'getDailyTestProgress',
  'getTotalQuestionCounts',
  'getMemoryStats',
  'getPacingInsights',
  'getDetailedAnalytics',
  'getDueRevisions',
  'getExamCountdowns',
  'getAppUsageSummary',
  'getHabits',
  'getTodos',
  'getBlocks',
]);

const MAX_LENGTH = 524_288;
/**
 * Stored whatever their length, which grows with thousands of chapters or years of ticks. If a long answer were
 * skipped, the earlier one would stay: each start would show an old plan, or habits without today's ticks, and a tap
 * meant to tick a habit would untick it.
 */
const KEPT_WHOLE = ['getSyllabusPlan', 'getStudyProgress', 'getHabits', 'getTodos'];

interface Row {
  at: number;
  endpointName: string;
  isOfOnePlace?: boolean;
}

/** Figures of a single subject or chapter, or a page of a ranking: there can be hundreds. */
const isOfOnePlace = (args: unknown): boolean =>
  isRecord(args) && ('parentId' in args || 'section' in args);

const snapshots = createIndexedStore<Row>({
  entries: 'rtkq.snap.v1.',
  index: 'rtkq.snapIndex.v1',
  limit: 40,
  maxLength: MAX_LENGTH,
  // An evening in the syllabus must not push out what the next start shows first.
  rank: (row) => (row.isOfOnePlace ? row.at - MAX_AGE_MS : row.at),
});
const ownership = createOwnership(snapshots, 'rtkq.snapOwner.v1');

export const setSnapshotOwner = ownership.setOwner;
export const clearQuerySnapshots = ownership.clear;

export const isSnapshotEndpoint = (endpointName: string): boolean =>
  SNAPSHOT_ENDPOINTS.has(endpointName);

const keyOf = (endpointName: string, args: unknown) =>
  `${endpointName}(${stableText(args, 'undefined', 'null')})`;

/** Calls with different arguments can share one cached answer, as the pages of a list do: pass that answer's key. */
export function saveQuerySnapshot(
  endpointName: string,
  args: unknown,
  data: unknown,
  key = keyOf(endpointName, args),
): void {
  if (!isSnapshotEndpoint(endpointName) || data === undefined) return;
  const at = Date.now();
  const row = { endpointName, at, ...(isOfOnePlace(args) && { isOfOnePlace: true }) };
  const most = KEPT_WHOLE.includes(endpointName) ? Infinity : MAX_LENGTH;
  snapshots.put(key, { endpointName, args, data, at }, row, most);
}

/** For a screen that opens long after the start; null when there is none. The caller vouches for its type. */
export const readSnapshotOf = <Data>(endpointName: string, args: unknown): Data | null =>
  (snapshots.read<QuerySnapshot>(keyOf(endpointName, args))?.data as Data | undefined) ?? null;

/** Newest first, without figures of single places. Deletes what is too old, unreadable or no longer kept. */
export function readQuerySnapshots(): QuerySnapshot[] {
  const now = Date.now();
  const found: QuerySnapshot[] = [];
  const unusable: string[] = [];
  for (const [key, { at, isOfOnePlace: isForLater }] of snapshots.rows()) {
    const isTooOld = now - at > MAX_AGE_MS;
    if (isForLater && !isTooOld) continue;
    const snapshot = isTooOld ? null : snapshots.read<QuerySnapshot>(key);
    if (snapshot && isSnapshotEndpoint(snapshot.endpointName)) found.push(snapshot);
    else unusable.push(key);
  }
  snapshots.remove(unusable);
  return found.sort((a, b) => b.at - a.at);
}

/** Keeps all snapshots valid for another seven days, in the same order of eviction. */
export function renewSnapshots(): void {
  const at = Date.now();
  snapshots.setRows(snapshots.rows().map(([key, row]) => [key, { ...row, at }]));
}
