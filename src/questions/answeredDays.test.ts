import { addDays, countedDay } from '../core/dates';
import { answeredDays, withLater } from './answeredDays';

const rows = (...answered: [date: string, totalQuestions: number][]) =>
  answered.map(([date, totalQuestions]) => ({ date, totalQuestions }) as never);

test('today and its streak go by the date in UTC, which is yesterday’s until half past five', () => {
  const days = rows(['2026-12-24', 3], ['2026-12-23', 12], ['2026-12-21', 5]);
  const at = (time: string) => answeredDays(days, countedDay(new Date(`2026-12-24T${time}+05:30`)));
  expect(at('01:00')).toEqual({ today: 12, streak: 1 });
  expect(at('05:30')).toEqual({ today: 3, streak: 2 });
});

test('a day without an answer ends the streak, and thirty days are its end', () => {
  const today = '2026-12-24';
  const idle = rows(['2026-12-24', 0], ['2026-12-23', 12]);
  expect(answeredDays(idle, today)).toEqual({ today: 0, streak: 0 });
  const dates = Array.from({ length: 40 }, (_, day) => addDays(today, -day));
  expect(
    answeredDays(rows(...dates.map((date) => [date, 1] as [string, number])), today).streak,
  ).toBe(30);
  expect(answeredDays(undefined, today)).toEqual({ today: 0, streak: 0 });
});

test.each([
  // The phone may hold yesterday's rows only, when a new day begins without a connection.
  ['2026-12-24', [12, 5, 4, 1], '2026-12-24'],
  ['2026-12-25', [12, 3, 3, 0], '2026-12-25'],
])('answers that wait for %s count for that day', (date, figures, last) => {
  const known = [
    { date: '2026-12-23', totalQuestions: 12, totalCorrect: 9, totalWrong: 3 },
    { date: '2026-12-24', totalQuestions: 2, totalCorrect: 1, totalWrong: 1 },
  ] as never;
  const days = withLater(known, { date, answers: 3, right: 3 });
  const day = days.at(-1)!;
  expect(day.date).toBe(last);
  expect([days[0]!.totalQuestions, day.totalQuestions, day.totalCorrect, day.totalWrong]).toEqual(
    figures,
  );
  expect(withLater([], { date, answers: 3, right: 2 })).toMatchObject([
    { date, totalQuestions: 3 },
  ]);
  expect(withLater(known, { date, answers: 0, right: 0 })).toBe(known);
});
