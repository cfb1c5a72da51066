/*
 * Runs BrowseChart together with the real usePerformers hook and store against a fake service.
 * Screen plays the parent that holds the tab and the hide switch, `page` answers ranking requests,
 * and holdAnswers lets a test decide in which order answers arrive. Most of the tests about
 * rankings check which rows survive when answers come late, fail or belong to an earlier request.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { FlatList } from 'react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../../../jest/openStore';
import { setCredentials, setSelectedExam } from '../../../core/session/authSlice';
import { BrowseChart, type BrowseChartProps, type ChartTab } from './BrowseChart';
import type { ChartRow } from './chartRows';
import { figuresOf } from './levelFigures';
import { openLevel } from './openLevel';
import { usePerformers } from './usePerformers';
import type { Refresh } from './useRefreshes';

const RANKING = 'GET /profile/analytics/a';
const FAILED = 'Server error occurred. Please try again later.';
/**
 * Two subjects, of which only Economy gets figures below, so History stands for an entry without
 * any attempt.
 */
const open = openLevel(
  'subject',
  { subject: [{ mainTopic: 'History' }, { mainTopic: 'Economy' }], exam: [] },
  {},
);
const figures = figuresOf(open, [
  { subject: 'Economy', accuracy: 60, attempted: 10, correct: 6, totalQuestions: 10 },
]);
/**
 * Tests ask for a refresh by passing a copy with a higher count.
 */
const NO_REFRESH: Refresh = { count: 0, at: 0, refresh: jest.fn() };
const calls = { onRetry: jest.fn(), onOpen: jest.fn(), onPractise: jest.fn() };

let opened: ReturnType<typeof openStore>;
beforeEach(() => {
  // A list draws its further rows by a timer.
  jest.useFakeTimers();
  // The service answers only for user a at first, so the sign-in has to use the same id as the
  // path in RANKING.
  opened = openStore({ [RANKING]: page });
  signIn('a');
});
afterEach(() => {
  // Real timers come back before the store is closed, and the act is returned so that Jest waits
  // for the closing.
  jest.useRealTimers();
  return act(opened.close);
});

const signIn = (_id: string) =>
  act(() => void opened.store.dispatch(setCredentials({ user: { _id }, token: _id })));

/** 25 rows, named after the request; the weakest were never attempted. */
function page({ url }: Request) {
  // The answer depends on nothing but the query, so a test can tell from a row's name which order
  // and offset were asked for.
  const asked = new URL(url).searchParams;
  const section = asked.get('section')!;
  const offset = Number(asked.get('offset'));
  // Offset 0 gives min(20, 25) = 20 rows and offset 20 gives min(20, 5) = 5, named for instance
  // "desc 21" to "desc 25".
  const rows = Array.from({ length: Math.min(20, 25 - offset) }, (_, index) => ({
    topic: `${asked.get('order')} ${offset + index + 1}`,
    subTopic: `sub ${offset + index + 1}`,
    totalAttempted: asked.get('order') === 'asc' ? 0 : 1,
  }));
  // Only the first page claims that more topics follow; the second ends the ranking. The rows
  // stand under the name of the section that was asked for.
  const allPerformers = { [section]: rows, hasMoreTopics: offset === 0, hasMoreSubtopics: false };
  return { body: { success: true, analytics: { allPerformers } } };
}

interface Shown extends Partial<BrowseChartProps> {
  refresh?: Refresh;
  isGrid?: boolean;
}

/**
 * Reads `opened` at each render, so it works with the store that beforeEach made for the current
 * test.
 */
const Chart = (props: Shown) => (
  <Provider store={opened.store}>
    <Screen {...props} />
  </Provider>
);

function Screen({ refresh = NO_REFRESH, isGrid = false, sort = 'default', ...props }: Shown) {
  // A tab given as a prop is also spread over the state further down, so it stays fixed. Tests
  // that switch tabs must leave the prop out.
  const [tab, setTab] = useState<ChartTab>(props.tab ?? 'level');
  const [hidesUnattempted, setHidesUnattempted] = useState(false);
  // The hook gets null where no ranking is on screen. It runs before the early return for the
  // grid, so it stays mounted while the chart is away.
  const performers = usePerformers(isGrid || tab === 'level' ? null : tab, sort, refresh);
  if (isGrid) return null;
  return (
    <BrowseChart
      open={open}
      items={open.items}
      figures={{ figures, failure: null }}
      sort={sort}
      tab={tab}
      onTab={setTab}
      performers={performers}
      hidesUnattempted={hidesUnattempted}
      onHideUnattempted={setHidesUnattempted}
      refreshControl={undefined}
      {...calls}
      {...props}
    />
  );
}

/**
 * The comma ends the name, so "desc 1" doesn't match "desc 10". It finds drawn rows only; for the
 * whole list use `names`.
 */
const row = (name: string) => screen.queryByRole('button', { name: new RegExp(`^${name},`) });
/** The names of all rows, drawn or not. */
const names = () =>
  (screen.UNSAFE_getByType(FlatList).props as { data: ChartRow[] }).data.map(({ name }) => name);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const openTab = (name: string) => fireEvent.press(screen.getByRole('tab', { name }));
const count = () => opened.service.count(RANKING);

/** Holds back the next answers until the test releases them one by one. */
function holdAnswers() {
  // The index counts requests since the hold began, not since the test began: answer(0) releases
  // the first one held. Tests wait for `count` before releasing, because an index without a
  // request has no function to call.
  const waiting: (() => void)[] = [];
  opened.service.answers[RANKING] = (request) =>
    new Promise((resolve) => waiting.push(() => resolve(page(request))));
  return (index: number) => act(async () => waiting[index]!());
}

test('the level shows its figures, nothing without them, and only attempted entries on request', () => {
  const chart = render(<Chart figures={{ figures: null, failure: null }} />);
  // Neither figures nor a failure means loading, which must not be mistaken for an empty level.
  expect(screen.getByLabelText('Loading')).toBeTruthy();
  expect(row('Economy')).toBeNull();
  expect(screen.queryByText('No data yet.')).toBeNull();

  chart.rerender(<Chart figures={{ figures: null, failure: FAILED }} />);
  expect(screen.getByText(FAILED)).toBeTruthy();
  expect(screen.queryByText('No data yet.')).toBeNull();
  press('Try again');
  expect(calls.onRetry).toHaveBeenCalled();

  // A later failure hides no figures.
  chart.rerender(<Chart figures={{ figures, failure: FAILED }} />);
  // 6 right of 10 answered gives 60% and leaves 4 wrong; the row's accessible name carries all of
  // it.
  press('Economy, Done, Accuracy 60%, 10 of 10 answered, 6 right, 4 wrong');
  expect(calls.onOpen).toHaveBeenCalledWith(open.items[1]);
  expect(row('History')).toBeTruthy();
  press('Hide unattempted');
  expect(row('History')).toBeNull();
  expect(row('Economy')).toBeTruthy();
  // Figures are known here, so a level without entries is truly empty and says so.
  chart.rerender(<Chart items={[]} />);
  expect(screen.getByText('No data yet.')).toBeTruthy();
});

test('a ranking grows by pages; one that failed can be asked for again', async () => {
  // The first page fails, so there are no rows and the message stands alone, without a claim that
  // there is no data.
  opened.service.answers[RANKING] = { status: 500 };
  render(<Chart />);
  openTab('All Topics');
  expect(await screen.findByText(FAILED)).toBeTruthy();
  expect(screen.queryByText('No data yet.')).toBeNull();

  opened.service.answers[RANKING] = page;
  press('Try again');
  await waitFor(() => expect(row('desc 1')).toBeTruthy());
  fireEvent.press(row('desc 1')!);
  expect(calls.onPractise).toHaveBeenCalledWith(expect.objectContaining({ title: 'desc 1' }));

  opened.service.answers[RANKING] = { status: 500 };
  const before = count();
  // The button is kept in a variable and pressed twice before any answer, yet only one request may
  // go out.
  const more = screen.getByRole('button', { name: 'Load more' });
  fireEvent.press(more);
  fireEvent.press(more);
  expect(await screen.findByText(FAILED)).toBeTruthy();
  expect(count()).toBe(before + 1);
  // A failed further page leaves the rows already loaded in place.
  expect(row('desc 1')).toBeTruthy();

  opened.service.answers[RANKING] = page;
  press('Try again');
  // Neither button is left once the second page is in. The 20 rows of the first page and the 5 of
  // the second must then follow each other without gap or repeat.
  await waitFor(() => expect(screen.queryByRole('button', { name: /Load more|Try/ })).toBeNull());
  expect(names()).toEqual(Array.from({ length: 25 }, (_, index) => `desc ${index + 1}`));
});

test('while there is more to load, hidden rows are no lack of data', async () => {
  // The sort 'low' asks for the order asc, whose rows all have 0 attempts, so hiding the
  // unattempted empties the list. With a second page outstanding that proves nothing; after it,
  // the text may appear.
  render(<Chart tab="topics" sort="low" />);
  await waitFor(() => expect(row('asc 1')).toBeTruthy());
  press('Hide unattempted');
  expect(row('asc 1')).toBeNull();
  expect(screen.queryByText('No data yet.')).toBeNull();
  press('Load more');
  expect(await screen.findByText('No data yet.')).toBeTruthy();
});

test('after a look at the cards, the ranking is there before it is asked for again', async () => {
  const chart = render(<Chart tab="topics" />);
  await waitFor(() => expect(row('desc 1')).toBeTruthy());
  chart.rerender(<Chart tab="topics" isGrid />);
  // The hold starts while the grid is shown, so the 20 rows seen right after the return can only
  // be the earlier ones.
  const answer = holdAnswers();
  chart.rerender(<Chart tab="topics" />);
  expect(names()).toHaveLength(20);
  await waitFor(() => expect(count()).toBe(2));
  await answer(0);
  // The repeated first page replaces the old rows; appending it would give 40.
  expect(names()).toHaveLength(20);
});

test('an answer that a refresh or another sort has superseded changes nothing', async () => {
  const chart = render(<Chart tab="topics" />);
  await waitFor(() => expect(row('desc 1')).toBeTruthy());
  // Held requests in order: 0 is the further page, 1 the refresh, 2 another further page, 3 the
  // first page of the other sort.
  const answer = holdAnswers();
  press('Load more');
  await waitFor(() => expect(count()).toBe(2));
  chart.rerender(<Chart tab="topics" refresh={{ ...NO_REFRESH, count: 1 }} />);
  await waitFor(() => expect(count()).toBe(3));
  expect(names()).toHaveLength(20);
  // The refresh is answered before the older further page. If that late page were still appended,
  // the list would grow from 20 to 25 rows.
  await answer(1);
  await waitFor(() => expect(screen.getByRole('button', { name: 'Load more' })).toBeTruthy());
  await answer(0);
  expect(names()).toHaveLength(20);

  press('Load more');
  await waitFor(() => expect(count()).toBe(4));
  // The refresh count stays at 1, so the sort is the only change. Rows of the old order must
  // vanish at once, before the new ones are there.
  chart.rerender(<Chart tab="topics" sort="low" refresh={{ ...NO_REFRESH, count: 1 }} />);
  expect(names()).toEqual([]);
  await waitFor(() => expect(count()).toBe(5));
  // Again the newer request is answered first, and the late "desc" page must neither join the
  // "asc" rows nor take away the button for more.
  await answer(3);
  await answer(2);
  await waitFor(() => expect(names()[0]).toBe('asc 1'));
  expect(names()).toHaveLength(20);
  expect(screen.getByRole('button', { name: 'Load more' })).toBeTruthy();
});

test('a refresh asks again although the same request is in flight, which may lack the last answers', async () => {
  const answer = holdAnswers();
  const chart = render(<Chart tab="topics" />);
  await waitFor(() => expect(count()).toBe(1));
  chart.rerender(<Chart tab="topics" refresh={{ ...NO_REFRESH, count: 1 }} />);
  // The second request is seen once the first is answered. That first answer is not shown, since
  // it was asked for before the refresh; only the second fills the list.
  await answer(0);
  await waitFor(() => expect(count()).toBe(2));
  expect(names()).toEqual([]);
  await answer(1);
  await waitFor(() => expect(names()).toHaveLength(20));
});

test('an exam chosen on another phone has a ranking of its own', async () => {
  const exam = { country: 'India', exam: 'Other', language: 'Hindi', dataName: 'other' };
  render(<Chart tab="topics" />);
  await waitFor(() => expect(row('desc 1')).toBeTruthy());
  const answer = holdAnswers();
  // The user stays the same, so the rows have to be dropped because of the exam alone, without
  // waiting for the new answer.
  act(() => void opened.store.dispatch(setSelectedExam(exam)));
  expect(names()).toEqual([]);
  await waitFor(() => expect(count()).toBe(2));
  await answer(0);
  await waitFor(() => expect(names()).toHaveLength(20));
});

test('the next user sees nothing of the last one’s ranking', async () => {
  render(<Chart tab="topics" />);
  await waitFor(() => expect(row('desc 1')).toBeTruthy());
  const answer = holdAnswers();
  press('Load more');
  await waitFor(() => expect(count()).toBe(2));

  // User b has a path of their own, and an answer without allPerformers counts as an empty
  // ranking.
  opened.service.answers['GET /profile/analytics/b'] = { body: { success: true, analytics: {} } };
  signIn('b');
  expect(row('desc 1')).toBeNull();
  // The further page of user a arrives after the change of user and must not bring back any rows.
  await answer(0);
  expect(await screen.findByText('No data yet.')).toBeTruthy();
  expect(row('desc 1')).toBeNull();
});
