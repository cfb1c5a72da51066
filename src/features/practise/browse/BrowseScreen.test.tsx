import { CommonActions } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import type { BrowseParams } from '../../../core/navigation/navigationRef';
import { navigationRef } from '../../../core/navigation/navigationRef';
import { kv } from '../../../core/kv';
import { clearUser, setCredentials } from '../../../core/session/authSlice';
import { BrowseScreen } from './BrowseScreen';

const TREE = 'GET /auth/categories';
const TICKS = 'GET /study-progress';
const FIGURES = 'GET /profile/analytics/a';

const subTopics = ['Indus', 'Vedas'].map((subTopicTitle) => ({ subTopicTitle, subTopicId: 'x' }));
const categories = {
  subject: [
    { mainTopic: 'History', topics: [{ topicTitle: 'Ancient', subTopics }, { topicTitle: 'Art' }] },
    { mainTopic: 'Economy', topics: [{ topicTitle: 'Budget' }] },
  ],
  exam: [{ mainTopic: 'Mains', topics: [{ topicTitle: 'Paper I' }] }],
};

let opened: ReturnType<typeof openStore>;

beforeEach(() => {
  jest.useFakeTimers({ advanceTimers: true });
  opened = openStore({
    [TREE]: { body: { categories } },
    [TICKS]: {
      body: { data: [{ level: 'subject', mainTopic: 'History', topic: null, subTopic: null }] },
    },
    'GET /pins': { body: { data: [] } },
    [FIGURES]: {
      body: {
        analytics: {
          hierarchicalData: [{ subject: 'History', attempted: 10, correct: 4, unattempted: 1234 }],
          hierarchicalTopics: [{ topicName: 'Ancient', attempted: 10, correct: 7 }],
        },
      },
    },
  });
});
afterEach(async () => {
  jest.useRealTimers();
  await act(opened.close);
});

const signIn = (id = 'a') =>
  act(
    async () => void opened.store.dispatch(setCredentials({ user: { _id: id }, token: 'token' })),
  );

const setParams = (params: BrowseParams) =>
  act(async () => navigationRef.dispatch(CommonActions.setParams(params as object)));
const paramsNow = () => navigationRef.getCurrentRoute()?.params as BrowseParams;

async function openScreen(params?: BrowseParams) {
  const { wrapper } = inScreen(opened);
  render(<BrowseScreen />, { wrapper });
  if (params) await setParams(params);
}

const title = () => screen.getAllByRole('header').at(-1);
const isAt = (name: string) => waitFor(() => expect(title()).toHaveTextContent(name));
const card = (name: string) => screen.findByRole('button', { name: new RegExp(`^${name}`) });
const tapCard = async (name: string) => fireEvent.press(await card(name));
const tap = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const pressBack = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));

test('down by the cards, up by the chevron and the phone’s own button, and a path that is kept', async () => {
  await openScreen();
  await tapCard('History');
  await isAt('History');
  await tapCard('Ancient');
  await isAt('Ancient');
  expect(screen.getByText('2 items')).toBeTruthy();
  await tapCard('Vedas');
  expect(await screen.findByText('Study Mode')).toBeTruthy();
  expect(kv.getJSON('lastStudiedSubjectContext')).toEqual({
    subject: 'History',
    topic: 'Ancient',
    subtopic: 'Vedas',
  });

  pressBack();
  await isAt('History');
  tap('Go back');
  await isAt('All Subjects');
  expect(screen.queryByRole('button', { name: 'Go back' })).toBeNull();
});

test('the header tells only what is known, and of the next user nothing', async () => {
  const ticks = opened.service.answers[TICKS]!;
  opened.service.answers[TICKS] = { status: 500 };
  await signIn();
  await openScreen();
  expect(await screen.findByText('2 items · 40% accuracy · 1,234 left')).toBeTruthy();
  const ring = screen.getByRole('progressbar', { name: 'Done' });
  expect(ring).not.toHaveTextContent('%');

  opened.service.answers[TICKS] = ticks;
  await act(() => jest.advanceTimersByTimeAsync(31_000));
  expect(await screen.findByText('2 items · 1/2 done · 40% accuracy · 1,234 left')).toBeTruthy();
  expect(ring).toHaveTextContent('50%');
  expect(ring).toHaveAccessibilityValue({ min: 0, max: 100, now: 50 });

  tap('Filter and sort');
  fireEvent.press(await screen.findByRole('button', { name: /^Unticked/ }));
  await act(async () => void opened.store.dispatch(clearUser()));
  expect(await screen.findByText('2 items')).toBeTruthy();
  expect(screen.getByText(/to track progress/)).toBeTruthy();
  expect(screen.queryByRole('button', { name: /Filter and sort/ })).toBeNull();

  await signIn('b');
  expect(await screen.findByRole('button', { name: 'Filter and sort' })).toBeTruthy();
  expect(screen.getByText('2 items · 1/2 done')).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Close filters' })).toBeNull();
});

describe('led by another screen', () => {
  test('it waits for the syllabus, opens what is named exactly, and acts once', async () => {
    opened.service.answers[TREE] = { status: 500 };
    await openScreen({ section: 'subject', openMainTopic: 'History', openTopic: 'Ancient' });
    expect(await screen.findByText("Couldn't load subjects.")).toBeTruthy();
    expect(paramsNow()).toMatchObject({ openMainTopic: 'History' });

    opened.service.answers[TREE] = { body: { categories } };
    tap('Retry');
    await isAt('Ancient');
    await waitFor(() => expect(paramsNow()).toEqual({ section: 'subject' }));
    tap('Go back');
    await isAt('History');

    // The same link works again; one whose title differs in its capitals leads nowhere.
    await setParams({ openMainTopic: 'History', openTopic: 'Ancient' });
    await isAt('Ancient');
    await setParams({ openMainTopic: 'economy' });
    await waitFor(() => expect(paramsNow()).toEqual({ section: 'subject' }));
    expect(title()).toHaveTextContent('Ancient');
  });

  test('no filter or chart hides the card, also when its level is open already', async () => {
    await signIn();
    await openScreen();
    await tapCard('History');
    await screen.findByText(/70% accuracy/);
    tap('Filter and sort');
    fireEvent.press(await screen.findByRole('button', { name: /^Tested/ }));
    fireEvent.press(screen.getByRole('button', { name: /^Unticked/ }));
    tap('Close filters');
    await waitFor(() => expect(screen.queryByText('Art')).toBeNull());
    expect(screen.getByRole('button', { name: 'Filter and sort, 2 active' })).toBeTruthy();
    tap('Show ranked chart');

    await setParams({ openMainTopic: 'History', highlight: 'art' });
    expect(await card('Art')).toBeTruthy();
    expect(screen.getByRole('button', { name: 'Filter and sort' })).toBeTruthy();
    expect(screen.getByRole('button', { name: 'Show ranked chart' })).toBeTruthy();
    expect(kv.getString('pl_browse_view')).toBe('chart');
  });
});

test('sort, colours and view are kept; chips undo one or all of them', async () => {
  kv.set('pl_browse_sort', 'low');
  kv.set('pl_browse_lens', 'test');
  kv.set('pl_browse_view', 'Chart');
  await signIn();
  await openScreen();
  fireEvent.press(await screen.findByRole('button', { name: 'Clear filter Weakest' }));
  expect(kv.getString('pl_browse_sort')).toBe('default');
  expect(screen.queryByText('Clear all')).toBeNull();
  tap('Clear filter Test view');
  expect(kv.getString('pl_browse_lens')).toBe('mastery');
  tap('Show ranked chart');
  expect(kv.getString('pl_browse_view')).toBe('chart');
  expect(screen.getByRole('button', { name: 'Show card grid' })).toBeTruthy();
});

test('the exam’s own tree; it stays when it can’t be loaded again', async () => {
  await openScreen({ section: 'exam' });
  await isAt('All Exams');
  await card('Mains');
  opened.service.answers[TREE] = { status: 500 };
  const list = screen.UNSAFE_getByProps({ refreshing: false });
  await act(async () => (list.props as { onRefresh: () => void }).onRefresh());
  await waitFor(() => expect(opened.service.count(TREE)).toBe(2));
  await act(() => jest.advanceTimersByTimeAsync(1_000));
  expect(screen.getByText('Mains')).toBeTruthy();
  expect(screen.queryByText("Couldn't load exams.")).toBeNull();
});
