import { answeredColor, studiedColor, yearColumns } from './dayShades';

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
