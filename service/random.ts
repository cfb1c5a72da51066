import { createHash } from 'node:crypto';

export { shuffleArray as shuffled } from '../src/core/shuffleArray';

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
