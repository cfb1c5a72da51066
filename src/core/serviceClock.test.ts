/*
 * Plays answers to a phone whose clock is off, then checks the offset that is remembered. Each
 * round first estimates when the service answered, using the offset known so far, and then notes
 * the result.
 */
import { storage } from './kv';
import { answerTime, noteServerTime, serviceNow } from './serviceClock';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const now = Date.parse('2026-12-26T12:00:00Z');

beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => {
  jest.useRealTimers();
  // The offset is stored, so it would carry over into the next case.
  storage.clearAll();
});

/** `ahead`: how far the phone's clock is ahead when each request is sent. `ms`: how long it then takes by that clock. */
test.each<[string, { ahead: number; ms: number }[], knownAhead: number]>([
  ['is right', [{ ahead: 0, ms: 300 }], 0],
  ['is wrong', [{ ahead: -30 * MINUTE, ms: 300 }], -30 * MINUTE],
  ['is wrong, on a slow line', [{ ahead: 30 * MINUTE, ms: 25 * SECOND }], 30 * MINUTE],
  ['is right, while the phone is locked', [{ ahead: 0, ms: 45 * MINUTE }], 0],
  [
    'is wrong, while the phone is locked',
    [
      { ahead: 30 * MINUTE, ms: 300 },
      { ahead: 30 * MINUTE, ms: 45 * MINUTE },
    ],
    30 * MINUTE,
  ],
  ['is set back meanwhile', [{ ahead: 0, ms: -30 * MINUTE }], -30 * MINUTE],
  [
    'has been corrected since',
    [
      { ahead: 30 * MINUTE, ms: 300 },
      { ahead: 0, ms: 300 },
    ],
    0,
  ],
])('the service’s time is known on a phone whose clock %s', (_, answers, knownAhead) => {
  for (const { ahead, ms } of answers) {
    const sentAt = now + ahead;
    // On the slow line no offset is known yet: the estimate is raised to `sentAt`, which gives
    // exactly 30 minutes.
    noteServerTime(now, answerTime(now, sentAt, sentAt + ms));
  }
  // The tolerance covers the 300 ms that a quick answer adds to the offset.
  expect(Math.abs(Date.now() - serviceNow() - knownAhead)).toBeLessThan(SECOND);
});
