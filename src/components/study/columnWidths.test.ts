/*
 * Checks how columns share a visible width of 300. The expected widths follow from the sizes set
 * in the test, where a letter takes 6.2.
 */
import { columnWidths } from './columnWidths';

const SENTENCE = 'The number of seats that each state has in the upper house of Parliament.';

test.each([
  ['a number beside a sentence', [['12', SENTENCE]], [39, 261]],
  ['the longest cell of a column', [['No.', 'Why'], ['1', SENTENCE], ['2']], [45, 255]],
  ['two short texts and a sentence', [['12', SENTENCE, '1976']], [39, 210, 51]],
  ['two sentences', [[SENTENCE, SENTENCE]], [150, 150]],
  ['more than can be seen at once', [[SENTENCE, '12', SENTENCE, SENTENCE]], [140, 39, 140, 140]],
  ['lines of one cell', [['Bhima\nTapi', '']], [58, 27]],
  ['no cells', [[], []], []],
])('%s', (_, rows, expected) => {
  // "12" needs (2 + 1) * 6.2 + 20 = 38.6, rounded up to 39, which leaves 261 for a sentence. Three
  // sentences would get 87 each, less than 100, so they take 140.
  const room = { room: 300, usual: 140, least: 100, textPx: 10, padding: 20 };
  expect(columnWidths(rows, room)).toEqual(expected);
});
