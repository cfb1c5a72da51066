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

/** The items of each key, in the order in which the keys first appear. An item may have none. */
export function groupBy<Item, Key>(items: Item[], keyOf: (item: Item) => Key | undefined) {
  const groups = new Map<Key, Item[]>();
  for (const item of items) {
    const key = keyOf(item);
    if (key === undefined) continue;
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return groups;
}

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
