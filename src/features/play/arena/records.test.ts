import { kv, storage } from '../../../core/kv';
import { recordKey } from '../../../core/session/ownRecords';
import {
  addWeekly,
  applyServerBests,
  applyServerWeekly,
  buildRunPayload,
  comebackTarget,
  featuredRunFor,
  hashString,
  markDailyDone,
  raiseBest,
  readBest,
  readWeekly,
  weekKey,
} from './records';
import { RUN_MODES } from './rules/runModes';

beforeEach(() => storage.clearAll());

const day = (text: string) => new Date(`${text}T00:30`);

test.each([
  ['2021-01-03', '2020-W53'],
  ['2021-01-04', '2021-W01'],
  ['2024-12-30', '2025-W01'],
  ['2026-12-28', '2026-W53'],
  ['2027-01-01', '2026-W53'],
  ['2026-12-17', '2026-W51'],
])('%s is in %s', (date, week) => expect(weekKey(day(date))).toBe(week));

test('the game of the day is the same for everybody', () => {
  expect(hashString('abc')).toBe(440_920_331);
  const games = ['2025-01-01', '2024-02-29', '2026-12-17'].map(
    (date) => featuredRunFor(RUN_MODES, day(date))?.id,
  );
  expect(games).toEqual(['boss', 'marathon', 'subject']);
});

test('a game of the day at 02:00 counts for its own day', () => {
  markDailyDone(new Date('2026-12-18T02:00'));
  expect(kv.getString(recordKey('pl-arena-daily-done'))).toBe('2026-12-18');
});

test('the points of a week begin anew on Monday', () => {
  const [friday, monday] = [day('2026-12-18'), day('2026-12-21')];
  addWeekly(900, friday);
  addWeekly(-5, friday);
  expect(readWeekly(friday)).toEqual({ week: '2026-W51', total: 900, runs: 2 });
  expect(readWeekly(monday)).toEqual({ week: '2026-W52', total: 0, runs: 0 });
  applyServerWeekly({ key: '2026-W51', total: 5000, runs: 9 }, monday);
  applyServerWeekly({ key: '2026-W52', total: 40, runs: 1 }, monday);
  expect(readWeekly(monday)).toEqual({ week: '2026-W52', total: 40, runs: 1 });
});

test('bests only rise, and the highest is the one to beat', () => {
  expect(comebackTarget(RUN_MODES)).toBeNull();
  raiseBest('pl-arena-run-best-sprint', 1000);
  raiseBest('pl-arena-run-best-weekly', 9000);
  applyServerBests({ 'run:sprint': 900, 'run:survival': 1000, 'game:timeline': 120, 'foo:bar': 5 });
  expect(readBest('pl-arena-run-best-sprint')).toBe(1000);
  expect(readBest('pl-arena-best-timeline')).toBe(120);
  expect(comebackTarget(RUN_MODES)).toMatchObject({ target: 1000, mode: { id: 'sprint' } });
});

test('an update for the service has only new records, and is null without any', () => {
  const date = day('2026-12-17');
  expect(buildRunPayload({ runId: 'sprint', best: 1235, weeklyPoints: 1235, date })).toEqual({
    bests: { 'run:sprint': 1235 },
    weekly: { key: '2026-W51', addPoints: 1235, addRuns: 1 },
  });
  expect(buildRunPayload({ runId: 'sprint', weeklyPoints: 0, date })).toEqual({
    weekly: { key: '2026-W51', addPoints: 0, addRuns: 1 },
  });
  expect(buildRunPayload({ markedDailyDone: true, date })).toEqual({ dailyDone: '2026-12-17' });
  expect(buildRunPayload({ runId: 'sprint' })).toBeNull();
});
