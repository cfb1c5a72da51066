import { answeredColor, dayStates, studiedColor, yearColumns } from './dayShades';

const days = [
  { date: '2026-02-01', count: 12, uniqueCount: 7 },
  { date: '2026-03-04', count: 3, uniqueCount: 3 },
];

test.each([
  // A leap year that begins on a Sunday has days in 54 weeks, the most possible.
  ['2012', '2026-03-04', 54, 366, 'Jan 0, Feb 5, Mar 9, Apr 13, May 18, Jun 22'],
  ['2025', '2026-03-04', 53, 365, 'Jan 0, Feb 4, Mar 8, Apr 13, May 17, Jun 21'],
  ['2026', '2026-03-04', 10, 63, 'Jan 0, Feb 4, Mar 8'],
  ['2026', '2026-01-01', 1, 1, 'Jan 0'],
])('the weeks of %s on %s', (year, today, weeks, shown, firstMonths) => {
  const { columns, months } = yearColumns(year, days, false, today);
  expect(columns).toHaveLength(weeks);
  expect(columns.flat().filter(({ isHidden }) => !isHidden)).toHaveLength(shown);
  const monthStarts = months.slice(0, 6).map(({ label, column }) => `${label} ${column}`);
  expect(monthStarts.join(', ')).toBe(firstMonths);
});

test.each([
  [false, 12],
  [true, 7],
])('a day counts its answers, or (unique %s) its questions', (isUnique, count) => {
  const { columns } = yearColumns('2026', days, isUnique, '2026-03-04');
  expect(columns[4]![6]).toEqual({ day: '2026-02-01', count, isHidden: false });
  expect(columns[9]!.map((day) => day.count)).toEqual([0, 0, 3, 0, 0, 0, 0]);
});

test('shades change at 5, 15 and 30', () => {
  const shadesOf = (colorOf: (count: number) => string, counts: number[]) =>
    counts.map((count) => colorOf(count).slice(7));
  expect(shadesOf(studiedColor, [0, 4, 5, 14, 15, 29, 30])).toEqual([
    '66',
    '66',
    '99',
    '99',
    'cc',
    'cc',
    '',
  ]);
  expect(shadesOf(answeredColor, [1, 4, 5, 14, 15, 29, 30])).toEqual([
    '40',
    '40',
    '73',
    '73',
    'b3',
    'b3',
    '',
  ]);
  expect(answeredColor(0)).not.toContain(answeredColor(30));
});

const day = (key: string, attempted = 0, focusSeconds = 0) => ({
  key,
  attempted,
  tests: 0,
  focusSeconds,
});
const at = (time: string) => ({ at: new Date(time).toISOString() });
/** A week whose Thursday is 24 December. */
const week = [
  day('2026-12-21', 3),
  day('2026-12-22'),
  day('2026-12-23', 0, 1),
  day('2026-12-24'),
  day('2026-12-25'),
];

test.each([
  ['today is still open', [], 2, 'studied skipped studied ahead ahead', 1],
  [
    'what was revised or read counts, today too',
    [at('2026-12-24T06:00'), at('2026-12-22T21:00')],
    4,
    'studied studied studied studied ahead',
    0,
  ],
  [
    'a list that doesn’t go back far enough says nothing of earlier days',
    [at('2026-12-24T06:00')],
    4,
    'studied unknown studied studied ahead',
    0,
  ],
])('the days of a week: %s', (_, timeline, activeBuckets, states, skipped) => {
  const report = { timeline, summary: { activeBuckets } };
  const days = dayStates(report as Parameters<typeof dayStates>[0], week, '2026-12-24');
  expect(days).toEqual({ states: states.split(' '), studied: activeBuckets, skipped });
});
