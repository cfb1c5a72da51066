/** Within this time, a second tap on the same arrow moves the same tile again. */
const QUICK_MS = 600;

export interface TileOrder {
  /** The keys of the tiles, from first to last. */
  keys: string[];
  /** The last tap: the tile that it moved, and the row that it hit. */
  last?: { key: string; index: number; step: Step; at: number };
}

/** Up or down. */
export type Step = -1 | 1;

/**
 * Moves a tile by a tap on its arrow. The tile leaves the finger, so a quick second tap on the same
 * arrow moves the same tile again instead of undoing the first.
 */
export function moveTile(
  order: TileOrder,
  index: number,
  step: Step,
  now = performance.now(),
): TileOrder {
  const { keys, last } = order;
  const isRepeatedTap = last?.index === index && last.step === step && now - last.at < QUICK_MS;
  const key = isRepeatedTap ? last.key : keys[index]!;
  const from = keys.indexOf(key);
  const other = keys[from + step];
  const moved = [...keys];
  if (other !== undefined) [moved[from], moved[from + step]] = [other, key];
  return { keys: moved, last: { key, index, step, at: now } };
}
