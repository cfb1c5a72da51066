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

export interface Dated {
  createdAt: string;
}

export const newestFirst = (a: Dated, b: Dated) => b.createdAt.localeCompare(a.createdAt);

/** One page of a list, pages counted from 1; a page beyond the last is empty. */
export const pageOf = <Item>(items: Item[], page: number, limit: number) =>
  items.slice((page - 1) * limit, page * limit);

export const pagesOf = (total: number, limit: number) => Math.max(1, Math.ceil(total / limit));

/** Takes an item out of the list, or adds it when it isn't there. */
export function toggled<Item>(
  items: Item[],
  item: Item,
  isSame = (other: Item) => other === item,
): Item[] {
  const others = items.filter((other) => !isSame(other));
  return others.length < items.length ? others : [...others, item];
}

/** An empty list of what is asked for allows everything. */
export const allows = <Value>(asked: readonly Value[], value: Value) =>
  !asked.length || asked.includes(value);
