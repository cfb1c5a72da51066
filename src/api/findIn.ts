import { comparableText } from '../core/fields';
import type { ApiRequest, FindAnswer } from '../core/requests/types';

/** For a change that got no answer: `pick` takes its answer out of a list, or nothing if it isn't there. */
export const findIn =
  <Answer>(list: ApiRequest, pick: (answer: Answer) => unknown): FindAnswer =>
  async (ask) => {
    const { data, error } = await ask(list);
    return error ? { error } : { data: pick(data as Answer) };
  };

/** Whether a record has what was sent. */
export const isLike = <Item extends object>(item: Item, sent: Partial<Item>): boolean =>
  Object.entries(sent).every(
    ([key, value]) =>
      value === undefined || comparableText(item[key as keyof Item]) === comparableText(value),
  );
