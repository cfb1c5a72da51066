import { comparableText } from '../core/fields';
import type { ApiRequest, FindChange } from '../core/requests/types';

/**
 * Finds out whether a change in doubt has arrived, by the answer to `list`. What `pick` gives becomes the change's
 * answer; a falsy value means that the change hasn't arrived.
 */
export const findIn =
  <Answer>(list: ApiRequest, pick: (answer: Answer) => unknown): FindChange =>
  async (ask) => {
    const { data, error } = await ask(list);
    return error ? { error } : { data: pick(data as Answer) };
  };

/** Whether a record has the values that were sent. */
export const hasSentValues = <Item extends object>(item: Item, sent: Partial<Item>): boolean =>
  Object.entries(sent).every(
    ([key, value]) =>
      value === undefined || comparableText(item[key as keyof Item]) === comparableText(value),
  );
