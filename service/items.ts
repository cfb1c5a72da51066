import { queryOf, type Asking } from './input';
import { refuseUnknown } from './refusal';

interface Identified {
  _id: string;
}

export const findItem = <Item extends Identified>(items: Item[], id: string): Item =>
  items.find(({ _id }) => _id === id) ?? refuseUnknown();

export function withoutItem<Item extends Identified>(items: Item[], id: string): Item[] {
  const removed = findItem(items, id);
  return items.filter((item) => item !== removed);
}

/** Whether the day of a record lies in the range that a query asks for, if it does. */
export function dayFilter(c: Asking): (record: { date: string }) => boolean {
  const [from, to] = [queryOf(c, 'from'), queryOf(c, 'to')];
  return ({ date }) => (!from || date >= from) && (!to || date <= to);
}
