export interface Pairing {
  /** From left to right. Whole numbers come first in an object, by size, and then the rest as added. */
  pairs: Record<string, string>;
  /** On the left, waiting for its partner. */
  chosen: string | null;
}

export type Side = 'left' | 'right';

/** After a tap on a row: one on the left is chosen, or freed from its pair; one on the right joins it. */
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

/** From 1; undefined for a row without a partner. */
export function pairNumber({ pairs }: Pairing, side: Side, key: string): number | undefined {
  const at = (side === 'left' ? Object.keys(pairs) : Object.values(pairs)).indexOf(key);
  return at < 0 ? undefined : at + 1;
}
