/**
 * @jest-environment ./jest/inZone.js
 * @jest-environment-options {"zone": "Asia/Kolkata"}
 */
import { setZone } from '../../jest/setZone';
import { dailyProgress } from '../../service/rules/practice';
import type { StudyReportData } from '../api/shapes/study';
import { addDays, localDateKey } from '../core/dates';
import { upToToday, withLater } from './answeredDays';
import { countToday } from './answeredToday';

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
    ['23T21:30', 3, 8],
    ['24T00:30', 3, 3],
    ['24T05:00', 7, 3],
    ['24T08:00', 12, 3],
    ['24T21:00', 18, 3],
    ['25T00:30', 0, 18],
  ])('on %s, %i were answered today and %i yesterday', (time, answers, before) => {
    const now = moment(time);
    const times = ANSWERED.flatMap(([at, count]) => Array<number>(count).fill(moment(at)));
    const past = times.filter((at) => at <= now).map((at) => ({ at, isCorrect: true }));
    const today = localDateKey(new Date(now));
    const on = (day: string) => past.filter(({ at }) => localDateKey(new Date(at)) === day).length;

    const attempted = on(today);
    const data = {
      summary: { attempted, correct: attempted },
      previous: { attempted: on(addDays(today, -1)), accuracy: 100 },
    } as StudyReportData;
    const known = countToday(today, { data }, { answers: 0, right: 0 });
    expect(known).toMatchObject({ answers, right: answers, yesterday: { answers: before } });

    const records = { answers: past, questions: {}, tests: [] };
    const rows = dailyProgress(records as never, now, 7);
    const counts = (days: typeof rows) =>
      days.slice(-2).map(({ date, totalQuestions }) => [date, totalQuestions]);
    const shown = upToToday(rows, today, known);
    expect(counts(shown)).toEqual([
      [addDays(today, -1), before],
      [today, answers],
    ]);

    // Without the report every answer still counts once, and none for a day to come.
    const sent = upToToday(rows, today);
    expect(sent.reduce((sum, { totalQuestions }) => sum + totalQuestions, 0)).toBe(past.length);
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
