import type { BaseQueryApi, QueryReturnValue } from '@reduxjs/toolkit/query';
import { createIndexedStore } from './indexedStore';
import type { ApiError, ApiMeta, ApiRequest } from './types';

interface PublicCacheEntry {
  at: number;
  exp: number;
  data: unknown;
}

/** Answers that are the same for everyone: they outlive a sign-out and a change of exam. */
const answers = createIndexedStore<number>({
  entries: 'pubcache.v1:',
  index: 'pubcache.index.v1',
  limit: 40,
  rank: (exp) => exp,
});

/** Null when there is nothing, or nothing that is still valid. */
export function readPublicCache(key: string): unknown {
  const entry = answers.read<PublicCacheEntry>(key);
  if (!entry) return null;
  const now = Date.now();
  // Stored in the future: the phone's clock was wrong then, and the answer might stay for years.
  if (entry.at <= now && now < entry.exp) return entry.data;
  answers.remove([key]);
  return null;
}

export function writePublicCache(key: string, data: unknown, ttlMs: number): void {
  if (data === undefined || data === null || !(ttlMs > 0)) return;
  const at = Date.now();
  const expired = answers.rows().filter(([, exp]) => exp <= at);
  answers.remove(expired.map(([id]) => id));
  answers.put(key, { at, exp: at + ttlMs, data }, at + ttlMs);
}

export const clearPublicCache = answers.clear;

type PerArg<Arg, Value> = Value | ((arg: Arg) => Value);

const valueFor = <Arg, Value extends string | number | object>(
  given: PerArg<Arg, Value>,
  arg: Arg,
): Value => (typeof given === 'function' ? given(arg) : given);

interface PublicQuery<Arg> {
  cacheKey: PerArg<Arg, string>;
  ttlMs: PerArg<Arg, number>;
  request: PerArg<Arg, ApiRequest>;
}

type Answer<Result> = QueryReturnValue<Result, ApiError, ApiMeta>;

/** A `queryFn` that sends its request only when no valid answer is kept or a fetch is forced. */
export function publicCachedQueryFn<Result, Arg>({ cacheKey, ttlMs, request }: PublicQuery<Arg>) {
  return async (
    arg: Arg,
    api: BaseQueryApi,
    _extraOptions: object,
    baseQuery: (request: ApiRequest) => PromiseLike<Answer<unknown>> | Answer<unknown>,
  ): Promise<Answer<Result>> => {
    const key = valueFor(cacheKey, arg);
    const kept = key && !api.forced ? readPublicCache(key) : null;
    if (kept !== null) return { data: kept as Result, meta: { fromPublicCache: true } };

    const { data, error, meta } = await baseQuery(valueFor(request, arg));
    if (error) return { error };
    if (key) writePublicCache(key, data, valueFor(ttlMs, arg));
    return { data: data as Result, meta };
  };
}
