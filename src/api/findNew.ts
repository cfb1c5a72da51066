import { recordsOf } from '../core/fields';
import type { CacheState } from '../core/requests/baseApi';
import type { ApiRequest, FindNew } from '../core/requests/types';
import { findIn, isLike } from './findIn';
import { heldAnswers } from './optimistic';

/**
 * For something new that got no answer: what has all that was sent, and wasn't in the list when it left. What was
 * there, the app knows by the answers to `query` that it holds. If it has none, there is no telling.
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
    // By another filter than the list has itself. "all" is none, but people search for it, too.
    const isSifted = ([name, value]: [string, unknown]) =>
      typeof value === 'string' && !['', params[name], name !== 'search' && 'all'].includes(value);
    const answers = heldAnswers(getState() as CacheState, query).filter(
      ({ asked, askedAt }) => askedAt >= madeAt && !Object.entries(asked).some(isSifted),
    );
    const known = answers.flatMap(({ answer }) => recordsOf(itemsOf(answer as Answer)));
    const ids = new Set(known.map(({ _id }) => _id));
    // Long lists come from the newest on: what is older than that was there too.
    const newest = known.reduce((max, { createdAt: at = '' }) => (at > max ? at : max), '');
    const isSent = typeof sent === 'function' ? sent : (item: Item) => isLike(item, sent);
    const isNew = (item: Item) =>
      !ids.has(item._id) && (item.createdAt ?? newest) >= newest && isSent(item);
    return answers.length
      ? findIn(list, (now: Answer) => recordsOf(itemsOf(now)).find(isNew))
      : undefined;
  };
