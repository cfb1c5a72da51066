import { fullClock } from '../duration';
import {
  advanceFloor,
  type AppUsageSummary,
  formatDuration,
  serverTodaySeconds,
} from './usageText';

test.each([
  // seconds, duration, compact, clock
  [3725, '1h 02m', '1h 02m', '01:02:05'],
  [125, '2m 05s', '2m', '00:02:05'],
  [42.9, '42s', '42s', '00:00:42'],
  [100 * 3600, '100h 00m', '100h 00m', '100:00:00'],
  [-5, '0s', '0s', '00:00:00'],
  [NaN, '0s', '0s', '00:00:00'],
])('%p seconds read %p, in short %p, on the clock %p', (seconds, duration, compact, clock) => {
  expect(formatDuration(seconds)).toBe(duration);
  expect(formatDuration(seconds, { compact: true })).toBe(compact);
  expect(fullClock(seconds)).toBe(clock);
});

test("only today's summary counts for today, and the shown time never goes back within a day", () => {
  const summary: AppUsageSummary = { today: '2026-03-01', totals: { today: { seconds: 600 } } };
  expect(serverTodaySeconds(summary, '2026-03-01')).toBe(600);
  expect(serverTodaySeconds(summary, '2026-03-02')).toBe(0);
  expect(serverTodaySeconds({ totals: summary.totals }, '')).toBe(0);

  const shown = advanceFloor(null, '2026-03-01', 600);
  expect(advanceFloor(shown, '2026-03-01', 540).seconds).toBe(600);
  expect(advanceFloor(shown, '2026-03-02', 3)).toEqual({ date: '2026-03-02', seconds: 3 });
});
