import { createNextState, type Draft, type Middleware } from '@reduxjs/toolkit';
import type { ApiEndpointQuery, QueryDefinition } from '@reduxjs/toolkit/query';
import { baseApi, isQueryAnswer, type CacheState } from '../core/requests/baseApi';
import { readSnapshotOf, saveQuerySnapshot } from '../core/requests/querySnapshots';
import type { AppDispatch } from '../core/requests/useThunkDispatch';
import { reportError } from '../core/telemetry/errorReports';

type Query = ApiEndpointQuery<QueryDefinition<any, any, any, any>, any>;

interface Change {
  recipe: (cached: any) => void;
  isSaved?: boolean;
}

/**
 * If an answer has another form than a change expects, it stays as it is. Thrown from here, the error would come back
 * with every later answer.
 */
const changed = <Answer>(answer: Answer, changes: Change[]): Answer =>
  changes.reduce((before, { recipe }) => {
    try {
      return createNextState(before, recipe);
    } catch (error) {
      reportError(error, { source: 'optimistic update' });
      return before;
    }
  }, answer);

interface Store {
  dispatch: AppDispatch;
  getState: () => unknown;
}

/**
 * What a mutation's `onQueryStarted` gets. Pins, habits and ticks make their own in `queryFn`, where the wanted state
 * is decided once: for the request, for finding out whether it has arrived, and for the optimistic update.
 */
export interface Call<Answer = unknown> extends Store {
  /** If the change fails, it rejects or has no `data`. */
  queryFulfilled: Promise<{ data?: Answer }>;
}

interface UpdatedAnswer {
  /** The service's last answer. It contains saved changes, but none of `changes`. */
  base: unknown;
  /** Optimistic updates, oldest first. A saved one stays until reads that were in flight have ended. */
  changes: Change[];
  openCalls: number;
}

/** A new map after each reset of the cache, which then holds another user's or exam's answers. */
let updatedAnswers = new Map<string, UpdatedAnswer>();
const amendments = new Map<string, Change>();
/** By cache key, when the service's last answer was requested. Copies from the phone don't count. */
const askedAtByKey = new Map<string, number>();

/** By endpoint, see `shareChanges`. */
const keyMakers = new Map<string, (arg: never) => string>();

const keyOf = (endpointName: string, arg: unknown) =>
  keyMakers.get(endpointName)?.(arg as never) ?? endpointName + JSON.stringify(arg);

function updateCached(store: Store, endpointName: string, arg: unknown, recipe: Change['recipe']) {
  const { updateQueryData } = baseApi.util;
  store.dispatch(updateQueryData(endpointName as never, arg as never, recipe as never) as never);
}

function applyUpdates(store: Store, endpointName: string, arg: unknown) {
  const entry = updatedAnswers.get(keyOf(endpointName, arg));
  // A list that no screen shows may leave the cache while its change is in flight.
  if (entry?.base === undefined) return;
  const data = changed(entry.base, entry.changes);
  updateCached(store, endpointName, arg, () => data);
}

/**
 * Makes an optimistic update of a cached answer, and rolls it back if the change fails. The recipe runs again with the
 * service's answer, and on lists that arrive meanwhile, which may include the change already. Lists that are requested
 * after it is saved are shown as they come: another phone may have undone it.
 * Gives the service's answer, unless the change fails or its user or exam is no longer the current one.
 */
export async function showAtOnce<Q extends Query, Answer>(
  call: Call<Answer>,
  query: Q,
  arg: Q['Types']['QueryArg'],
  recipe: (cached: Draft<Q['Types']['ResultType']>, answer?: Answer) => void,
): Promise<Answer | undefined> {
  const beforeReset = updatedAnswers;
  const key = keyOf(query.name, arg);
  const { data } = query.select(arg)(call.getState() as never);
  const entry: UpdatedAnswer = beforeReset.get(key) ?? { base: data, changes: [], openCalls: 0 };
  beforeReset.set(key, entry);

  let answer: Answer | undefined;
  const change: Change = { recipe: (cached) => recipe(cached, answer) };
  // Without a list, the wanted state of a flip is only a guess: later lists stay as they come.
  if (data) entry.changes.push(change);
  entry.openCalls += 1;
  applyUpdates(call, query.name, arg);

  answer = await call.queryFulfilled.then(
    (fulfilled) => fulfilled.data,
    () => undefined,
  );
  if (answer) {
    change.isSaved = true;
    applyUpdates(call, query.name, arg);
    // A read in flight may bring a list from before the change: the update stays until then.
    await call.dispatch(baseApi.util.getRunningQueryThunk(query.name as never, arg as never));
    if (data && entry.base) entry.base = changed(entry.base, [change]);
  }
  entry.changes = entry.changes.filter((other) => other !== change);
  if (!answer) applyUpdates(call, query.name, arg);

  entry.openCalls -= 1;
  if (!entry.openCalls) beforeReset.delete(key);
  const hasReset = beforeReset !== updatedAnswers;
  return hasReset ? undefined : answer;
}

/** Like `showAtOnce`, for a list that has a snapshot: once saved, the change goes into that, too. */
export async function showAndStore<Q extends Query, Answer>(
  call: Call<Answer>,
  query: Q,
  recipe: (list: Draft<Q['Types']['ResultType']>, answer?: Answer) => void,
): Promise<void> {
  const answer = await showAtOnce(call, query, undefined, recipe);
  if (answer) changeSnapshot(query, (list) => recipe(list, answer));
}

/** Without a saved change, the next start would show the old list, and the user's next tap would undo the change. */
export function changeSnapshot<Q extends Query>(
  query: Q,
  recipe: (list: Draft<Q['Types']['ResultType']>) => void,
): void {
  const stored = readSnapshotOf<Q['Types']['ResultType']>(query.name, undefined);
  if (stored) saveQuerySnapshot(query.name, undefined, changed(stored, [{ recipe }]));
}

/** A cached answer without the updates that aren't saved yet, for a read that appends to it. */
export function withoutChanges<Data>(endpointName: string, arg: unknown, cached: Data): Data {
  const { base, changes = [] } = updatedAnswers.get(keyOf(endpointName, arg)) ?? {};
  const saved = changes.filter(({ isSaved }) => isSaved);
  return base === undefined ? cached : (changed(base, saved) as Data);
}

/** The service's answers to a query since the app's start, without optimistic updates: what was asked, and when. */
export const answersOfThisRun = ({ baseApi: { queries } }: CacheState, endpointName: string) =>
  Object.entries(queries).flatMap(([key, entry]) => {
    const { originalArgs: asked, data } = entry ?? {};
    const askedAt = askedAtByKey.get(key);
    if (!data || entry?.endpointName !== endpointName || askedAt === undefined) return [];
    const answer = withoutChanges(endpointName, asked, data);
    return [{ asked: Object(asked) as object, askedAt, answer }];
  });

/** For a query with one cached answer for several arguments, such as the pages of a list. */
export function shareChanges<Q extends Query>(
  query: Q,
  cacheKeyOf: (arg: Q['Types']['QueryArg']) => string,
): void {
  keyMakers.set(query.name, cacheKeyOf);
}

/** Changes every answer to a query: as it arrives, or as it is restored from its snapshot. */
export function amendAnswers<Q extends Query>(
  query: Q,
  recipe: (cached: Draft<Q['Types']['ResultType']>) => void,
): void {
  amendments.set(query.name, { recipe });
}

/** The answer of a query, changed as `amendAnswers` says. */
export function amended<Answer>(endpointName: string, answer: Answer): Answer {
  const amendment = amendments.get(endpointName);
  return amendment ? changed(answer, [amendment]) : answer;
}

/** Applies the optimistic updates to each new answer, which may be from before those changes. */
export const keepOptimisticUpdates: Middleware<object, CacheState> =
  (store) => (next) => (action) => {
    const result = next(action);
    if (baseApi.util.resetApiState.match(action)) {
      updatedAnswers = new Map();
      askedAtByKey.clear();
    }
    if (!isQueryAnswer(action)) return result;
    const { endpointName, originalArgs, queryCacheKey } = action.meta.arg;
    const { startedTimeStamp = 0, data } = store.getState().baseApi.queries[queryCacheKey] ?? {};
    // The answer has come after a reset of the cache.
    if (data === undefined) return result;
    if (!action.meta.baseQueryMeta?.fromOfflineCache)
      askedAtByKey.set(queryCacheKey, startedTimeStamp);
    const base = amended(endpointName, data);
    if (base !== data) updateCached(store, endpointName, originalArgs, () => base);
    const entry = updatedAnswers.get(keyOf(endpointName, originalArgs));
    if (entry) {
      entry.base = base;
      applyUpdates(store, endpointName, originalArgs);
    }
    return result;
  };
