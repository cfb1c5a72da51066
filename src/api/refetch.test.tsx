/*
 * Checks when cached answers are asked for again. `isStale` is first tried alone on fixed times,
 * then `refetchStale` on a made-up query that goes through leaving, returning, saving and
 * midnight. The remaining tests use real endpoint hooks against a fake service and count its
 * requests. Each long test is one story on a faked clock: the times add up from step to step, so a
 * changed wait shifts what the later counts mean.
 */
import { act, renderHook, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { fakeAppState } from '../../jest/appState';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { serviceDay } from '../core/dates';
import { navigationRef } from '../core/navigation/navigationRef';
import { answersArrived } from '../core/requests/keptAnswers';
import { useGetAppUsageHistoryQuery } from './appUsageApi';
import { useGetCategoriesQuery } from './authApi';
import { useGetEbookLibraryQuery } from './ebookLibraryApi';
import { AFTER_ANSWERS, DAILY, isStale, ON_RETURN, refetchStale } from './refetch';
import { useGetMemoryStatsQuery, useGetStrongTopicsQuery } from './reviewApi';
import { useGetRevisionScheduleQuery } from './revisionScheduleApi';
import { queuedAnswersSaved } from './savedAnswers';

const MINUTE = 60_000;
/**
 * The service's day changes at 05:30 Indian time, which is midnight UTC. At 00:01 on the 25th in
 * India it is still 18:31 on the 24th there, so figures asked for at 23:59 remain of the same day.
 */
const SERVICE_DAY = { ...AFTER_ANSWERS, dayOf: serviceDay };

let setAppState: ReturnType<typeof fakeAppState>;
let opened: ReturnType<typeof openStore>;

beforeEach(() => {
  setAppState = fakeAppState();
  opened = openStore({});
});
// Tests that fake the clock leave it so; it is put back here, also when one of them fails.
afterEach(async () => {
  jest.useRealTimers();
  await act(opened.close);
});

/** A time on 24 December or another day of that month, on phones set to Indian time. */
const at = (time: string, day = 24) => Date.parse(`2026-12-${day}T${time}:00+05:30`);

test.each([
  // The last two values: stale while its screen stays in front; stale on a return to it.
  ['four minutes old', ON_RETURN, at('12:04'), { askedAt: at('12:00') }, false, false],
  ['five minutes old', ON_RETURN, at('12:05'), { askedAt: at('12:00') }, false, true],
  ['hours old, but of today', DAILY, at('23:59'), { askedAt: at('00:00') }, false, false],
  ['of yesterday', DAILY, at('00:01', 25), { askedAt: at('23:59') }, true, true],
  ['of yesterday here only', SERVICE_DAY, at('00:01', 25), { askedAt: at('23:59') }, false, false],
  ['of yesterday there', SERVICE_DAY, at('05:31'), { askedAt: at('05:29') }, true, true],
  ['failed', ON_RETURN, at('12:01'), { askedAt: at('12:00'), hasFailed: true }, false, true],
  [
    'older than the last answers',
    AFTER_ANSWERS,
    at('12:02'),
    { askedAt: at('12:00'), savedAt: at('12:01') },
    true,
    true,
  ],
  [
    'younger than the last answers',
    AFTER_ANSWERS,
    at('12:02'),
    { askedAt: at('12:01'), savedAt: at('12:00') },
    false,
    false,
  ],
  ['older than the clock’s change', ON_RETURN, at('11:01'), { askedAt: at('12:00') }, true, true],
  [
    'younger than a change after the last answers',
    AFTER_ANSWERS,
    at('11:02'),
    { askedAt: at('11:01'), savedAt: at('12:00') },
    false,
    false,
  ],
])('an answer: %s', (_, rule, now, held, inFront, onReturn) => {
  // The same answer is judged twice, since age and failure may count only on a return. In the last
  // case, 11:01 is before the save at 12:00, but that save lies ahead of the present 11:02 and is
  // ignored.
  expect(isStale(held, rule, now, false)).toBe(inFront);
  expect(isStale(held, rule, now, true)).toBe(onReturn);
});

test('figures are refetched when they may have changed, once for each reason', async () => {
  jest.useFakeTimers({ advanceTimers: true, now: new Date(2026, 11, 24, 12) });
  const { wrapper, leave } = inScreen(opened);
  let asked = 0;
  /** Each answer takes a second. */
  function useFigures(firstAsked: number) {
    // Stands in for a query: `refetchStale` reads just these fields. `isFetching` must go back to
    // false after the second, because that change makes the hook look again for answers saved in
    // the meantime.
    const [query, setQuery] = useState({ isFetching: false, startedTimeStamp: firstAsked });
    function refetch() {
      asked++;
      setQuery({ isFetching: true, startedTimeStamp: Date.now() });
      setTimeout(() => setQuery((asking) => ({ ...asking, isFetching: false })), 1000);
    }
    return { ...query, refetch };
  }
  const useFreshFigures = refetchStale(useFigures, AFTER_ANSWERS);
  const open = (firstAsked: number) =>
    renderHook(useFreshFigures, { wrapper, initialProps: firstAsked });
  const pass = (minutes: number) => act(() => jest.advanceTimersByTimeAsync(minutes * MINUTE));
  const returnToApp = () => act(async () => setAppState('active'));
  const returnToTab = () => act(async () => navigationRef.goBack());
  const save = () => act(async () => void opened.store.dispatch(queuedAnswersSaved()));
  // Gives the number of refetches since the last call and sets it back to zero. Each call also
  // moves the clock on by two times six seconds, enough for a frame, an answer of one second and a
  // refetch that follows it.
  const newlyAsked = async () => {
    // A refetch that follows an answer starts right after the next frame.
    await pass(0.1);
    await pass(0.1);
    const count = asked;
    asked = 0;
    return count;
  };

  // A part that is mounted late shows the same old figures as the rest of its screen.
  open(Date.now() - 10 * MINUTE);
  // The hook starts with the focus it finds, so mounting is no return and an age of ten minutes
  // doesn't count.
  expect(await newlyAsked()).toBe(0);
  screen.unmount();

  const first = open(Date.now());
  // The first return comes at four minutes, the second after five, as `newlyAsked` has added some
  // seconds of its own.
  await pass(4);
  await returnToApp();
  expect(await newlyAsked()).toBe(0);
  await pass(1);
  await returnToApp();
  expect(await newlyAsked()).toBe(1);

  // Out of focus, the hook may not ask, so both saves wait. On the return they cost a single
  // request, since just the time of the last save is compared. The figures are only seconds old by
  // then, so their age can't be the reason.
  await act(async () => leave());
  await save();
  await save();
  expect(await newlyAsked()).toBe(0);
  await returnToTab();
  expect(await newlyAsked()).toBe(1);
  await act(async () => leave());
  await returnToTab();
  expect(await newlyAsked()).toBe(0);
  await act(async () => leave());
  await pass(5);
  await returnToTab();
  expect(await newlyAsked()).toBe(1);

  // The figures requested after the first save may lack the second one.
  await save();
  // 60 ms let the first refetch start but not end. The second save is then later than
  // `startedTimeStamp`, and once the answer is there a second request follows.
  await pass(0.001);
  await save();
  expect(await newlyAsked()).toBe(2);

  // Another screen has requested the figures half a minute ago.
  first.unmount();
  // The last save is now over 40 seconds old, so figures asked for 30 seconds ago include it.
  // After the next save they don't, and that counts even on mounting, unlike age.
  await pass(0.5);
  open(Date.now() - 30_000);
  expect(await newlyAsked()).toBe(0);
  screen.unmount();
  await save();
  open(Date.now() - 30_000);
  expect(await newlyAsked()).toBe(1);

  // A new day begins, first with the screen in front, then while the app is in the background.
  await pass(12 * 60);
  expect(await newlyAsked()).toBe(1);
  // The figures date from just after midnight, so on this return their age counts. The next one
  // comes three minutes later, too soon for that: there it is the change of day.
  jest.setSystemTime(new Date(2026, 11, 25, 23, 58));
  await returnToApp();
  expect(await newlyAsked()).toBe(1);
  jest.setSystemTime(new Date(2026, 11, 26, 0, 1));
  await returnToApp();
  expect(await newlyAsked()).toBe(1);
});

test('each new screen refetches by default, and shows the cached answer meanwhile', async () => {
  const { service } = opened;
  const { wrapper } = inScreen(opened);
  let solved = 0;
  service.answers['GET /quiz/memory-stats'] = () => ({ body: { stats: { solved: ++solved } } });
  const open = (options?: { refetchOnMountOrArgChange: boolean }) =>
    renderHook(() => useGetMemoryStatsQuery(undefined, options), { wrapper }).result;

  const first = open();
  await waitFor(() => expect(first.current.data?.stats?.solved).toBe(1));
  // The second screen gets the first answer in its first render, while its own request is under
  // way. Without this, each opening would show an empty screen.
  const second = open();
  expect(second.current.data?.stats?.solved).toBe(1);
  expect(second.current.isFetching).toBe(true);
  await waitFor(() => expect(second.current.data?.stats?.solved).toBe(2));

  // An option given by the screen replaces the hook's usual one, so this third screen sends
  // nothing and the total stays at two.
  expect(open({ refetchOnMountOrArgChange: false }).current.isFetching).toBe(false);
  expect(service.sent).toHaveLength(2);
});

test('a syllabus of five minutes is refetched by a new screen, and on return to the app also behind other screens', async () => {
  const SYLLABUS = 'GET /auth/categories';
  const { service } = opened;
  service.answers[SYLLABUS] = { body: { subject: [], exam: [] } };
  const { wrapper, leave } = inScreen(opened);
  const start = at('12:00');
  jest.useFakeTimers({ advanceTimers: true, now: start });
  const open = () => renderHook(() => useGetCategoriesQuery('exam'), { wrapper }).result;
  // Minutes are counted from `start`, not from the step before. The clock is only set, which runs
  // no timers, and the answers are awaited before counting, so that a late one isn't missed.
  const askedAfter = async (minutes: number, action: () => unknown) => {
    const before = service.count(SYLLABUS);
    jest.setSystemTime(start + minutes * MINUTE);
    action();
    await act(() => answersArrived(opened.store));
    return service.count(SYLLABUS) - before;
  };
  const returnToApp = () => act(() => setAppState('active'));
  expect(await askedAfter(0, open)).toBe(1);
  expect(await askedAfter(4, open)).toBe(0);
  expect(await askedAfter(6, open)).toBe(1);
  await act(async () => leave());
  // The last request was at minute 6: at 10 it is four minutes old and kept, at 11 it is five and
  // asked for again, though another screen is in front.
  expect(await askedAfter(10, returnToApp)).toBe(0);
  expect(await askedAfter(11, returnToApp)).toBe(1);
  expect(await askedAfter(12, returnToApp)).toBe(0);
});

test.each<[string, string, () => unknown]>([
  ['chart of App Usage', 'GET /app-usage/history', () => useGetAppUsageHistoryQuery()],
  ['revision schedule', 'GET /revision-schedule/all', () => useGetRevisionScheduleQuery()],
  ['library', 'GET /ebooks', () => useGetEbookLibraryQuery()],
  ['list of strong chapters', 'GET /quiz/strong-topics', () => useGetStrongTopicsQuery()],
])(
  'a %s that stays open is refetched once on a return and on a new day',
  async (_, line, useIt) => {
    const { service } = opened;
    let lastUrl = '';
    service.answers[line] = ({ url }) => {
      lastUrl = url;
      return { body: { success: true, data: [] } };
    };
    jest.useFakeTimers({ advanceTimers: true, now: new Date(2026, 11, 24, 23, 50) });
    renderHook(useIt, { wrapper: inScreen(opened).wrapper });
    const pass = (minutes: number) => act(() => jest.advanceTimersByTimeAsync(minutes * MINUTE));
    // At 23:56 the answer is six minutes old, so the return refetches it. At 00:02 it is again
    // about six minutes old, but without a return just the new day counts.
    await pass(6);
    await act(async () => setAppState('active'));
    await pass(1);
    expect(service.count(line)).toBe(2);
    await pass(5);
    expect(service.count(line)).toBe(3);
    // The request after midnight must be made for the new day: a hook that held on to the day of
    // its first render would ask for the 24th again.
    expect(lastUrl).not.toContain('2026-12-24');
  },
);
