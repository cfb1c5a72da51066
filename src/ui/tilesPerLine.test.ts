/*
 * Runs `tilesPerLine` over a table of tile texts, screen widths and font scales, and compares the
 * number of tiles per line with the expected one.
 */
import { tilesPerLine } from './tilesPerLine';

const of = (values: string, label = 'Today', note?: string) =>
  values.split(', ').map((value) => ({ value, label, note }));

/**
 * The longest, "129h 54m", has 8 letters: 8 × 10.5 + 16 makes 100 points a tile, so the 302 points
 * of room at width 360 hold three.
 */
const spans = '21m, 5h 39m, 20h 17m, 129h 54m, 129h 54m';

// Each row gives the tiles, width, font scale and expected count. For the six tiles four would
// fit, but two lines of three are more even.
test.each([
  ['short ones', of('22, 21, 1, 10'), 360, 1, 4],
  ['spans of time', of(spans), 360, 1, 3],
  ['spans of time on a wider phone', of(spans), 390, 1, 3],
  ['spans of time in larger letters', of(spans), 360, 1.3, 2],
  ['spans of time in letters twice as large', of(spans), 360, 2, 1],
  ['six, three and three', of('1, 2, 3, 4, 5, 6', 'Due today'), 390, 1, 3],
  ['four with long labels, two and two', of('1, 2, 3, 4', 'Total Questions'), 360, 1, 2],
  ['words never leave a short value alone', of('1, 2', 'Real pace (subtopics/day)'), 360, 1, 2],
  ['a note takes two lines', of('1, 2, 3, 4', 'Due', 'topics vs plan'), 360, 1, 4],
  ['dates in Hindi', of('6 जन॰ 2027, 12 जन॰ 2027, 1'), 360, 1, 2],
  ['a lone one', of('1'), 360, 1, 1],
])('%s', (_, tiles, width, fontScale, inLine) => {
  expect(tilesPerLine(tiles, width, fontScale)).toBe(inLine);
});
