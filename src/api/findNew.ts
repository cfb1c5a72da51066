import { recordsOf } from '../core/fields';
import type { CacheState } from '../core/requests/baseApi';
import type { ApiRequest, FindNew } from '../core/requests/types';
import { findIn, isLike } from './findIn';
import { heldAnswers } from './optimistic';

/**
 * For something new that got no answer: what has all that was sent, and wasn't there when it left. The app knows
 * what was there by the answers to `query`. Without one that wasn't sifted otherwise, there is no telling.
 */
export const findNew =
  <Answer, Item extends { _id: string; createdAt?: string }>(
    list: ApiRequest,
    query: string,
    itemsOf: (answer: Answer) => Item[] | undefined,
    sent: Partial<Item> | ((item: Item) => boolean),
  ): FindNew =>
  ({ getState }) => {
    const params = Object(Object(list).params) as Record<string, unknown>;
    const siftsMore = ([name, value]: [string, unknown]) =>
      typeof value === 'string' &&
      ![name === 'search' ? '' : 'all', '', params[name]].includes(value);
    const answers = heldAnswers(getState() as CacheState, query).filter(
      ({ asked }) => !Object.entries(asked).some(siftsMore),
    );
    const known = answers.flatMap(({ answer }) => recordsOf(itemsOf(answer as Answer)));
    const ids = new Set(known.map(({ _id }) => _id));
    // Of a long list only the newest may have come: what is older was there too.
    const newest = known.reduce((max, { createdAt: at = '' }) => (at > max ? at : max), '');
    const isSent = typeof sent === 'function' ? sent : (item: Item) => isLike(item, sent);
    const isNew = (item: Item) =>
      !ids.has(item._id) && (item.createdAt ?? newest) >= newest && isSent(item);
    return answers.length
      ? findIn(list, (now: Answer) => recordsOf(itemsOf(now)).find(isNew))
      : undefined;
  };
