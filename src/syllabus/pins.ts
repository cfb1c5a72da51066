import type { PinRecord } from '../api/shapes/home';
import type { Received } from '../api/shapes/common';

/** When each pinned item of a section was pinned, by its key. */
export type Pinned = ReadonlyMap<string, number>;

/** A date that can't be read still pins, behind all others. */
export const pinnedIn = (section: PinRecord['section'], pins: Received<PinRecord>[]): Pinned =>
  new Map(
    pins
      .filter((pin) => pin.section === section)
      .map((pin) => [String(pin.itemKey), Date.parse(pin.createdAt ?? '') || 0]),
  );

/** The latest pin first, then what isn't pinned, in its order. */
export function sortPinnedFirst<Row>(
  rows: Row[],
  keyOf: (row: Row) => string,
  pinned: Pinned,
): Row[] {
  if (!pinned.size) return rows;
  const rankOf = (row: Row) => pinned.get(keyOf(row)) ?? -1;
  return [...rows].sort((a, b) => rankOf(b) - rankOf(a));
}
