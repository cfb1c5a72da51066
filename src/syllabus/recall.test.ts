import { recallResult } from './recall';

const entry = { subTopic: 'Writs' };
// In the evening, at 18:36.
const now = new Date(2026, 11, 24, 18, 36);
const inHours = (hours: number) => new Date(now.getTime() + hours * 3_600_000).toISOString();
jest.useFakeTimers({ now });

test.each([
  [
    'the last revision is done, however it went',
    recallResult(entry, 'forgot', { completedAt: inHours(0) }),
    ['Retained! 🏆', 'Writs — full ladder complete.'],
  ],
  [
    'forgotten',
    recallResult(entry, 'forgot', { stage: 0, nextRevisionAt: inHours(24) }),
    ['Stepped back ↩️', `We'll retest "Writs" tomorrow.`],
  ],
  [
    'remembered',
    recallResult(entry, 'good', { stage: 2, nextRevisionAt: inHours(167) }),
    ['Pass 2/5 done', 'Next in 7 days.'],
  ],
  [
    'hardly remembered',
    recallResult(entry, 'hard', { stage: 1, nextRevisionAt: inHours(24) }),
    ['Pass 1/5 done', 'Next in 1 day.'],
  ],
  ['no answer', recallResult(entry, 'easy'), ['Pass 1/5 done', 'Next in ? days.']],
])('%s', (_name, { title, message }, expected) => {
  expect([title, message]).toEqual(expected);
});
