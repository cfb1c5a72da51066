/*
 * Checks the day's count and the streak at the edges: the change of day in UTC, a day without
 * answers, and the upper limit.
 */
import { answeredDays } from './answeredDays';

const rows = (...answered: [date: string, totalQuestions: number][]) =>
  answered.map(([date, totalQuestions]) => ({ date, totalQuestions }) as never);

test('today and its streak go by the date in UTC, which is yesterday’s until half past five', () => {
  const days = rows(['2026-12-24', 3], ['2026-12-23', 12], ['2026-12-21', 5]);
  // 01:00 in India is 19:30 UTC on the 23rd, so today has 12 and the missing 22nd ends the streak
  // at 1. At 05:30 the 24th begins in UTC.
  const at = (time: string) => answeredDays(days, Date.parse(`2026-12-24T${time}+05:30`));
  expect(at('01:00')).toEqual({ today: 12, streak: 1 });
  expect(at('05:30')).toEqual({ today: 3, streak: 2 });
});

test('a day without an answer ends the streak, and thirty days are its end', () => {
  const now = Date.parse('2026-12-24T12:00+05:30');
  const idle = rows(['2026-12-24', 0], ['2026-12-23', 12]);
  expect(answeredDays(idle, now)).toEqual({ today: 0, streak: 0 });
  // Forty days in a row, ten more than the limit counts.
  const dates = Array.from({ length: 40 }, (_, day) =>
    new Date(now - 86_400_000 * day).toISOString().slice(0, 10),
  );
  expect(
    answeredDays(rows(...dates.map((date) => [date, 1] as [string, number])), now).streak,
  ).toBe(30);
  expect(answeredDays(undefined, now)).toEqual({ today: 0, streak: 0 });
});
