import type { ApiRequest, FindChange } from '../core/requests/types';
import { isSentValue } from './sentValues';

/** Looks for a change in doubt. What `pick` finds in the answer to `list` is its answer; falsy if it hasn't arrived. */
export const findIn =
  <Answer>(list: ApiRequest, pick: (answer: Answer) => unknown): FindChange =>
  async (ask) => {
    const { data, error } = await ask(list);
    return error ? { error } : { data: pick(data as Answer) };
  };

/** Whether a record of the service has the values that were sent. */
export const hasSentValues = <Item extends object>(item: Item, sent: Partial<Item>): boolean =>
  isSentValue(item, sent);
