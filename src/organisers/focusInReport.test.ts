/*
 * Covers how live focus seconds are merged into a report that may lag behind them. Each case
 * builds a report from a few buckets, passes it through `withFocusTime` with the shared `days`,
 * and compares the sum, the buckets and the active count. Nothing may be counted twice, and a
 * complete report must come back untouched.
 */
import type { ReportPeriod, StudyReportData } from '../api/shapes/study';
import { isStudied, withFocusTime } from './focusInReport';

const HOUR = 3600;
/** Yesterday one hour, today two so far. Today is a Wednesday, 14:20. */
const days = new Map([
  ['2026-02-20', 5 * HOUR],
  ['2026-03-17', HOUR],
  ['2026-03-18', 2 * HOUR],
]);
const bucket = (key: string | number, focusSeconds = 0, attempted = 0) => ({
  key,
  focusSeconds,
  attempted,
  tests: 0,
});

/**
 * The summary is derived from the buckets, so the report agrees with itself before any time is
 * added.
 */
const reportOf = (buckets: ReturnType<typeof bucket>[]) => {
  const activeBuckets = buckets.filter(isStudied).length;
  const seconds = buckets.reduce((sum, { focusSeconds }) => sum + focusSeconds, 0);
  return { summary: { activeBuckets, focus: { seconds } }, buckets } as StudyReportData;
};

const [yesterday, today] = ['2026-03-17', '2026-03-18'];
// In the row of the year, the key 2026-03 matches both days in March: 3 hours measured against 1
// reported adds 2, so 5 + 3 = 8.
test.each<[string, ReportPeriod, ReturnType<typeof bucket>[], number, number[], number]>([
  // its buckets; then the period's hours, those of each bucket, and how many are active
  ['a first stretch runs', 'day', [bucket(13), bucket(14)], 2, [0, 2], 1],
  ['another one runs', 'day', [bucket(13, HOUR), bucket(14)], 2, [1, 1], 2],
  ['it has ended, and the report knows', 'day', [bucket(13), bucket(14, 2 * HOUR)], 2, [0, 2], 1],
  ['the report knows more', 'day', [bucket(13, HOUR), bucket(14, 2 * HOUR)], 3, [1, 2], 2],
  ['it runs', 'week', [bucket(yesterday, HOUR), bucket(today, 0, 9)], 3, [1, 2], 2],
  ['the report is older than both days', 'month', [bucket(yesterday), bucket(today)], 3, [1, 2], 2],
  ['it runs', 'year', [bucket('2026-02', 5 * HOUR), bucket('2026-03', HOUR)], 8, [5, 3], 2],
])(
  'when %s, a report of the %s has all focus time once',
  (_, period, buckets, sum, parts, active) => {
    // Only a day's report uses `hour`: its missing time goes to the bucket with the key 14.
    const request = { period, anchor: today, hour: 14 };
    const { summary, buckets: counted } = withFocusTime(reportOf(buckets), request, days);
    expect(summary?.focus?.seconds).toBe(sum * HOUR);
    expect(counted?.map(({ focusSeconds }) => focusSeconds / HOUR)).toEqual(parts);
    expect(summary?.activeBuckets).toBe(active);
  },
);

test('a report that lacks nothing stays the same, so that no chart is drawn again', () => {
  const report = reportOf([bucket('2026-03-09'), bucket('2026-03-10', HOUR)]);
  // `toBe` compares identity: an equal copy would fail. `days` has neither of these dates, so
  // nothing is missing.
  expect(withFocusTime(report, { period: 'week', anchor: '2026-03-10', hour: 23 }, days)).toBe(
    report,
  );
});

test.each([
  ['day', 14],
  ['week', today],
] as const)('a %s without its zeros gets the time, too', (period, key) => {
  // The empty summary is needed, as a report without one is returned unchanged.
  const report = { summary: {}, buckets: [{ key }] } as StudyReportData;
  const { buckets } = withFocusTime(report, { period, anchor: today, hour: 14 }, days);
  expect(buckets).toEqual([{ key, focusSeconds: 2 * HOUR }]);
});
