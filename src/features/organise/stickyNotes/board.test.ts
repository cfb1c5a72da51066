/*
 * Checks the board's geometry with worked numbers: card slots, drop positions and total height.
 */
import type { StickyNote } from '../../../api/shapes/notes';
import { boardHeight, boardSize, landing, slotOf } from './board';

const size = boardSize(412);

test('the board and its two columns fill the window', () => {
  // 412 - 32 = 380, and half of 380 - 12 is 184. Index 3 is the second column of the second row.
  expect(size).toEqual({ width: 380, cardWidth: 184 });
  expect(slotOf(3, size)).toEqual({ x: 196, y: 172 });
});

test.each([
  [{ x: -40, y: -10 }, 412, { x: 0, y: 0 }],
  [{ x: 300, y: 5000 }, 412, { x: 196, y: 5000 }],
  // Dropped on a wider screen.
  [{ x: 900, y: 20 }, 360, { x: 170, y: 20 }],
])('a note dropped at %j in a window of %i lies at %j', (dropped, width, position) => {
  expect(landing(dropped, boardSize(width))).toEqual(position);
});

test('the board reaches below its lowest note', () => {
  const notes = (...positions: object[]) => positions as StickyNote[];
  // Three rows: 3 × 172 + 160 = 676. Then the moved note decides: 900 + 172 + 160.
  expect(boardHeight(notes({}, {}, {}, {}, {}))).toBe(676);
  expect(boardHeight(notes({}, {}, {}, {}, { x: 0, y: 900 }))).toBe(1232);
});
