/*
 * Checks the list of past windows against a simulated service: failures, answers that arrive late,
 * numbering, and the mark for tests. The list is rendered with a plain header that prints the
 * number it is given, which makes today's number visible without the rest of the section.
 * Switching the subject is done by rendering again with another filter, as the parent would do.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { inScreen } from '../../../jest/inScreen';
import { openStore } from '../../../jest/openStore';
import { noteDailyTest } from '../../api/dailyWindows';
import { PastWindows } from './PastWindows';

const PERIODS = 'GET /quiz/daily/periods';
/**
 * An empty name stands for all subjects.
 */
const ALL = { collectionName: '', label: '' };
const HISTORY = { collectionName: 'history', label: 'History' };

const start = jest.fn();
/**
 * Window 8 is the current one, so the item with index 7 in the answers is the latest past window.
 */
const list = (filter: typeof ALL) => (
  <PastWindows
    arrivals={0}
    header={(number) => <Text>Today&apos;s: {number ?? 'not known'}</Text>}
    filter={filter}
    sets={{ start, isRunning: () => false }}
    periodIndex={8}
    onRefresh={() => {}}
  />
);
/**
 * A complete history of a single window: there are no further pages, and the total is 1.
 */
const pageOf = (quizTitle: string) => ({
  body: { data: { items: [{ periodIndex: 7, quizTitle }], hasMore: false, totalQuiz: 1 } },
});

let phone: ReturnType<typeof openStore>;
afterEach(async () => {
  await phone.close();
});

test('a lost connection is no empty history; a retry brings it', async () => {
  phone = openStore({ [PERIODS]: { status: 400, body: { message: 'The quiz is resting.' } } });
  render(list(ALL), inScreen(phone));
  await screen.findByText('The quiz is resting.');
  // A failed request must not be reported as a count of past tests.
  expect(screen.queryByText(/past test/)).toBeNull();
  expect(screen.getByText("Today's: not known")).toBeTruthy();

  phone.service.answers[PERIODS] = pageOf('Daily Quiz');
  fireEvent.press(screen.getByText('Try again'));
  await screen.findByText(/1 past test$/);
  // One past window makes it #1 and today's #2.
  expect(screen.getByText("Today's: 2")).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Test: Daily Quiz #1' }));
  // The index goes to start, not the displayed number 1.
  expect(start).toHaveBeenCalledWith('test', 7);
});

test('a late page of all subjects stays out of the list of one', async () => {
  // The promise's executor runs at once, so this placeholder is replaced before any request is
  // made.
  let answerAll = (): void => undefined;
  const isReleased = new Promise<void>((resolve) => (answerAll = resolve));
  phone = openStore({
    async [PERIODS]({ url }) {
      // Only the subject's page answers immediately; the page of all subjects waits to be
      // released.
      if (url.includes('filterCollectionName=history')) return pageOf('Of history');
      await isReleased;
      return pageOf('Of all');
    },
  });
  render(list(ALL), inScreen(phone));
  await screen.findByText('Loading history…');
  screen.rerender(list(HISTORY));
  await screen.findByText('Of history');
  await act(async () => {
    answerAll();
    // Gives the late page time to arrive and render, as otherwise the check below would pass too
    // early.
    await new Promise((resolve) => setTimeout(resolve, 50));
  });
  screen.getByText('Of history');
  expect(screen.queryByText('Of all #1')).toBeNull();
});

test('a window has the same number everywhere, or none', async () => {
  // 03:30 UTC is 09:00 in India, the time expected in the button's label below.
  const items = [{ periodIndex: 7, periodStart: Date.parse('2026-12-23T03:30Z') }];
  const answer = (page: object) => ({ body: { data: { items, ...page } } });
  phone = openStore({
    [PERIODS]: ({ url }) =>
      url.includes('filterCollectionName') ? answer({ totalQuiz: 4 }) : answer({ totalQuiz: 142 }),
  });
  render(list(ALL), inScreen(phone));
  await screen.findByText('Daily Quiz #142');
  // The newest past window takes the total, 142, and today's is the next number.
  expect(screen.getByText("Today's: 143")).toBeTruthy();

  screen.rerender(list(HISTORY));
  await screen.findByText(/4 past tests$/);
  // A subject's total of 4 counts only its own windows, so numbering by it would give the same
  // window a second number.
  expect(screen.queryByText(/#|\d of \d/)).toBeNull();
  expect(screen.getByText("Today's: not known")).toBeTruthy();
  expect(screen.getByRole('button', { name: /^Test: Daily Quiz, .*23.*09:00/ })).toBeTruthy();

  // Further pages and no total: the numbers can't be derived, even for all subjects.
  phone.service.answers[PERIODS] = answer({ hasMore: true });
  // The detour through another subject makes the list ask for all subjects again.
  screen.rerender(list({ collectionName: 'polity', label: 'Polity' }));
  screen.rerender(list(ALL));
  await screen.findByText('Daily Quiz');
  expect(screen.queryByText(/#|past test/)).toBeNull();
  expect(screen.getByText("Today's: not known")).toBeTruthy();
});

test('a set that was taken as a test says so; each subject has its own set', async () => {
  phone = openStore({ [PERIODS]: pageOf('Daily Quiz') });
  render(list(ALL), inScreen(phone));
  await screen.findByText('Not started');
  // Noted for history only, so the list of all subjects stays as it was.
  act(() => noteDailyTest(7, HISTORY.collectionName));
  screen.getByText('Not started');
  screen.rerender(list(HISTORY));
  await screen.findByText('Taken as a test');
});
