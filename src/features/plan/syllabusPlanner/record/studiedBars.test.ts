import { addDays } from '../../../../core/dates';
import { studiedBars, studiedTotals } from './studiedBars';

const day = (plannedCount: number, doneCount: number, onTimeCount: number, isToday = false) => ({
  date: '2026-03-05',
  plannedCount,
  doneCount,
  onTimeCount,
  isToday,
});

test('a bar has a part for each outcome, and today nothing is missed yet', () => {
  const days = [day(3, 2, 1), day(2, 2, 2), day(4, 1, 1, true)];
  expect(studiedBars(days)).toMatchObject([
    { onTime: 30, late: 30, missed: 30, pending: 0 },
    { onTime: 60, late: 0, missed: 0, pending: 0 },
    { onTime: 30, late: 0, missed: 0, pending: 90 },
  ]);
  expect(studiedTotals(days)).toEqual({ onTime: 4, late: 1, missed: 1, planned: 9 });
});

test('28 days have a bar, and no two dates run into each other at 320 points', () => {
  for (let count = 1; count <= 40; count++) {
    const days = Array.from({ length: count }, (_, index) => ({
      ...day(1, 1, 1),
      date: addDays('2026-11-20', index),
    }));
    const bars = studiedBars(days);
    expect(bars).toHaveLength(Math.min(28, count));
    const places = bars.flatMap(({ label }, index) => (label ? [index] : []));
    expect(places.at(-1)).toBe(bars.length - 1);
    const gaps = places.slice(1).map((place, index) => place - places[index]!);
    // Of the 264 points inside the card, "24/12" takes 26.
    expect(Math.min(Infinity, ...gaps) * (264 / bars.length)).toBeGreaterThan(30);
  }
  expect(studiedBars([day(1, 1, 1)])[0]?.label).toBe('5/3');
});
