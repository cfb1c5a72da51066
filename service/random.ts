import { createHash } from 'node:crypto';

export type Random = () => number;

/** The same numbers for the same seed. */
export function seeded(seed: string): Random {
  let state = createHash('sha256').update(seed).digest().readUInt32LE() || 1;
  return () => {
    // Xorshift: enough for dealing questions.
    state ^= state << 13;
    state ^= state >>> 17;
    state ^= state << 5;
    state >>>= 0;
    return state / 2 ** 32;
  };
}

export function shuffled<Item>(items: readonly Item[], random: Random = Math.random): Item[] {
  const list = [...items];
  for (let last = list.length - 1; last > 0; last--) {
    const other = Math.floor(random() * (last + 1));
    [list[last], list[other]] = [list[other]!, list[last]!];
  }
  return list;
}
