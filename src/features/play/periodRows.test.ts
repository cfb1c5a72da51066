/*
 * Checks the texts and numbers shown for past quiz windows, using small hand-made objects. The
 * first test follows a list through numbering and grouping by day; the second covers the texts of
 * a single row, mostly where something is missing or zero.
 */
import { attemptOf, kindOf, periodRows, spanOf } from './periodRows';

/**
 * A date and time without an offset is read as local time, so the expected days and hours don't
 * depend on the time zone.
 */
const at = (text: string) => new Date(text).getTime();

test('windows are numbered down, below the day on which the first of them began', () => {
  const starts = ['2026-12-23T18:00', '2026-12-23T06:00', '2026-12-22T18:00'];
  const periods = starts.map((start, index) => ({
    periodIndex: 9 - index,
    periodStart: at(start),
  }));
  // Numbers come from the position: 42 - 0, 42 - 1, 42 - 2. The indexes 9, 8 and 7 play no part.
  const rows = periodRows(periods, 42);
  expect(rows.map(({ testNumber }) => testNumber)).toEqual([42, 41, 40]);
  // A null day passes too, since the optional chain gives undefined; the next check tells which
  // rows have headings.
  expect(rows.map(({ day }) => day?.match(/^\w+day\b.*2026$/) !== null)).toEqual([
    true,
    true,
    true,
  ]);
  expect(rows.map(({ day }) => day === null)).toEqual([false, true, false]);
});

test('a row tells what is known of its window, and no more', () => {
  const begun = { periodIndex: 1, questionCount: 20, periodAttemptStatus: 'in_progress' } as const;
  // The share is of the attempted questions: 9 of 12 is 75%, whatever the 20.
  expect(attemptOf({ ...begun, attemptedQuestionCount: 12, correctCount: 9 })).toEqual({
    attempted: 'You: 12/20 attempted',
    correct: ' · 9 correct (75%)',
  });
  expect(attemptOf({ ...begun, attemptedQuestionCount: 12, correctCount: 0 })?.correct).toBe('');
  expect(attemptOf(begun)).toBeNull();
  // Here the count is known, but the status alone rules the row out.
  expect(
    attemptOf({ periodIndex: 1, attemptedQuestionCount: 0, periodAttemptStatus: 'not_started' }),
  ).toBeNull();

  const periodStart = at('2026-12-23T09:00');
  const nextPeriodStart = at('2026-12-23T21:30');
  // Accepts both the 24-hour and the 12-hour clock.
  expect(spanOf({ periodIndex: 1, periodStart, nextPeriodStart })).toMatch(
    /Dec.*09:00.* – .*(21|09):30( pm)?$/i,
  );
  const wholeDay = { periodStart: at('2026-12-23T00:00'), nextPeriodStart: at('2026-12-24T00:00') };
  expect(spanOf({ periodIndex: 1, ...wholeDay })).toBe('');
  expect(spanOf({ periodIndex: 1, periodStart })).toBe('');
  expect(spanOf({ periodIndex: 1, periodStart: NaN, nextPeriodStart })).toBe('');

  expect(kindOf({ periodIndex: 1, hasSnapshot: true }, '')).toBe('fixed set for this window');
  expect(kindOf({ periodIndex: 1, hasSnapshot: false }, 'History')).toBe(
    'History · drawn on practice',
  );
});
