import { recordsOf } from '../core/fields';
import type { CacheState } from '../core/requests/baseApi';
import type { ApiRequest, FindNew } from '../core/requests/types';
import { findIn, isLike } from './findIn';
import { heldAnswers } from './optimistic';

interface Named {
  _id: string;
  createdAt?: string;
}

/**
 * For something new that got no answer: what has all that was sent, and wasn't there when it left. That the app
 * knows by what `query` had read of the same list. Where it had read nothing, there is no telling.
 */
export const findNew =
  <Answer, Item extends Named>(
    list: ApiRequest,
    query: string,
    itemsOf: (answer: Answer) => Item[] | undefined,
    sent: Partial<Item> | ((item: Item) => boolean),
  ): FindNew =>
  ({ getState }) => {
    const { params = {} } = Object(list) as { params?: Record<string, unknown> };
    const isUnsifted = ([name, value]: [string, unknown]) =>
      typeof value !== 'string' || ['', 'all', params[name]].includes(value);
    const read = heldAnswers(getState() as CacheState, query)
      .filter(({ asked }) => Object.entries(Object(asked)).every(isUnsifted))
      .map(({ answer }) => recordsOf(itemsOf(answer as Answer)));
    if (!read.length) return undefined;

    const known = new Set(read.flat().map(({ _id }) => _id));
    // Of a long list only the newest may have been read: what is older was there too.
    const newest = read
      .flat()
      .reduce((last, { createdAt = '' }) => (createdAt > last ? createdAt : last), '');
    const isSent = typeof sent === 'function' ? sent : (item: Item) => isLike(item, sent);
    const isNew = (item: Item) =>
      !known.has(item._id) && !(item.createdAt && item.createdAt < newest) && isSent(item);
    return findIn(list, (now: Answer) => recordsOf(itemsOf(now)).find(isNew));
  };
