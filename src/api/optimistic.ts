import {
  createNextState,
  type Draft,
  type Middleware,
  type ThunkDispatch,
  type UnknownAction,
} from '@reduxjs/toolkit';
import type { ApiEndpointQuery, QueryDefinition } from '@reduxjs/toolkit/query';
import { baseApi } from '../core/requests/baseApi';

type Query = ApiEndpointQuery<QueryDefinition<any, any, any, any>, any>;
type Recipe = (cached: any) => void;

interface Store {
  dispatch: ThunkDispatch<unknown, unknown, UnknownAction>;
  getState: () => unknown;
}

/** The second argument of a mutation's `onQueryStarted`. */
interface Call<Answer> extends Store {
  queryFulfilled: Promise<{ data: Answer }>;
}

/** A cached answer that is shown with changes of which the service may not know yet. */
interface Shown {
  /** As the service gave it. */
  base: unknown;
  /** In the order in which they were made. */
  changes: Change[];
}

interface Change {
  recipe: Recipe;
  isSettled?: true;
}

const shown = new Map<string, Shown>();
const amendments = new Map<string, Recipe>();
/** Raised by each reset: the cache then holds another user's or exam's answers. */
let era = 0;

const keyOf = (endpointName: string, arg: unknown) => endpointName + JSON.stringify(arg);

function write(store: Store, endpointName: string, arg: unknown, recipe: Recipe) {
  const { updateQueryData } = baseApi.util;
  store.dispatch(updateQueryData(endpointName as never, arg as never, recipe as never) as never);
}

function show(store: Store, endpointName: string, arg: unknown) {
  const entry = shown.get(keyOf(endpointName, arg));
  if (!entry) return;
  const data = entry.changes.reduce(
    (before, { recipe }) => createNextState(before, recipe),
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
  const key = keyOf(query.name, arg);
  const begunIn = era;
  let answer: Answer | undefined;
  const change: Change = { recipe: (cached) => recipe(cached, answer) };
  const base: unknown = query.select(arg)(call.getState() as never).data;
  const entry = shown.get(key) ?? { base, changes: [] };
  // A list that comes only after the call may know of it: a toggle would decide wrongly there.
  if (base) {
    shown.set(key, entry);
    entry.changes.push(change);
    show(call, query.name, arg);
  }
  try {
    answer = (await call.queryFulfilled).data;
    show(call, query.name, arg);
    // A read that is under way may have left the service before the change.
    await call.dispatch(baseApi.util.getRunningQueryThunk(query.name as never, arg as never));
  } catch {
    // Taken back below.
  }
  if (answer) change.isSettled = true;
  else {
    entry.changes = entry.changes.filter((other) => other !== change);
    show(call, query.name, arg);
  }
  // One that was answered before an earlier one stays above it.
  while (entry.changes[0]?.isSettled) {
    entry.base = createNextState(entry.base, entry.changes.shift()!.recipe);
  }
  if (!entry.changes.length && shown.get(key) === entry) shown.delete(key);
  return begunIn === era ? answer : undefined;
}

/** Changes every answer of a query without argument as it arrives, and the one restored at the start. */
export function amendAnswers<Q extends Query>(
  query: Q,
  recipe: (cached: Draft<Q['Types']['ResultType']>) => void,
): void {
  amendments.set(query.name, recipe);
}

export function amendRestored(store: Store): void {
  for (const [endpointName, recipe] of amendments) write(store, endpointName, undefined, recipe);
}

interface QueryAnswer {
  type: string;
  meta: { arg: { endpointName: string; originalArgs: unknown; queryCacheKey: string } };
}

/** An answer may have left the service before a change that is already shown: it gets it, too. */
export const keepChanges: Middleware = (store) => (next) => (action) => {
  const result = next(action);
  if (baseApi.util.resetApiState.match(action)) {
    era += 1;
    shown.clear();
  }
  const { type, meta } = action as QueryAnswer;
  if (type !== `${baseApi.reducerPath}/executeQuery/fulfilled`) return result;
  const { endpointName, originalArgs, queryCacheKey } = meta.arg;
  const amend = amendments.get(endpointName);
  if (amend) write(store, endpointName, originalArgs, amend);
  const entry = shown.get(keyOf(endpointName, originalArgs));
  if (entry) {
    const { queries } = store.getState()[baseApi.reducerPath] as ReturnType<typeof baseApi.reducer>;
    entry.base = queries[queryCacheKey]?.data;
    show(store, endpointName, originalArgs);
  }
  return result;
};
