/*
 * Checks which report `useShownReport` hands out while another is loading, after a failure and on
 * a second opening. The faked service echoes the requested date in its answer, so `shown` can set
 * the period that a report is labelled with against the request that brought it.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../../jest/inScreen';
import { openStore } from '../../../../../jest/openStore';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { useShownReport } from './useShownReport';

const REPORT = 'GET /report';
/**
 * `attempted` carries the date here instead of a count, purely to mark the answer.
 */
const answerFor = (date: string | null) => ({ body: { data: { summary: { attempted: date } } } });

let opened: ReturnType<typeof openStore>;
/** Each function lets one delayed answer through. */
let release: (() => void)[];

beforeEach(() => {
  release = [];
  opened = openStore({});
  opened.service.answers[REPORT] = ({ url }) => answerFor(new URL(url).searchParams.get('date'));
});

afterEach(() => act(opened.close));

function open(period: ReportPeriod, anchor: string, isWeekKept = false) {
  // `goTo` changes this same object and renders again, so the hook sees a new period without being
  // mounted anew.
  const asked = { period, anchor, isWeekKept };
  const { result, rerender, unmount } = renderHook(() => useShownReport(asked), {
    wrapper: inScreen(opened).wrapper,
  });
  return {
    result,
    unmount,
    goTo(next: ReportPeriod, day: string) {
      Object.assign(asked, { period: next, anchor: day });
      rerender({});
    },
    /** The period of the shown report, and the date of the request that brought it. */
    shown() {
      const { shown } = result.current;
      return shown && [shown.period, shown.anchor, shown.report.summary?.attempted].join(' ');
    },
  };
}

/**
 * Wraps the answer in force at the time of the call, which must be a function. Requests made from
 * then on wait until the test calls their entry in `release`.
 */
const holdBack = () => {
  const answer = opened.service.answers[REPORT] as (request: Request) => object;
  opened.service.answers[REPORT] = async (request) => {
    await new Promise<void>((resolve) => release.push(resolve));
    return answer(request);
  };
};

test('while the next report is on its way, the last one stays under its own period', async () => {
  const report = open('month', '2026-01-07');
  expect(report.shown()).toBeNull();
  await waitFor(() => expect(report.shown()).toBe('month 2026-01-07 2026-01-07'));
  holdBack();
  report.goTo('day', '2026-01-03');
  expect(report.shown()).toBe('month 2026-01-07 2026-01-07');
  expect(report.result.current).toMatchObject({ isOutdated: true, isFetching: true });
  // The request has to reach the service first; until then `release` is empty.
  await waitFor(() => expect(release).toHaveLength(1));
  release[0]!();
  await waitFor(() => expect(report.shown()).toBe('day 2026-01-03 2026-01-03'));
  expect(report.result.current.isOutdated).toBe(false);
});

test('after a failure only a report of the chosen period stays', async () => {
  const report = open('week', '2026-01-07');
  await waitFor(() => expect(report.shown()).not.toBeNull());
  opened.service.answers[REPORT] = { status: 500 };
  await act(async () => void (await report.result.current.refetch()));
  expect(report.result.current.hasFailed).toBe(true);
  expect(report.shown()).toBe('week 2026-01-07 2026-01-07');

  // The failed request is for another week, so the earlier week's report must not stand in for it.
  report.goTo('week', '2025-12-31');
  await waitFor(() => expect(report.result.current.hasFailed).toBe(true));
  expect(report.shown()).toBeNull();

  opened.service.answers[REPORT] = answerFor('late');
  await act(async () => void (await report.result.current.refetch()));
  expect(report.result.current.hasFailed).toBe(false);
  expect(report.shown()).toBe('week 2025-12-31 late');
});

// The first opening makes one request and the second adds another, except for a week that is kept.
// The flag makes no difference to a day.
test.each<[ReportPeriod, boolean, number]>([
  ['day', true, 2],
  ['week', false, 2],
  // The weekly goal has just loaded this report.
  ['week', true, 1],
])('the %s is asked for again when opened, kept by others: %s', async (period, isKept, count) => {
  const first = open(period, '2026-01-07');
  await waitFor(() => expect(first.shown()).not.toBeNull());
  first.unmount();
  const second = open(period, '2026-01-07', isKept);
  // Checked without waiting: the report from the first opening is there at once, even where a new
  // request follows.
  expect(second.shown()).not.toBeNull();
  await waitFor(() => expect(second.result.current.isFetching).toBe(false));
  expect(opened.service.count(REPORT)).toBe(count);
});
