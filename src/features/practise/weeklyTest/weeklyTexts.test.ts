import { poolNote, releaseSentence } from './weeklyTexts';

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
    poolNote('hard', { requested: 100, fromPrimary, fromFallback: 100 - fromPrimary });
  expect(filledUp(100)).toBe('');
  expect(poolNote('hard', undefined)).toBe('');
  expect(filledUp(60)).toMatch(/^60 of 100 questions come from your wrong answers;/);
  expect(filledUp(0)).toMatch(/^You have no wrong answers yet/);
});
