import { act, renderHook, waitFor } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { msUntilLocalMidnight } from '../../../core/dates';
import { saveQuerySnapshot } from '../../../core/requests/querySnapshots';
import { clearUser, setCredentials } from '../../../core/session/authSlice';
import { queuedAnswersSaved } from '../../../api/savedAnswers';
import { sumOf } from './levelFigures';
import { openLevel, type BrowsePath } from './openLevel';
import { useFigures } from './useFigures';
import { useRefreshes } from './useRefreshes';

const subject = [{ mainTopic: 'History', topics: [{ topicTitle: 'Ancient' }] }];
const ASHA = 'GET /profile/analytics/a';
const ROHAN = 'GET /profile/analytics/b';

/** Figures with a hundred answers, of which `correct` are right. */
const answer = (correct: number) => {
  const row = { attempted: 100, correct };
  return {
    success: true,
    analytics: {
      hierarchicalData: [{ ...row, subject: 'History' }],
      hierarchicalTopics: [{ ...row, topicName: 'Ancient' }],
    },
  };
};

let opened: ReturnType<typeof openStore>;

beforeEach(() => {
  // In the morning, because figures are refetched at midnight.
  jest.useFakeTimers({ advanceTimers: true, now: new Date(2026, 11, 25, 10) });
  opened = openStore({ [ASHA]: { body: answer(60) }, [ROHAN]: { body: answer(30) } });
});
afterEach(async () => {
  jest.useRealTimers();
  await act(opened.close);
});

const signIn = (id: string) =>
  act(async () => void opened.store.dispatch(setCredentials({ user: { _id: id }, token: id })));
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const goBack = () => act(() => navigationRef.goBack());

async function openScreen(path: BrowsePath = {}, ticked = new Set<string>()) {
  await signIn('a');
  const { wrapper, leave } = inScreen(opened);
  const { result, rerender } = renderHook(
    (at: BrowsePath) => {
      const open = openLevel('subject', { subject, exam: [] }, at);
      const refresh = useRefreshes();
      return { refresh, ...useFigures(open, refresh, ticked) };
    },
    { wrapper, initialProps: path },
  );
  return {
    go: rerender,
    leave: () => act(leave),
    refresh: () => act(() => result.current.refresh.refresh()),
    /** Null where nothing is known. */
    accuracy: () => result.current.figures && sumOf(result.current.figures)?.accuracy,
    failure: () => result.current.failure,
    needRoom: () => result.current.needRoom,
  };
}

/** Holds back answers until the test releases them, in the order of their requests. */
function holdAnswers(line: string) {
  const waiting: (() => void)[] = [];
  let correct = 0;
  opened.service.answers[line] = () => {
    const body = answer((correct += 10));
    return new Promise((resolve) => waiting.push(() => resolve({ body })));
  };
  return { waiting, next: () => act(async () => waiting.shift()!()) };
}

test('each level is fetched once; going up and down shows it from memory', async () => {
  const screen = await openScreen();
  await waitFor(() => expect(screen.accuracy()).toBe(60));
  screen.go({ main: 'History' });
  expect(screen.accuracy()).toBeNull();
  await waitFor(() => expect(screen.accuracy()).toBe(60));
  opened.service.answers[ASHA] = 'unreachable';
  // By now, the request cache has dropped both levels.
  await pass(120_000);
  screen.go({});
  expect(screen.accuracy()).toBe(60);
  expect(opened.service.count(ASHA)).toBe(2);
});

test("the next user sees none of the last one's figures, not even from a request in flight", async () => {
  const screen = await openScreen();
  await waitFor(() => expect(screen.accuracy()).toBe(60));
  const held = holdAnswers(ASHA);
  screen.refresh();
  await waitFor(() => expect(held.waiting).toHaveLength(1));
  // The second refresh waits for the first.
  screen.refresh();
  const asked = opened.service.count(ASHA);

  await act(async () => void opened.store.dispatch(clearUser()));
  expect(screen.accuracy()).toBeNull();
  const other = holdAnswers(ROHAN);
  await signIn('b');
  await held.next();
  expect(screen.accuracy()).toBeNull();
  await waitFor(() => expect(other.waiting).toHaveLength(1));
  await other.next();
  await waitFor(() => expect(screen.accuracy()).toBe(10));
  expect(opened.service.count(ASHA)).toBe(asked);
});

test('the last run’s figures stay until new ones have come', async () => {
  await signIn('a');
  const asked = { userId: 'a', include: 'hierarchical', level: 'topics', parentId: 'History' };
  saveQuerySnapshot('getDetailedAnalytics', asked, answer(80));
  opened.service.answers[ASHA] = 'unreachable';
  const screen = await openScreen({ main: 'History' });
  await waitFor(() => expect(screen.failure()).toBeTruthy());
  expect(screen.accuracy()).toBe(80);
  expect(screen.needRoom()).toBe(false);
  // A level without a snapshot has no figures.
  screen.go({});
  expect(screen.accuracy()).toBeNull();
  expect(screen.needRoom()).toBe(true);

  opened.service.answers[ASHA] = { body: answer(90) };
  await pass(31_000);
  await waitFor(() => expect(screen.accuracy()).toBe(90));
  expect(screen.failure()).toBeNull();
  // These figures came after the cards: the room reserved for them stays.
  expect(screen.needRoom()).toBe(true);
});

test('no room is kept for figures that a new user doesn’t have, nor added with the first ones', async () => {
  opened.service.answers[ASHA] = { body: { success: true, analytics: { hierarchicalData: [] } } };
  const screen = await openScreen();
  expect(screen.needRoom()).toBe(true);
  await waitFor(() => expect(screen.needRoom()).toBe(false));
  screen.go({ main: 'History' });
  expect(screen.needRoom()).toBe(false);
  screen.go({});
  opened.service.answers[ASHA] = { body: answer(60) };
  screen.refresh();
  await waitFor(() => expect(screen.accuracy()).toBe(60));
  expect(screen.needRoom()).toBe(false);
});

test.each([
  ['answers to others', answer(60).analytics.hierarchicalData, []],
  ['nothing but ticks', [], ['a tick']],
])(
  'with %s, the cards of a new chapter keep their room: they would jump',
  async (_, hierarchicalData, ticks) => {
    const body = { success: true, analytics: { hierarchicalData, hierarchicalTopics: [] } };
    opened.service.answers[ASHA] = { body };
    const screen = await openScreen({ main: 'History' }, new Set(ticks));
    await waitFor(() => expect(screen.accuracy()).toBeUndefined());
    await pass(100);
    expect(screen.needRoom()).toBe(true);
  },
);

test('a failed refresh keeps the figures, reports the failure, and is retried', async () => {
  const screen = await openScreen();
  await waitFor(() => expect(screen.accuracy()).toBe(60));
  opened.service.answers[ASHA] = 'unreachable';
  screen.refresh();
  await waitFor(() => expect(screen.failure()).toBeTruthy());
  expect(screen.accuracy()).toBe(60);

  opened.service.answers[ASHA] = { body: answer(90) };
  await pass(31_000);
  await waitFor(() => expect(screen.accuracy()).toBe(90));
});

test('nothing is fetched under another screen; the return fetches once if answers were saved or a minute has passed', async () => {
  const screen = await openScreen();
  const count = () => opened.service.count(ASHA);
  await waitFor(() => expect(count()).toBe(1));

  await screen.leave();
  await pass(1_000);
  await goBack();
  await pass(1_000);
  expect(count()).toBe(1);

  await screen.leave();
  for (let batch = 0; batch < 3; batch++) {
    act(() => void opened.store.dispatch(queuedAnswersSaved()));
    await pass(1_000);
  }
  expect(count()).toBe(1);
  await goBack();
  await waitFor(() => expect(count()).toBe(2));

  await screen.leave();
  await pass(61_000);
  expect(count()).toBe(2);
  await goBack();
  await waitFor(() => expect(count()).toBe(3));
  await pass(1_000);
  expect(count()).toBe(3);

  // "Last test · today" must not stay over midnight.
  await pass(msUntilLocalMidnight() + 31_000);
  expect(count()).toBe(4);
});

test('an answer that left before the last refresh is followed by a newer one', async () => {
  const held = holdAnswers(ASHA);
  const screen = await openScreen();
  await waitFor(() => expect(held.waiting).toHaveLength(1));
  act(() => void opened.store.dispatch(queuedAnswersSaved()));
  await pass(100);
  await held.next();
  await waitFor(() => expect(held.waiting).toHaveLength(1));
  expect(screen.accuracy()).toBe(10);
  await held.next();
  await waitFor(() => expect(screen.accuracy()).toBe(20));
});
