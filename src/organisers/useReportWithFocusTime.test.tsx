/*
 * Follows the focus time in two daily reports, for 10 and 11 March, while one timer runs from
 * 22:00 past midnight. The fake service always gives the same log, so what grows is counted on the
 * phone.
 */
import { act, renderHook } from '@testing-library/react-native';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { useGetFocusLogsQuery } from '../api/focusApi';
import type { StudyReportData } from '../api/shapes/study';
import { useReportWithFocusTime } from './useReportWithFocusTime';

const none = { summary: { focus: { seconds: 0 } } } as StudyReportData;
const evening = new Date(2026, 2, 10, 22);

test('a report has the running time by the minute, each day its own, and none while it is not known', async () => {
  jest.useFakeTimers({ now: evening });
  const log = { date: '2026-03-10', seconds: 600, sessions: 1, activeSince: evening.toISOString() };
  const phone = openStore({ 'GET /focus': { body: { logs: [log] } } });
  const { wrapper } = inScreen(phone);
  let drawn = 0;
  const view = renderHook(
    ({ isAsked = true }: { isAsked?: boolean }) => {
      // The hook under test only looks into the store, so this query has to load the logs.
      useGetFocusLogsQuery(undefined, { skip: !isAsked });
      drawn += 1;
      return ['10', '11'].map(
        (day) => useReportWithFocusTime(none, 'day', `2026-03-${day}`).summary?.focus?.seconds,
      );
    },
    { wrapper, initialProps: { isAsked: false } },
  );
  const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
  await pass(1);
  expect(view.result.current).toEqual([undefined, undefined]);

  view.rerender({ isAsked: true });
  await pass(90);
  // After 91 s the day has 691 s, shown in whole minutes as 660.
  expect(view.result.current).toEqual([660, 0]);
  drawn = 0;
  await pass(10 * 60);
  expect(view.result.current).toEqual([1260, 0]);
  // From 660 to 1260 are ten steps of a minute, so there may be ten renders at most, not one per
  // second.
  expect(drawn).toBeLessThanOrEqual(10);

  // The service's answer is still the one from before midnight.
  await pass(2 * 3600);
  // It is 0:11:31. The old day stops at the two hours before midnight, and the new one has 691 s,
  // shown as 660.
  expect(view.result.current).toEqual([600 + 2 * 3600, 660]);
  view.unmount();
  await pass(1);
  jest.useRealTimers();
  await phone.close();
});
