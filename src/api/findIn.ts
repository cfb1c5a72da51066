import type { ApiRequest, FindAnswer } from '../core/requests/types';
import { hasHappenedSince, noteServerTime } from '../core/serviceClock';

/**
 * For a change that got no answer: `pick` takes its answer out of a list, or nothing if the list doesn't
 * have it. `isNew` tells what was made since the change left from what was like it before.
 */
export const findIn =
  <Answer>(
    list: ApiRequest,
    pick: (answer: Answer, isNew: (item: { createdAt?: string }) => boolean) => unknown,
  ): FindAnswer =>
  async (ask, sentAt) => {
    const { data, error, meta } = await ask(list);
    if (error) return { error };
    // The phone's clock may be wrong, or have been set right since the service last told its time.
    noteServerTime(Date.parse(meta?.response?.headers.get('date') ?? ''), Date.now());
    return { data: pick(data as Answer, ({ createdAt }) => hasHappenedSince(createdAt, sentAt)) };
  };

const asKept = (value: unknown) =>
  typeof value === 'string' ? value.trim() : JSON.stringify(value ?? null);

/** Whether a record has what was sent: the service trims texts. */
export const isLike = <Item extends object>(item: Item, sent: Partial<Item>): boolean =>
  Object.entries(sent).every(([key, value]) => asKept(item[key as keyof Item]) === asKept(value));
