import { moveTile, type Step, type TileOrder } from './tileOrder';

const UP = -1;
const DOWN = 1;

/** Each tap hits an arrow of the tile at `index`, `after` milliseconds after the last tap. */
it.each<[string, [index: number, step: Step, after: number][], string]>([
  ['one tap moves a tile by one row', [[3, UP, 0]], 'abdc'],
  ['a quick second tap moves the same tile on', [[3, UP, 0], [3, UP, 200]], 'adbc'], // prettier-ignore
  ['and so do all that follow, until it is on top', [[3, UP, 0], [3, UP, 400], [3, UP, 400], [3, UP, 400]], 'dabc'], // prettier-ignore
  ['downwards too', [[0, DOWN, 0], [0, DOWN, 200]], 'bcad'], // prettier-ignore
  ['under a finger that now meets the moved tile itself', [[3, UP, 0], [2, UP, 200]], 'adbc'], // prettier-ignore
  ['later, a tap means the tile that it is on', [[3, UP, 0], [3, UP, 900]], 'abcd'], // prettier-ignore
  ['the other arrow takes a move back', [[3, UP, 0], [2, DOWN, 200]], 'abcd'], // prettier-ignore
])('%s', (_, taps, expected) => {
  let order: TileOrder = { keys: [...'abcd'] };
  let now = 0;
  for (const [index, step, after] of taps) order = moveTile(order, index, step, (now += after));
  expect(order.keys.join('')).toBe(expected);
});
