import { addToUsage, emptyUsage, summarizeUsage } from './usage';

it('sums usage by calendar periods, weeks from Monday, and counts days in a row', () => {
  const usage = emptyUsage();
  const days = ['2025-12-31', '2026-02-27', '2026-02-28', '2026-03-01', '2026-03-02'];
  const entries = days.map((date, index) => ({
    flushId: date,
    date,
    seconds: 10 ** index,
    sessions: 1,
    platform: index % 2 ? ('web' as const) : ('android' as const),
  }));
  addToUsage(usage, [...entries, ...entries]);

  // 2 March 2026 is a Monday; the day after it has no use yet, which doesn't end the streak.
  expect(summarizeUsage(usage, '2026-03-03')).toEqual({
    today: '2026-03-03',
    totals: {
      today: { seconds: 0, sessions: 0, days: 0 },
      week: { seconds: 10000, sessions: 1, days: 1 },
      month: { seconds: 11000, sessions: 2, days: 2 },
      year: { seconds: 11110, sessions: 4, days: 4 },
      allTime: { seconds: 11111, sessions: 5, days: 5 },
    },
    activeDays: 5,
    streakDays: 4,
    dailyAverageSeconds: 2222,
    byPlatform: { web: 1010, android: 10101, ios: 0 },
    trackingSince: '2025-12-31',
  });
  expect(summarizeUsage(emptyUsage(), '2026-03-03')).toMatchObject({
    streakDays: 0,
    dailyAverageSeconds: 0,
    trackingSince: null,
  });
});
