import type { PinRecord } from '../api/shapes/home';
import type { Received } from '../api/shapes/common';
import { plainKey } from '../api/studyProgressKey';

/** By plain item key, when each item of a section was pinned. */
export type Pinned = ReadonlyMap<string, number>;

/** A pin with an unreadable date comes last. */
export const pinnedIn = (section: PinRecord['section'], pins: Received<PinRecord>[]): Pinned =>
  new Map(
    pins
      .filter((pin) => pin.section === section)
      .map((pin) => [plainKey(String(pin.itemKey)), Date.parse(pin.createdAt ?? '') || 0]),
  );

/** Pinned rows first, the latest pin leading. All other rows keep their order. */
export function sortPinnedFirst<Row>(
  rows: Row[],
  keyOf: (row: Row) => string,
  pinned: Pinned,
): Row[] {
  if (!pinned.size) return rows;
  const rankOf = (row: Row) => pinned.get(keyOf(row)) ?? -1;
  return [...rows].sort((a, b) => rankOf(b) - rankOf(a));
}
