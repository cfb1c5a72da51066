/*
 * Checks how the phone decides whether today's daily quiz was started, from its own notes and the
 * study report. Each row replays what was sent and when on a fake clock, then asks at a later
 * time. The window is noted once, at its start, so rows on later days also test the counting on
 * from it.
 */
import { storage } from '../core/kv';
import { isDailyQuizStarted, noteDailyAnswers, noteDailyTest, noteWindow } from './dailyWindows';
import type { Attempt } from './shapes/quiz';
import type { StudyReportData } from './shapes/study';

beforeEach(() => jest.useFakeTimers());
// The notes live in storage, so they would leak into the next row. The last test also relies on
// this: it needs a phone that knows no window.
afterEach(() => {
  jest.useRealTimers();
  storage.clearAll();
});

/** On the 10th of March window 10 begins at midnight in India, window 11 a day later. */
const at = (time: string) => Date.parse(`2026-03-${time}+05:30`);
/**
 * Midnight in India, which is 18:30 UTC on the 9th.
 */
const periodStart = at('10T00:00');
const status = { periodIndex: 10, periodStart, nextPeriodStart: at('11T00:00') };

/**
 * Without an index it stands for practice outside the daily quiz, which `noteDailyAnswers` skips.
 */
const answer = (dailyQuizPeriodIndex?: number, dailyQuizFilterCollectionName = '') =>
  ({ dailyQuizPeriodIndex, dailyQuizFilterCollectionName }) as Attempt;

/** A day's report in which quizzes were practised at these times. */
const report = (...times: string[]) =>
  ({
    timeline: times.map((time) => ({ kind: 'quiz', at: new Date(at(time)).toISOString() })),
  }) as StudyReportData;

// A practised set and a timed test of the same window are kept under different keys, so the test
// at 09:30 doesn't replace the practice at 09:00. Answers resent for the same set do replace the
// earlier note: after the night its time is 08:00 on the 11th, which explains the quiz in that
// day's report, and the result is false.
test.each<
  [string, [string, Attempt | number][], string, StudyReportData | undefined, boolean | null]
>([
  // What was played; what was sent when (an answer, or the window of a timed test); the time now; the report of the
  // day; whether today's quiz counts as started.
  ['nothing', [], '10T09:00', report(), false],
  [
    "today's, of which the report lacks the answer",
    [['10T09:00', answer(10)]],
    '10T09:01',
    report(),
    true,
  ],
  [
    "today's, without any report",
    [['10T09:00', answer(10, 'Polity')]],
    '10T09:01',
    undefined,
    true,
  ],
  ["yesterday's, today", [['10T09:00', answer(9)]], '10T09:01', report('10T09:00'), false],
  ["today's as a timed test", [['10T09:00', 10]], '10T09:01', report(), true],
  ["yesterday's as one, today", [['10T09:00', 9]], '10T09:01', report(), false],
  [
    "yesterday's practised and as one",
    [
      ['10T09:00', answer(9)],
      ['10T09:30', 9],
    ],
    '10T09:31',
    report('10T09:00'),
    false,
  ],
  [
    "yesterday's as one here, today's there",
    [['10T09:00', 9]],
    '10T11:00',
    report('10T10:00'),
    true,
  ],
  ['practice of another kind', [['10T09:00', answer()]], '10T09:01', report(), false],
  ["on another phone today's", [], '10T10:00', report('10T09:00'), true],
  [
    "yesterday's, which the report lists twice",
    [['10T09:00', answer(9)]],
    '10T11:00',
    report('10T10:00', '10T09:00'),
    false,
  ],
  ['nothing, as far as is known', [['10T09:00', answer(9)]], '10T09:01', undefined, null],
  [
    "today's, but the next window has begun",
    [['10T23:50', answer(10)]],
    '11T00:00',
    report('10T23:50'),
    false,
  ],
  [
    'what waited overnight has arrived',
    [
      ['10T23:50', answer(10)],
      ['11T08:00', answer(10)],
    ],
    '11T08:01',
    report('11T08:00'),
    false,
  ],
  ['on another phone, in the window before', [], '11T00:10', report('10T20:00'), false],
  [
    'two windows later, without a connection',
    [['12T08:00', answer(12)]],
    '12T09:00',
    undefined,
    true,
  ],
])('%s', (_name, answers, now, dayReport, isBegun) => {
  jest.setSystemTime(periodStart);
  // Has to come before the question is asked, as no window means null. At 09:00 on the 12th, 57
  // hours have passed, which is two whole days, so the current window is 10 + 2 = 12.
  noteWindow(status);
  for (const [time, given] of answers) {
    // The note takes its time from the clock, so the clock is moved before each answer.
    jest.setSystemTime(at(time));
    if (typeof given === 'number') noteDailyTest(given);
    else noteDailyAnswers([given]);
  }
  jest.setSystemTime(at(now));
  expect(isDailyQuizStarted(dayReport)).toBe(isBegun);
});

test('it is unknown whether the quiz was started until the service has named a window', () => {
  expect(isDailyQuizStarted(report('10T09:00'))).toBeNull();
});
