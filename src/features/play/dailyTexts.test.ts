/*
 * Checks the texts of the daily quiz against tables of statuses, including those where fields are
 * left out or more than one reason applies.
 */
import { splitDuration } from '../../core/useServerCountdown';
import { countdownText, quizSummary, quizWarning, type DailyStatus } from './dailyTexts';

// Fractions of a second are cut off, not rounded. 90,061 s are 86,400 + 3,600 + 60 + 1: one of
// each unit.
test.each([
  [0, '00:00:00'],
  [59_999, '00:00:59'],
  [90_061_000, '1d 01:01:01'],
])('%d ms are counted down as %s', (ms, text) => {
  expect(countdownText(splitDuration(ms))).toBe(text);
});

// An empty status shows the defaults. Minutes win over hours if both are given.
test.each<[DailyStatus, string, string]>([
  [{}, '', '20 Ques • 30 Mins • Random from your exam DB • New window every 24h'],
  [
    { questionCount: 5, durationMinutes: 9, intervalMinutes: 1 },
    'Polity',
    '5 Ques • 9 Mins • Subject: Polity • New window every 1 min',
  ],
  [
    { intervalMinutes: 90, intervalHours: 6 },
    '',
    '20 Ques • 30 Mins • Random from your exam DB • New window every 90 mins',
  ],
])('%j with the subject "%s" is summed up', (status, subject, text) => {
  expect(quizSummary(status, subject)).toBe(text);
});

// The order matters: "turned off" hides the missing exam, which in turn concerns signed-in users.
// A field that is left out brings no warning.
test.each<[DailyStatus, boolean, RegExp | undefined]>([
  [{ enabled: false, hasSelectedExamDb: false }, true, /turned off/],
  [{ enabled: true, hasSelectedExamDb: false }, true, /Choose an exam/],
  [{ enabled: true, hasSelectedExamDb: false }, false, undefined],
  [{ enabled: true, hasSelectedExamDb: true, hasQuestionPool: false }, true, /no questions yet/],
  [{ enabled: true }, true, undefined],
])('%j, signed in: %s, is warned of by %s', (status, isSignedIn, text) => {
  const warning = quizWarning(status, isSignedIn)?.text;
  if (text) expect(warning).toMatch(text);
  else expect(warning).toBeUndefined();
});
