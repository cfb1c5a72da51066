/*
 * Checks the geometry of the accuracy chart at a width of 240, where the plot starts at x 30 and
 * is 200 wide.
 */
import { linesOf, weekLabels, type ProgressWeek } from './accuracyChart';

const WIDTH = 240;
/** A week for each entry, null where the paper wasn't taken. */
const weeks = (accuracies: (number | null)[]) =>
  accuracies.map((accuracy, index): ProgressWeek => {
    const taken = accuracy === null ? undefined : { accuracy };
    const weekLabel = `${index} Nov 2026`;
    return { weekIndex: index, weekLabel, attempted: taken ? 1 : 0, easy: taken };
  });

// Five weeks lie 50 apart, as four gaps share the 200. An accuracy of 50 gives y 85, half of 170,
// while 130 and -20 are clamped to 100 and 0.
test.each([
  ['a missing week breaks the line', [50, 100, null, 0, 25], ['30,85 80,0', '180,170 230,127.5']],
  ['a lone week is a point', [null, null, 50, null, null], ['130,85']],
  ['the only week stands in the middle', [50], ['130,85']],
  ['nothing leaves the chart', [130, -20], ['30,0 230,170']],
])('%s', (_, accuracies, lines) => {
  const drawn = linesOf(weeks(accuracies), 'easy', WIDTH);
  expect(drawn.map((line) => line.map(({ x, y }) => `${x},${y}`).join(' '))).toEqual(lines);
  expect(linesOf(weeks(accuracies), 'hard', WIDTH)).toEqual([]);
});

// Of 11 weeks, every third gets a date, but week 9 is only 20 from the end, less than the 32 a
// date needs. Of 12, it is about 36 away and stays.
test.each([
  [1, [0]],
  [5, [0, 2, 4]],
  [6, [0, 2, 4, 5]],
  // The tenth and the eleventh date would cover each other.
  [11, [0, 3, 6, 10]],
  [12, [0, 3, 6, 9, 11]],
])('of %i weeks, these have a date', (count, labelled) => {
  const labels = weekLabels(weeks(Array<null>(count).fill(null)), WIDTH);
  expect(labels.map(({ text }) => text)).toEqual(labelled.map((index) => `${index} Nov`));
});
