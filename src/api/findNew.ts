import { recordsOf } from '../core/fields';
import type { CacheState } from '../core/requests/baseApi';
import type { ApiRequest, FindNew } from '../core/requests/types';
import { findIn, hasSentValues } from './findIn';
import { answersOfThisRun } from './optimistic';
import { momentOf } from './sentValues';

/**
 * Finds a new record whose creation got no answer: it has the values that were sent, and wasn't in the list before.
 * What was there before is known from the cached answers to `query`. Without any, nobody can tell.
 */
export const findNew =
  <Answer, Item extends { _id: string; createdAt?: string }>(
    list: ApiRequest,
    query: string,
    itemsOf: (answer: Answer) => Item[] | undefined,
    sent: Partial<Item> | ((item: Item) => boolean),
  ): FindNew =>
  ({ getState }, madeAt = 0) => {
    const params = Object(Object(list).params) as Record<string, unknown>;
    // Answers with a filter that `list` lacks miss records. "all" is no filter, except as a search text.
    const isFilter = ([name, value]: [string, unknown]) =>
      typeof value === 'string' && !['', params[name], name !== 'search' && 'all'].includes(value);
    const answers = answersOfThisRun(getState() as CacheState, query).filter(
      ({ asked, askedAt }) => askedAt >= madeAt && !Object.entries(asked).some(isFilter),
    );
    const known = answers.flatMap(({ answer }) => recordsOf(itemsOf(answer as Answer)));
    const ids = new Set(known.map(({ _id }) => _id));
    // Long lists are read in part, newest first: a record older than the newest known one isn't new.
    const newest = Math.max(...known.map(({ createdAt }) => momentOf(createdAt) || 0));
    const isSent = typeof sent === 'function' ? sent : (item: Item) => hasSentValues(item, sent);
    const isNew = (item: Item) =>
      !ids.has(item._id) && !(momentOf(item.createdAt) < newest) && isSent(item);
    return answers.length
      ? findIn(list, (now: Answer) => recordsOf(itemsOf(now)).find(isNew))
      : undefined;
  };
