/*
 * Pins the sentences about release times and paper sizes, including the defaults for fields that a
 * status lacks.
 */
import { paperSize, poolNote, releaseSentence, type WeeklyEntry } from './weeklyTexts';

// The zone is the last part of the timezone, with IST for Kolkata or none at all. A missing day
// counts as 0, which is Sunday.
test.each([
  [{ timezone: 'Asia/Kolkata' }, 'every Sunday at 11:00 AM (IST)'],
  [{ timezone: 'Asia/Dubai', releaseDayOfWeek: 6 }, 'every Saturday at 11:00 AM (Dubai)'],
  [{ timezone: 'UTC' }, 'every Sunday at 11:00 AM (UTC)'],
  [{}, 'every Sunday at 11:00 AM (IST)'],
  [{ isDevCycle: true }, 'dev fast-cycle'],
])('the release of %j', (status, sentence) =>
  expect(releaseSentence({ releaseTime: '11:00 AM', ...status })).toBe(sentence),
);

test('a paper says so when its own pool did not fill it', () => {
  const filledUp = (fromPrimary: number) =>
    poolNote('hard', { fromPrimary, fromFallback: 100 - fromPrimary });
  expect(filledUp(100)).toBe('');
  expect(filledUp(60)).toMatch(/^60 of 100 questions come from your wrong answers;/);
  expect(filledUp(0)).toMatch(/^You have no wrong answers yet/);
});

// Own questions come first and unsolved ones fill the rest: 31 and 28 make 59, while 31 and 200
// stop at the limit of 100. "Up to" goes away only if the own pool alone reaches the limit. The
// paper "fresh" has no second pool to fill it.
test.each<[number, number, WeeklyEntry['key'], size: string]>([
  [120, 0, 'easy', '100 questions'],
  [31, 28, 'easy', 'up to 59 questions'],
  [31, 200, 'hard', 'up to 100 questions'],
  [0, 83, 'fresh', 'up to 83 questions'],
  [0, 0, 'fresh', 'no questions left'],
  [0, 0, 'hard', 'no questions left'],
])('of %i own and %i unsolved questions the paper "%s" has %s', (own, unsolved, key, size) => {
  const tests = [
    { key: 'easy' as const, poolAvailable: own },
    { key: 'hard' as const, poolAvailable: own },
    { key: 'fresh' as const, poolAvailable: unsolved },
  ];
  const entry = tests.find((each) => each.key === key)!;
  expect(paperSize(entry, { questionCount: 100, tests } as never)).toBe(size);
  // A count on the paper itself beats the estimate, even in the rows where no questions are left.
  const paper = { questionCount: 59 } as never;
  expect(paperSize({ ...entry, paper }, { tests } as never)).toBe('59 questions');
});
