/** How papers number their lists and statements. */
export const KEY_SEQUENCES = [
  '1 2 3 4 5 6 7 8 9',
  '१ २ ३ ४ ५ ६ ७ ८ ९',
  'a b c d e f g h',
  'i ii iii iv v vi vii viii',
  'p q r s t u',
  'अ ब क ड इ फ ग',
  'अ ब क ड ई फ ग',
  'अ ब स द य',
  'अ आ इ ई उ ऊ',
  'क ख ग घ ङ च',
].map((keys) => keys.split(' '));

/**
 * Whether the keys are complete and in order. If one is missing, its statement stands inside another line; an
 * extra one is no label at all ("Dr. Ambedkar").
 */
export const areInSequence = (keys: string[]): boolean =>
  keys.length > 0 &&
  KEY_SEQUENCES.some((sequence) => keys.every((key, at) => key === sequence[at]));
