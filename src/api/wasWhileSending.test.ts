/*
 * Checks which arrivals count as falling in the minute after a write was sent, with a frozen clock
 * and a made-up status answer.
 */
import { wasWhileSending } from './wasWhileSending';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const now = Date.parse('2026-12-26T12:00:00Z');

beforeEach(() => jest.useFakeTimers({ now }));
afterEach(() => jest.useRealTimers());

const minutesAgo = (minutes: number) => new Date(now - minutes * MINUTE).toISOString();

// `arrived` is in minutes before `now`, `sent` in milliseconds. Sent 10 minutes ago, 9.9 is 6
// seconds later and counts; 8 is 120 seconds later, beyond the 60 allowed.
test.each([
  { name: 'as it left', arrived: [10], sent: 10 * MINUTE, is: true },
  { name: 'among older ones', arrived: [90, 9.9], sent: 10 * MINUTE, is: true },
  { name: 'just before it left', arrived: [10.01], sent: 10 * MINUTE, is: false },
  { name: 'long after it left', arrived: [8], sent: 10 * MINUTE, is: false },
  { name: 'by a phone an hour ahead', arrived: [10], sent: 10 * MINUTE, ahead: HOUR, is: true },
  {
    name: 'by a phone whose clock was a day behind until now',
    arrived: [10],
    sent: 24 * HOUR,
    is: false,
  },
  {
    name: 'before the phone was locked amid the question',
    arrived: [10],
    sent: 10 * MINUTE,
    ms: HOUR,
    is: true,
  },
  { name: 'at an unknown time', arrived: [10], sent: 10 * MINUTE, answer: {}, is: false },
  { name: 'never', arrived: [], sent: 10 * MINUTE, is: false },
])('what came $name: $is', async ({ arrived, sent, ahead = 0, ms = 0, answer, is }) => {
  jest.setSystemTime(now + ahead);
  const ask = async () => {
    const sentAt = Date.now();
    // The clock jumps between question and answer, so `meta.sentAt` lies `ms` before the return.
    jest.setSystemTime(sentAt + ms);
    return { data: answer ?? { data: { serverTime: now } }, meta: { sentAt } };
  };
  // The sending time is by the phone's clock, so it includes `ahead`; the arrivals don't.
  expect(await wasWhileSending(arrived.map(minutesAgo), ask, now + ahead - sent)).toBe(is);
});
