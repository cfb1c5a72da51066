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
