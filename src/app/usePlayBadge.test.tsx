/*
 * Checks when the dot on the Play tab shows and how often its status is requested. A fake service
 * gives the number of the current daily quiz, and fake timers run the hook's two-minute poll. The
 * hook is rendered through a wrapper that counts renders.
 */
import { act, renderHook } from '@testing-library/react-native';
import { inScreen } from '../../jest/inScreen';
import { openStore } from '../../jest/openStore';
import { dailyQuizApi } from '../api/dailyQuizApi';
import { setUser } from '../core/session/authSlice';
import { usePlayBadge } from './usePlayBadge';

const STATUS = 'GET /quiz/daily/status';

let app: ReturnType<typeof openStore>;
const pass = (ms = 50) => act(() => jest.advanceTimersByTimeAsync(ms));

beforeEach(() => {
  jest.useFakeTimers();
  app = openStore({ [STATUS]: { body: { data: { periodIndex: 7 } } } });
});
afterEach(async () => {
  jest.useRealTimers();
  await app.close();
});

test('a sign-in refetches the status, and only a new daily quiz re-renders the tab bar', async () => {
  let drawn = 0;
  const useCounted = () => {
    drawn += 1;
    return usePlayBadge();
  };
  const { result } = renderHook(useCounted, inScreen(app));
  // The Play tab has fetched the status for the guest.
  await act(() => app.store.dispatch(dailyQuizApi.endpoints.getDailyQuizStatus.initiate()));
  expect(result.current.isShown).toBe(false);
  act(() => void app.store.dispatch(setUser({ _id: 'me' })));
  await pass();
  expect(app.service.count(STATUS)).toBe(2);
  expect(result.current.isShown).toBe(true);

  act(() => result.current.markSeen());
  expect(result.current.isShown).toBe(false);
  const before = drawn;
  // Just over one poll of 120 s. The third request again brings 7, and since the hook selects only
  // that number, nothing renders. Later 8 exceeds the seen 7, so the dot returns.
  await pass(121_000);
  expect(app.service.count(STATUS)).toBe(3);
  expect(drawn).toBe(before);

  app.service.answers[STATUS] = { body: { data: { periodIndex: 8 } } };
  await pass(121_000);
  expect(result.current.isShown).toBe(true);
});
