/*
 * Runs the report's choice of period through a real store and a faked clock, and checks both what
 * is shown and what is kept in `kv`. `open` mounts the hook in a screen and returns helpers to
 * change the choice, hand in another date or leave the screen. Mounting it twice in one test
 * stands for a later start, as both read the same stored keys.
 */
import { act, renderHook } from '@testing-library/react-native';
import { fakeAppState } from '../../../../../jest/appState';
import { inScreen } from '../../../../../jest/inScreen';
import { openStore } from '../../../../../jest/openStore';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { kv } from '../../../../core/kv';
import { navigationRef } from '../../../../core/navigation/navigationRef';
import { useReportChoice, type ReportChoice } from './useReportChoice';

/**
 * Noon in local time; months count from 0, so this is 7 January.
 */
const WEDNESDAY = new Date(2026, 0, 7, 12);

let opened: ReturnType<typeof openStore>;
let setAppState: ReturnType<typeof fakeAppState>;

beforeEach(() => {
  // The clock is set before anything is mounted, because the hook reads today in its first render.
  // `advanceTimers` lets the faked time run along with the real one.
  jest.useFakeTimers({ advanceTimers: true, now: WEDNESDAY });
  setAppState = fakeAppState();
  opened = openStore({});
});

afterEach(async () => {
  jest.useRealTimers();
  await act(opened.close);
});

function open(date?: string) {
  const { wrapper, leave } = inScreen(opened);
  // An object, so that `openWith` can change the date which the hook's callback reads on the next
  // render.
  const params = { date };
  const { result, rerender } = renderHook(() => useReportChoice(params.date), { wrapper });
  return {
    leave,
    shown: () => `${result.current.period} ${result.current.anchor}`,
    basis: () => result.current.basis,
    choose: (change: (choice: typeof result.current) => void) => act(() => change(result.current)),
    openWith(next?: string) {
      params.date = next;
      rerender({});
    },
  };
}

const NAMES = ['period', 'anchor', 'basis'] as const;
/**
 * A missing key and an emptied one both read as nothing. The separators stay, so "month" with
 * neither anchor nor basis ends in two spaces.
 */
const stored = () => NAMES.map((name) => kv.getString(`study-report-${name}`) ?? '').join(' ');

// An unknown period, a day without leading zeros or an unknown basis each give way to the usual
// value. A valid date wins over the stored period and anchor but leaves the basis alone.
test.each([
  [['week', '2025-12-31', 'unique'], undefined, 'week 2025-12-31', 'unique'],
  [['decade', '2026-1-5', 'none'], undefined, 'day 2026-01-07', 'attempts'],
  [['week', '2025-12-31', 'unique'], '2026-01-02', 'day 2026-01-02', 'unique'],
  [['week', '2025-12-31', 'unique'], 'yesterday', 'week 2025-12-31', 'unique'],
])('after %j, opened with %s, it shows the %s', (kept, date, shown, basis) => {
  NAMES.forEach((name, index) => kv.set(`study-report-${name}`, kept[index]!));
  const report = open(date);
  expect([report.shown(), report.basis()]).toEqual([shown, basis]);
  // Opening the report writes nothing, not even when a date is passed or a stored value is
  // unusable.
  expect(stored()).toBe(kept.join(' '));
});

test('what is shown is kept; of the current period, only its kind', () => {
  const report = open();
  // The steps build on each other. Going back from January gives 1 December; going forward gives 1
  // January, which lies in the current month and so becomes the 7th. Choosing the year keeps 3
  // January on screen but stores no anchor, as 2026 is the current year.
  const steps: [Parameters<typeof report.choose>[0], shown: string, kept: string][] = [
    [(choice) => choice.choosePeriod('month'), 'month 2026-01-07', 'month  '],
    [(choice) => choice.step(-1), 'month 2025-12-01', 'month 2025-12-01 '],
    [(choice) => choice.step(1), 'month 2026-01-07', 'month  '],
    [(choice) => choice.open('day', '2026-01-03'), 'day 2026-01-03', 'day 2026-01-03 '],
    [(choice) => choice.choosePeriod('week'), 'week 2026-01-03', 'week 2026-01-03 '],
    [(choice) => choice.choosePeriod('year'), 'year 2026-01-03', 'year  '],
    [(choice) => choice.open('month', '2025-11-01'), 'month 2025-11-01', 'month 2025-11-01 '],
    [(choice) => choice.goToToday(), 'month 2026-01-07', 'month  '],
    [(choice) => choice.chooseBasis('unique'), 'month 2026-01-07', 'month  unique'],
  ];
  for (const [change, shown, kept] of steps) {
    report.choose(change);
    expect([report.shown(), stored()]).toEqual([shown, kept]);
  }
});

// Coming back to the current period empties the stored anchor. Had the 7th been stored, the later
// start would open a period that is over.
test.each<[ReportPeriod, Date, string]>([
  ['day', new Date(2026, 0, 10, 8), '2026-01-10'],
  ['week', new Date(2026, 0, 14, 8), '2026-01-14'],
  ['month', new Date(2026, 1, 2, 8), '2026-02-02'],
  ['year', new Date(2027, 0, 2, 8), '2027-01-02'],
])('after one step back and one forward, a later start shows the current %s', (period, on, day) => {
  const report = open();
  report.choose((choice) => choice.choosePeriod(period));
  report.choose((choice) => choice.step(-1));
  report.choose((choice) => choice.step(1));
  jest.setSystemTime(on);
  expect(open().shown()).toBe(`${period} ${day}`);
});

// Without `anchorFor`, the month cases would stand on 1 January, and choosing the day would open
// that instead of the 7th.
test.each<[string, ReportPeriod, (choice: ReportChoice) => void]>([
  ['a step back and one forward', 'week', (choice) => choice.step(1)],
  ['a step back and one forward', 'month', (choice) => choice.step(1)],
  ['a step back and one forward', 'year', (choice) => choice.step(1)],
  ['opening it from its year', 'month', (choice) => choice.open('month', '2026-01-01')],
])('after %s, the current %s leads to today', (_way, period, comeBack) => {
  const report = open();
  report.choose((choice) => choice.choosePeriod(period));
  report.choose((choice) => choice.step(-1));
  report.choose(comeBack);
  report.choose((choice) => choice.choosePeriod('day'));
  expect(report.shown()).toBe('day 2026-01-07');
});

test('left open over midnight, the next period chosen is that of the new day', () => {
  const report = open();
  // `choosePeriod` reads the clock itself, so it finds the new day even if the screen hasn't been
  // told of it.
  jest.setSystemTime(new Date(2026, 0, 8, 0, 30));
  report.choose((choice) => choice.choosePeriod('week'));
  expect([report.shown(), stored()]).toEqual(['week 2026-01-08', 'week  ']);
  report.choose((choice) => choice.choosePeriod('day'));
  expect(report.shown()).toBe('day 2026-01-08');

  // An earlier period stays where it is.
  report.choose((choice) => choice.step(-1));
  jest.setSystemTime(new Date(2026, 0, 9, 0, 30));
  report.choose((choice) => choice.choosePeriod('month'));
  report.choose((choice) => choice.choosePeriod('day'));
  expect(report.shown()).toBe('day 2026-01-07');
});

// A changed date is noted even when it isn't a day key, but only a valid one replaces the choice.
test('another date opens that day; none, or no date, leaves what is shown', () => {
  const report = open('2026-01-02');
  report.choose((choice) => choice.choosePeriod('week'));
  report.openWith('2026-01-04');
  expect(report.shown()).toBe('day 2026-01-04');
  report.choose((choice) => choice.step(-1));
  report.openWith(undefined);
  report.openWith('soon');
  expect(report.shown()).toBe('day 2026-01-03');
});

test('what stood on today shows the new day on return to the tab or the app', async () => {
  const report = open();
  report.choose((choice) => choice.choosePeriod('week'));
  await act(async () => report.leave());
  jest.setSystemTime(new Date(2026, 0, 12, 7));
  // While the screen is out of focus the choice stays put; it moves on when the focus returns.
  expect(report.shown()).toBe('week 2026-01-07');
  await act(async () => navigationRef.goBack());
  expect(report.shown()).toBe('week 2026-01-12');

  jest.setSystemTime(new Date(2026, 0, 13, 7));
  await act(async () => setAppState('active'));
  expect(report.shown()).toBe('week 2026-01-13');

  // The app may also stay in front over midnight.
  jest.setSystemTime(new Date(2026, 0, 14, 0, 1));
  act(() => jest.advanceTimersByTime(60_000));
  expect(report.shown()).toBe('week 2026-01-14');

  // One step back from the 14th is the 7th, whose week ended on the 11th. It was already over when
  // chosen, so it doesn't follow today.
  report.choose((choice) => choice.step(-1));
  jest.setSystemTime(new Date(2026, 0, 20, 7));
  await act(async () => setAppState('active'));
  expect(report.shown()).toBe('week 2026-01-07');
});
