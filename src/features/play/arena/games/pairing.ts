export interface Pairing {
  /**
   * Maps left keys to right keys. Their order gives the pairs' numbers: an object lists integer keys first, by
   * size, then the others as they were added.
   */
  pairs: Record<string, string>;
  /** The left row that waits for its partner. */
  chosen: string | null;
}

export type Side = 'left' | 'right';

/** A tap on the left chooses a row, which dissolves its pair; a tap on the right pairs the chosen row. */
export function tapRow({ pairs, chosen }: Pairing, side: Side, key: string): Pairing {
  if (side === 'right') {
    if (chosen === null) return { pairs, chosen };
    const others = Object.entries(pairs).filter(([, right]) => right !== key);
    return { pairs: Object.fromEntries([...others, [chosen, key]]), chosen: null };
  }
  const { [key]: partner, ...others } = pairs;
  if (partner !== undefined) return { pairs: others, chosen: key };
  return { pairs, chosen: chosen === key ? null : key };
}

/** The number of the row's pair, from 1; undefined for a row without a partner. */
export function pairNumber({ pairs }: Pairing, side: Side, key: string): number | undefined {
  const at = (side === 'left' ? Object.keys(pairs) : Object.values(pairs)).indexOf(key);
  return at < 0 ? undefined : at + 1;
}
