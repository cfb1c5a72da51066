/**
 * @jest-environment ./jest/inZone.js
 * @jest-environment-options {"zone": "Asia/Kolkata"}
 */
import { setZone } from '../../jest/setZone';
import { dailyProgress } from '../../service/rules/practice';
import { daysUpTo, localDateKey } from '../core/dates';
import { withPhoneCounts } from './answeredDays';

describe.each(['Asia/Kolkata', 'America/New_York'])('in %s', (zone) => {
  beforeAll(() => setZone(zone));
  afterAll(() => setZone('Asia/Kolkata'));

  const moment = (time: string) => Date.parse(`2026-12-${time}`);
  /** How many questions were answered at which time. */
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
    // Answers on each of the last four days, today at the end.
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
    const records = { answers: past, questions: {}, tests: [] };
    const rows = dailyProgress(records as never, now, 7);
    const sumOf = (all: typeof rows) =>
      all.reduce((sum, { totalQuestions }) => sum + totalQuestions, 0);

    // To the service, an evening in New York or a night in India belongs to another day.
    const dayOf = ({ at }: { at: number }) => localDateKey(new Date(at));
    const known = new Map(
      daysUpTo(today, 4).map((day) => {
        const answers = past.filter((each) => dayOf(each) === day).length;
        return [day, { answers, right: answers }];
      }),
    );
    const shown = withPhoneCounts(rows, known, today).slice(-4);
    expect(shown.map(({ date }) => date)).toEqual([...known.keys()]);
    expect(shown.map(({ totalCorrect }) => totalCorrect)).toEqual(days);
    // Without counts of the phone, every answer still counts once, and none for a future day.
    const sent = withPhoneCounts(rows, new Map(), today);
    expect(sumOf(sent)).toBe(past.length);
    expect(sent.at(-1)!.date <= today).toBe(true);
  });
});
