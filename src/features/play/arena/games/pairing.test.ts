import { pairNumber, tapRow, type Pairing, type Side } from './pairing';

const sides: Record<string, Side> = { '<': 'left', '>': 'right' };

/** "<a >x": a tap on row a on the left, then on row x on the right. */
const after = (taps: string) =>
  taps
    .split(' ')
    .reduce<Pairing>((pairing, tap) => tapRow(pairing, sides[tap[0]!]!, tap.slice(1)), {
      pairs: {},
      chosen: null,
    });

it.each<[string, string, Pairing]>([
  ['a row is chosen', '<a', { pairs: {}, chosen: 'a' }],
  ['and no longer', '<a <a', { pairs: {}, chosen: null }],
  ['another one is chosen instead', '<a <b', { pairs: {}, chosen: 'b' }],
  ['nothing is chosen yet', '>x', { pairs: {}, chosen: null }],
  ['a pair', '<a >x', { pairs: { a: 'x' }, chosen: null }],
  ['a taken partner leaves its pair', '<a >x <b >x', { pairs: { b: 'x' }, chosen: null }],
  ['a paired row is free again, and chosen', '<a >x <b >y <a', { pairs: { b: 'y' }, chosen: 'a' }],
])('%s', (_, taps, expected) => {
  expect(after(taps)).toEqual(expected);
});

it.each([
  ['letters by the order of pairing', '<b >x <a >y', { b: 1, a: 2, c: undefined }],
  ['digits by their size', '<2 >x <1 >y', { 1: 1, 2: 2 }],
])('numbers %s', (_, taps, expected) => {
  const pairing = after(taps);
  const numbers = Object.keys(expected).map((key) => [key, pairNumber(pairing, 'left', key)]);
  expect(Object.fromEntries(numbers)).toEqual(expected);
  expect([pairNumber(pairing, 'right', 'x'), pairNumber(pairing, 'right', 'y')].sort()).toEqual([
    1, 2,
  ]);
});
