import {
  createNextState,
  type Draft,
  type Middleware,
  type ThunkDispatch,
  type UnknownAction,
} from '@reduxjs/toolkit';
import type { ApiEndpointQuery, QueryDefinition } from '@reduxjs/toolkit/query';
import { baseApi, isQueryAnswer, type CacheState } from '../core/requests/baseApi';
import { readSnapshotOf, saveQuerySnapshot } from '../core/requests/querySnapshots';

type Query = ApiEndpointQuery<QueryDefinition<any, any, any, any>, any>;
type Recipe = (cached: any) => void;

interface Store {
  dispatch: ThunkDispatch<unknown, unknown, UnknownAction>;
  getState: () => unknown;
}

/** The second argument of a mutation's `onQueryStarted`, or the like from its `queryFn`. */
export interface Call<Answer> extends Store {
  /** Without `data`, or rejected, if the change fails. */
  queryFulfilled: Promise<{ data?: Answer }>;
}

/** A cached answer that is shown with changes of which the service may not know yet. */
interface Shown {
  /** As the service gave it. */
  base: unknown;
  /** In the order in which they were made. All are kept until no call is open. */
  changes: Recipe[];
  openCalls: number;
}

/** Another map after each reset: the cache then holds another user's or exam's answers. */
let shown = new Map<string, Shown>();
const amendments = new Map<string, Recipe>();
/** When the queries were asked that the service has answered: what the cache has of others is from an earlier run. */
const answered = new Map<string, number>();

const sharedKeys = new Map<string, (arg: never) => string>();

const keyOf = (endpointName: string, arg: unknown) =>
  sharedKeys.get(endpointName)?.(arg as never) ?? endpointName + JSON.stringify(arg);

function write(store: Store, endpointName: string, arg: unknown, recipe: Recipe) {
  const { updateQueryData } = baseApi.util;
  store.dispatch(updateQueryData(endpointName as never, arg as never, recipe as never) as never);
}

function show(store: Store, endpointName: string, arg: unknown) {
  const entry = shown.get(keyOf(endpointName, arg));
  // A change can outlast its list: unseen lists leave the cache, even while they are read again.
  if (entry?.base === undefined) return;
  const data = entry.changes.reduce(
    (before, change) => createNextState(before, change),
    entry.base,
  );
  write(store, endpointName, arg, () => data);
}

/**
 * Changes a cached answer before the service has agreed, and takes the change back if it doesn't.
 * The recipe runs again with the service's answer, and on lists that arrive meanwhile: it says how
 * things are to be, so a toggle must decide in its first run (`isOn ??= !isListed`).
 * Gives the service's answer, unless the call fails or its user or exam has gone.
 */
export async function showAtOnce<Q extends Query, Answer>(
  call: Call<Answer>,
  query: Q,
  arg: Q['Types']['QueryArg'],
  recipe: (cached: Draft<Q['Types']['ResultType']>, answer?: Answer) => void,
): Promise<Answer | undefined> {
  const lists = shown;
  const key = keyOf(query.name, arg);
  const { data } = query.select(arg)(call.getState() as never);
  const entry: Shown = lists.get(key) ?? { base: data, changes: [], openCalls: 0 };
  lists.set(key, entry);

  let answer: Answer | undefined;
  const change: Recipe = (cached) => recipe(cached, answer);
  // A list that comes only after the call may know of it: a toggle would decide wrongly there.
  if (data) entry.changes.push(change);
  entry.openCalls += 1;
  show(call, query.name, arg);

  answer = await call.queryFulfilled.then(
    (fulfilled) => fulfilled.data,
    () => undefined,
  );
  if (!answer) entry.changes = entry.changes.filter((other) => other !== change);
  show(call, query.name, arg);
  // A read that is under way may have left the service before the change.
  if (answer) {
    await call.dispatch(baseApi.util.getRunningQueryThunk(query.name as never, arg as never));
  }

  entry.openCalls -= 1;
  if (!entry.openCalls) lists.delete(key);
  return lists === shown ? answer : undefined;
}

/** `showAtOnce` for a list that the next start shows from its snapshot: the snapshot gets the change, too. */
export async function changeList<Q extends Query, Answer>(
  call: Call<Answer>,
  query: Q,
  recipe: (list: Draft<Q['Types']['ResultType']>, answer?: Answer) => void,
): Promise<void> {
  const answer = await showAtOnce(call, query, undefined, recipe);
  if (answer) storeChange(query, (list) => recipe(list, answer));
}

/**
 * What the phone has stored of a list must learn of a change that the service has taken: shown without
 * it, at the next start, the user would tap again and so take it back.
 */
export function storeChange<Q extends Query>(
  query: Q,
  change: (list: Draft<Q['Types']['ResultType']>) => void,
): void {
  const stored = readSnapshotOf<Q['Types']['ResultType']>(query.name, undefined);
  if (stored) saveQuerySnapshot(query.name, undefined, createNextState(stored, change));
}

/** A cached answer as the service gave it, for a read that adds to it. */
export const withoutChanges = <Data>(endpointName: string, arg: unknown, cached: Data): Data =>
  (shown.get(keyOf(endpointName, arg))?.base as Data | undefined) ?? cached;

/** The service's answers to a query, as it gave them in this run, and what was asked for, and when. */
export const heldAnswers = ({ baseApi: { queries } }: CacheState, endpointName: string) =>
  Object.entries(queries).flatMap(([key, entry]) => {
    const { originalArgs: asked, data } = entry ?? {};
    const askedAt = answered.get(key);
    if (!data || entry?.endpointName !== endpointName || askedAt === undefined) return [];
    const answer = withoutChanges(endpointName, asked, data);
    return [{ asked: Object(asked) as object, askedAt, answer }];
  });

/** For a query whose calls share an answer although their arguments differ, as the pages of a list do. */
export function shareChanges<Q extends Query>(
  query: Q,
  cacheKeyOf: (arg: Q['Types']['QueryArg']) => string,
): void {
  sharedKeys.set(query.name, cacheKeyOf);
}

/** Changes every answer of a query as it arrives, and those restored at the start. */
export function amendAnswers<Q extends Query>(
  query: Q,
  recipe: (cached: Draft<Q['Types']['ResultType']>) => void,
): void {
  amendments.set(query.name, recipe);
}

/** The answer of a query, changed as `amendAnswers` says. */
export function amended<Answer>(endpointName: string, answer: Answer): Answer {
  const amend = amendments.get(endpointName);
  return amend ? createNextState(answer, amend) : answer;
}

/** An answer may have left the service before a change that is already shown: it gets it, too. */
export const keepChanges: Middleware<object, CacheState> = (store) => (next) => (action) => {
  const result = next(action);
  if (baseApi.util.resetApiState.match(action)) {
    shown = new Map();
    answered.clear();
  }
  if (!isQueryAnswer(action)) return result;
  const { endpointName, originalArgs, queryCacheKey } = action.meta.arg;
  const { startedTimeStamp = 0 } = store.getState().baseApi.queries[queryCacheKey] ?? {};
  if (!action.meta.baseQueryMeta?.fromOfflineCache) answered.set(queryCacheKey, startedTimeStamp);
  const amend = amendments.get(endpointName);
  if (amend) write(store, endpointName, originalArgs, amend);
  const entry = shown.get(keyOf(endpointName, originalArgs));
  if (entry) {
    entry.base = store.getState().baseApi.queries[queryCacheKey]?.data;
    show(store, endpointName, originalArgs);
  }
  return result;
};
