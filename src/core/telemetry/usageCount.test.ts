import { countTick, emptyBucket, type UsageCount } from './usageCount';

const NOON = new Date(2026, 2, 1, 12).getTime();
const SECOND = 1_000;

/** Ten seconds of today counted, the last of them just now. */
const countingAt = (now: number): UsageCount => ({
  bucket: { ...emptyBucket(now, 'u1'), seconds: 10, sessions: 1 },
  isCounting: true,
  lastTickAt: now,
  lastCountingTickAt: now,
  pendingSessions: 0,
});
const inUse = (now: number, userId = 'u1') => ({ now, userId, isInUse: true });

test.each([
  [1_000, 1],
  [1_400, 1],
  [1_500, 2],
  [15_000, 15],
  [15_001, 0],
  [20_000, 0],
  [0, 0],
  [-3_600_000, 0],
])('a tick %p ms after the last one counts %p seconds', (gap, seconds) => {
  const { bucket } = countTick(countingAt(NOON), inUse(NOON + gap));
  expect(bucket.seconds).toBe(10 + seconds);
});

test('the first tick of a new day, or of another user, counts into a new bucket', () => {
  const midnight = new Date(2026, 2, 2).getTime();
  const before = countingAt(midnight - 400);
  expect(before.bucket.date).toBe('2026-03-01');
  expect(countTick(before, inUse(midnight + 600)).bucket).toEqual({
    date: '2026-03-02',
    seconds: 1,
    sessions: 0,
    userId: 'u1',
  });
  expect(countTick(countingAt(NOON), inUse(NOON + SECOND, 'u2')).bucket).toMatchObject({
    userId: 'u2',
    seconds: 1,
  });
});

test.each([
  ['30 seconds', 30, false, 1],
  ['90 seconds', 90, false, 2],
  ['90 seconds in which the timers stood still', 90, true, 2],
])('back after %s away', (_, away, isFrozen, sessions) => {
  const left = countingAt(NOON);
  const outside = { now: NOON + SECOND, userId: 'u1', isInUse: false };
  const whileAway = isFrozen ? left : countTick(left, outside);
  const back = NOON + away * SECOND;
  // On return the time away is skipped before the first tick.
  const returned = countTick({ ...whileAway, lastTickAt: back }, inUse(back));
  expect(returned.bucket).toEqual(left.bucket);
  expect(countTick(returned, inUse(back + SECOND)).bucket).toMatchObject({ seconds: 11, sessions });
});
