/*
 * Checks how timeline entries are grouped by day and cut to the first six. The expected days hold
 * in India's time zone, since the two times used lie one minute apart around midnight there.
 */
import type { ReportEvent } from '../../../../api/shapes/study';
import { countEntries, isLongTimeline, timelineGroups, visibleGroups } from './timeline';

/** Grouped by local days: in India, the 7th begins at 18:30 UTC on the 6th. */
const timeline = (today: number, yesterday: number) =>
  [
    ...Array(yesterday).fill('2026-01-06T18:29:00.000Z'),
    ...Array(today).fill('2026-01-06T18:30:00.000Z'),
  ].map((at: string) => ({ kind: 'studied', at }) as ReportEvent);

const countsOf = (groups: ReturnType<typeof timelineGroups>) =>
  Object.fromEntries(groups.map(({ day, entries }) => [day, entries.length]));

// With 4 and 3 entries, yesterday gives up one of its three to stay within six. With 6 today
// nothing is left for yesterday, so its group is missing rather than empty.
test.each([
  [4, 3, { '2026-01-07': 4, '2026-01-06': 2 }, true],
  [4, 2, { '2026-01-07': 4, '2026-01-06': 2 }, false],
  [7, 3, { '2026-01-07': 6 }, true],
  [6, 3, { '2026-01-07': 6 }, true],
])(
  'of %i entries today and %i yesterday, six are shown at first',
  (today, before, first, isLong) => {
    const groups = timelineGroups(timeline(today, before), 'week', '2026-01-05');
    expect(countsOf(visibleGroups(groups, false))).toEqual(first);
    expect(isLongTimeline(groups)).toBe(isLong);
    expect(countEntries(visibleGroups(groups, true))).toBe(today + before);
  },
);

test("a day's entries stay together, as they came", () => {
  const entries = timeline(1, 1);
  // For a single day the anchor names the group and the entries' times aren't looked at.
  expect(timelineGroups(entries, 'day', '2026-01-07')).toEqual([{ day: '2026-01-07', entries }]);
  expect(timelineGroups([], 'day', '2026-01-07')).toEqual([]);
  expect(timelineGroups(undefined, 'year', '2026-01-07')).toEqual([]);
});
