import { DAY_MS } from '../dates';
import { djb2 } from '../hash';
import type { RequestDescriptor } from '../requests/describeRequest';
import { createIndexedStore } from '../requests/indexedStore';
import { stableText } from '../requests/stableText';
import { SAVED_ENTRIES } from './storeMakingRoom';
import { isQueueableWrite } from './writeQueue';

interface OfflineCacheEntry {
  /** Two keys can have the same hash: the whole key tells which of them the answer belongs to. */
  key: string;
  cachedAt: number;
  data: unknown;
}

const MAX_AGE_MS = 30 * DAY_MS;

const answers = createIndexedStore<number>({
  entries: SAVED_ENTRIES,
  index: 'offline.cacheIndex.v1',
  limit: 300,
  rank: (cachedAt) => cachedAt,
});

const READ_PATHS = [
  '/quiz/',
  '/revision-schedule',
  '/study-progress',
  '/books/',
  '/auth/categories',
  '/quotes',
];
/** Decks: the identifiers and filters that select them are too long for an address. */
const POSTED_READ_PATHS = [
  '/quiz/questions',
  '/quiz/flash-cards-batch',
  '/quiz/daily/questions',
  '/quiz/daily/periods/questions',
];

/** The content that the app must be able to show without a connection. */
export function isCacheableRead(request: RequestDescriptor): boolean {
  if (isQueueableWrite(request)) return false;
  const startsWithPath = (path: string) => request.url.startsWith(path);
  if (request.method === 'GET') return READ_PATHS.some(startsWithPath);
  return request.method === 'POST' && POSTED_READ_PATHS.some(startsWithPath);
}

/**
 * Not the user's own records: a tap on a bookmark that an old copy shows as unsaved would remove it. Nor the current
 * daily quiz, whose request is the same each day.
 */
const CONTENT = [
  'GET /books/study-material',
  'GET /auth/categories',
  'POST /quiz/questions',
  'POST /quiz/flash-cards-batch',
  'POST /quiz/daily/periods/questions',
];

/** Whether an old copy does no harm, should the service be only slow. */
export const isContent = ({ method, url }: RequestDescriptor): boolean =>
  CONTENT.includes(`${method} ${url}`);

/** The scope is the content set: the same request has another answer under another exam. */
export const cacheKeyFor = ({ method, url, params, body }: RequestDescriptor, scope = ''): string =>
  [method, url, scope, ...[params, body].map((part) => stableText(part, '', ''))].join(' ');

export function writeCache(key: string, data: unknown): void {
  const entry: OfflineCacheEntry = { key, cachedAt: Date.now(), data };
  answers.put(djb2(key), entry, entry.cachedAt);
}

/** The caller vouches for the type of what it stored under the key. */
export function readCache<T = unknown>(key: string): { data: T; cachedAt: number } | null {
  const entry = answers.read<OfflineCacheEntry>(djb2(key));
  if (entry?.key !== key || Date.now() - entry.cachedAt > MAX_AGE_MS) return null;
  return { data: entry.data as T, cachedAt: entry.cachedAt };
}

/** For a sign-out or a change of exam. Queued writes stay: they name their user and exam. */
export const clearOfflineData = answers.clear;
