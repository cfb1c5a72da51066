import { daysOf, followToday, thisWeek, stepWeeks } from './shownWeek';

// A Sunday.
const today = '2026-03-15';

test('on Monday the current week is the new one, with the new day; another week stays', () => {
  const monday = '2026-03-16';
  const current = followToday({ ...thisWeek(today), day: '2026-03-11' }, monday);
  expect([current.day, ...daysOf(current, monday)].slice(0, 2)).toEqual([monday, monday]);

  const last = stepWeeks(thisWeek(today), -1, today);
  expect(daysOf(followToday(last, monday), monday)).toContain('2026-03-08');
  expect(last.day).toBe('2026-03-08');
  // Next week has become the current one.
  expect(followToday(stepWeeks(thisWeek(today), 1, today), monday)).toEqual(thisWeek(monday));
  // Back by the arrow, it is the current week again.
  expect(stepWeeks(last, 1, today)).toEqual(thisWeek(today));
});
