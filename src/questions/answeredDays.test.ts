/**
 * @jest-environment ./jest/inZone.js
 * @jest-environment-options {"zone": "Asia/Kolkata"}
 */
import { setZone } from '../../jest/setZone';
import { dailyProgress } from '../../service/rules/practice';
import { addDays, daysUpTo, localDateKey } from '../core/dates';
import { upToToday, withLater } from './answeredDays';

describe.each(['Asia/Kolkata', 'America/New_York'])('in %s', (zone) => {
  beforeAll(() => setZone(zone));
  afterAll(() => setZone('Asia/Kolkata'));

  const moment = (time: string) => Date.parse(`2026-12-${time}`);
  /** When how many were answered. */
  const ANSWERED = [
    ['22T20:00', 8],
    ['23T02:00', 1],
    ['23T21:00', 2],
    ['24T00:10', 3],
    ['24T04:50', 4],
    ['24T07:00', 5],
    ['24T20:30', 6],
  ] as const;

  test.each([
    // Of the last four days, today at the end.
    ['23T21:30', [0, 0, 8, 3]],
    ['24T00:30', [0, 8, 3, 3]],
    ['24T05:00', [0, 8, 3, 7]],
    ['24T08:00', [0, 8, 3, 12]],
    ['24T21:00', [0, 8, 3, 18]],
    ['25T00:30', [8, 3, 18, 0]],
  ])('on %s, the last days have %j answers', (time, days) => {
    const now = moment(time);
    const today = localDateKey(new Date(now));
    const times = ANSWERED.flatMap(([at, count]) => Array<number>(count).fill(moment(at)));
    const past = times.filter((at) => at <= now).map((at) => ({ at, isCorrect: true }));
    const on = (daysAgo: number) => {
      const day = addDays(today, -daysAgo);
      const answers = past.filter(({ at }) => localDateKey(new Date(at)) === day).length;
      return { answers, right: answers };
    };
    const records = { answers: past, questions: {}, tests: [] };
    const rows = dailyProgress(records as never, now, 7);
    const sumOf = (all: typeof rows) =>
      all.reduce((sum, { totalQuestions }) => sum + totalQuestions, 0);

    // An evening in New York, or a night in India, is another day's to the service.
    for (const count of [2, 4]) {
      const latest = [on(0), on(1), on(2), on(3)].slice(0, count);
      const shown = upToToday(rows, today, latest);
      const known = shown.slice(-count);
      expect(known.map(({ date }) => date)).toEqual(daysUpTo(today, count));
      expect(known.map(({ totalCorrect }) => totalCorrect)).toEqual(days.slice(-count));
      expect(sumOf(shown)).toBe(past.length);
    }
    // Where the phone knows nothing, every answer still counts once, and none for a day to come.
    const sent = upToToday(rows, today);
    expect(sumOf(sent)).toBe(past.length);
    expect(sent.at(-1)!.date <= today).toBe(true);
  });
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
