/*
 * Runs the feed screen in a navigator, with a store whose service answers are scripted and with
 * fake timers. A test calls `open` to sign in and render, and `measure` before it deals with
 * cards, because the pages need a height. It then turns cards by reporting scroll offsets, since
 * nothing really scrolls here. What counts is the text on the screen, the requests sent and the
 * offsets to which the list was told to scroll.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState, ScrollView, View } from 'react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../../../jest/openStore';
import type { FeedItem } from '../../../api/shapes/feed';
import { DEFAULT_DATA_NAME } from '../../../core/config';
import { kv } from '../../../core/kv';
import { queuedFor } from '../../../core/offline/queueStore';
import { logout, setSelectedExam, setUser } from '../../../core/session/authSlice';
import { FeedCard } from './FeedCard';
import { FeedScreen } from './FeedScreen';

const FEED = 'POST /feed';
const SAVE = 'POST /quiz/save-attempts-batch';
const SUBJECTS = 'GET /feed/subjects';
const Stack = createNativeStackNavigator();
/**
 * Any height would do, as long as offsets are multiples of it: card 2 lies at 1000.
 */
const PAGE = 500;

const place = {
  mainTopic: 'Polity',
  topic: 'Rights',
  subTopic: 'Preamble',
  subTopicId: 'f'.repeat(24),
  collectionName: 'Polity',
};
const context = { summary: [], excerpt: '', truncated: false, readMinutes: 0 };
/**
 * The key runs through the whole card: 'b' gives the id 'id-b' and the text 'Question b'. The
 * right answer is index 1.
 */
const question = (key: string): FeedItem => ({
  ...place,
  context,
  recycled: false,
  bookmarked: false,
  key,
  type: 'mcq',
  reason: 'due',
  difficulty: 'EASY',
  contentType: 'subject',
  payload: {
    questionId: `id-${key}`,
    question: `Question ${key}`,
    options: ['No', 'Yes'],
    answerIndex: 1,
    explanation: 'So it is.',
    format: 'DIRECT_FACT',
    exam: 'State',
    pyq: { exam: 'State', year: 2020 },
  },
});

let app: ReturnType<typeof openStore>;
/** What the service deals next. */
let dealt: FeedItem[];

/**
 * Deals all the cards that the request doesn't exclude. Once a deck holds a to f, the next request
 * gets an empty list, unless a test adds a card to `dealt`.
 */
async function deal(request: Request) {
  const { exclude } = (await request.json()) as { exclude: string[] };
  return { body: { data: dealt.filter(({ key }) => !exclude.includes(key)) } };
}

/**
 * The async variant also lets promises settle between timers, so 50 ms is enough for a scripted
 * answer to reach the screen.
 */
const pass = (ms = 50) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = (name: string | RegExp) => {
  fireEvent.press(screen.getByRole('button', { name }));
  return pass();
};
/**
 * The bodies of the requests to one endpoint, in the order they were sent.
 */
const sent = (line: string) =>
  app.service.sent.filter((request) => request.line === line).map(({ body }) => JSON.parse(body));
/**
 * The props of the mounted cards, neighbours included, so a test can call a handler without
 * knowing how the card draws its answers.
 */
const cards = () => screen.UNSAFE_getAllByType(FeedCard).map(({ props }) => props);

/** Reports the list's height, because a test has no layout. */
async function measure() {
  const pages = screen.UNSAFE_getAllByType(View).find(({ props }) => props.onLayout)!;
  fireEvent(pages, 'layout', { nativeEvent: { layout: { height: PAGE } } });
  await pass();
}

/**
 * Long cards contain a ScrollView too; the list of pages is the one that snaps.
 */
const list = () =>
  screen.UNSAFE_getAllByType(ScrollView).find(({ props }) => props.snapToInterval)!;

/**
 * Takes fractions, for a list that stopped between cards: 1.3 is offset 650.
 */
function scrollTo(card: number) {
  fireEvent.scroll(list(), { nativeEvent: { contentOffset: { y: card * PAGE } } });
  return pass();
}

async function open(user: string | null) {
  // Comes before the render, so the screen mounts with this user and not as a guest who signs in
  // later.
  app.store.dispatch(setUser(user ? { _id: user } : null));
  render(
    <Provider store={app.store}>
      <NavigationContainer>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="Feed" component={FeedScreen} />
          <Stack.Screen name="StudyMode">{() => null}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await pass();
}

beforeEach(() => {
  jest.useFakeTimers();
  AppState.currentState = 'active';
  // Made anew for each test, because some tests push to this array or replace its entries.
  dealt = ['a', 'b', 'c', 'd', 'e', 'f'].map(question);
  app = openStore({
    [FEED]: deal,
    [SUBJECTS]: { body: { dataName: DEFAULT_DATA_NAME, data: [] } },
    [SAVE]: { body: { success: true } },
    'POST /feed/seen': { body: { success: true } },
  });
});
// Lets pending work finish while the timers are still fake and the store still open.
afterEach(async () => {
  await pass();
  jest.useRealTimers();
  await app.close();
});

test('answers are sent at once, with the time on the card, and kept when they are refused', async () => {
  await open('me');
  await measure();
  expect(screen.getByText('1 / 6+')).toBeTruthy();
  await scrollTo(1);
  expect(screen.getByText('2 / 6+')).toBeTruthy();
  // 12 minutes are 720,000 ms, but the attempt below reports 600,000: the time on a card is capped
  // at 10 minutes.
  await pass(12 * 60_000);
  // The first save fails and the second succeeds, so one test covers both the queue and the normal
  // path.
  app.service.answers[SAVE] = { status: 500 };
  const [, second, third] = cards();
  second!.onAnswer(second!.item, { selectedIndex: 0, isCorrect: false });
  await pass();
  app.service.answers[SAVE] = { body: { success: true } };
  await scrollTo(2);
  await pass(3000);
  third!.onAnswer(third!.item, { selectedIndex: 1, isCorrect: true });
  await pass();

  const [refused, next] = sent(SAVE);
  expect(refused.attempts).toEqual([
    {
      ...place,
      userId: 'me',
      questionId: 'id-b',
      type: 'subject',
      isSolved: true,
      isCorrect: false,
      isGuess: false,
      selectedAnswer: 0,
      correctAnswer: 1,
      timeSpentMs: 600_000,
      difficulty: 'EASY',
      questionFormat: 'DIRECT_FACT',
      exam: 'State',
      isPyq: true,
      source: 'feed',
    },
  ]);
  // The queue is keyed by the path without its method. The one entry must equal the refused body,
  // so the answer can be sent again unchanged.
  expect(queuedFor(SAVE.slice('POST '.length))).toMatchObject([refused]);
  expect(next.attempts).toMatchObject([{ questionId: 'id-c' }]);
  // The clock starts again at each turn: this card was current for about 3,050 ms, and the 12
  // minutes before it don't count.
  expect(next.attempts[0].timeSpentMs).toBeLessThan(4000);
});

test("a guest's answers are not sent; a guest who signs in keeps the cards, but the next user doesn't get them", async () => {
  await open(null);
  await measure();
  const [first] = cards();
  first!.onAnswer(first!.item, { selectedIndex: 1, isCorrect: true });
  await scrollTo(1);
  expect(sent(SAVE)).toEqual([]);

  // A new deal would now bring z. The unchanged position and request count prove that signing in
  // kept the old deck.
  dealt = [question('z')];
  const asked = app.service.count(FEED);
  act(() => void app.store.dispatch(setUser({ _id: 'me' })));
  await pass();
  expect(screen.getByText('2 / 6+')).toBeTruthy();
  expect(app.service.count(FEED)).toBe(asked);

  act(() => void app.store.dispatch(logout()));
  await pass();
  // Signing out mounted a new list, which has no height until it is reported again.
  await measure();
  expect(cards().map(({ item }) => item.key)).toEqual(['z']);
  expect(sent('POST /feed/seen')).toEqual([]);
});

test('screen readers announce the current card once, and find no other card', async () => {
  await open('me');
  await measure();
  // Matches both the card's own text and the announcement, which ends with the same words. Leaving
  // out hidden elements gives what a screen reader can reach.
  const heard = () => screen.getAllByText(/Question \w$/, { includeHiddenElements: false });
  const words = () => heard().map(({ props }) => props.children as string);
  // The first card is not announced: its text is found just once.
  await pass(500);
  expect(words()).toEqual(['Question a']);
  await scrollTo(1);
  await pass(500);
  expect(words()).toEqual(['Card 2. Question b', 'Question b']);
  // The announcement has gone by now, so the reader doesn't come across the question twice.
  await pass(2000);
  expect(words()).toEqual(['Question b']);
  // Turned away and back: no new announcement.
  await scrollTo(2);
  // Card 3 was current for only 50 ms, too short to be announced, and card 2 has been announced
  // already.
  await scrollTo(1);
  await pass(500);
  expect(words()).toEqual(['Question b']);
});

test('a card without content doesn’t break the others', async () => {
  // React logs render errors that a boundary catches; the mock keeps them out of the test's
  // output.
  const log = jest.spyOn(console, 'error').mockImplementation();
  dealt[0] = { ...dealt[0], type: 'topic', payload: undefined } as unknown as FeedItem;
  await open('me');
  await measure();
  await scrollTo(1);
  // `getByText` throws if the text is missing, so it needs no `expect`.
  screen.getByText('Question b');
  log.mockRestore();
});

test('pages that were moved by the scroll of a long card come to rest on a card', async () => {
  await open('me');
  await measure();
  await scrollTo(1);
  const { scrollTo: snap } = list().instance as { scrollTo: jest.Mock };
  // Forgets the scrolls made while the list was being set up.
  snap.mockClear();
  // The scroll view inside a card: it listens for the end of a drag but doesn't snap.
  const inside = screen
    .UNSAFE_getAllByType(ScrollView)
    .find(({ props }) => props.onScrollEndDrag && !props.snapToInterval)!;
  fireEvent(inside, 'scrollEndDrag');
  await scrollTo(1.3);
  // Not yet: the pages may still be moving. After another 200 ms of rest, they go from 650 to the
  // nearest card, at 500.
  expect(snap).not.toHaveBeenCalled();
  await pass(200);
  expect(snap.mock.calls).toEqual([[{ y: PAGE, animated: true }]]);
});

test('an interrupted turn is completed, and the next tap turns one card', async () => {
  await open('me');
  await measure();
  const { scrollTo: glide } = list().instance as { scrollTo: jest.Mock };
  // Empties the record as it reads it, so each call returns just the scrolls since the last one,
  // as card numbers.
  const goals = () => glide.mock.calls.splice(0).map(([{ y }]) => y / PAGE);
  await pass(1000);
  goals();
  await press('Next card');
  // The list stops at 1.6, which is nearer to card 2, yet the goal stays at 1, where the tap was
  // heading.
  await scrollTo(1.6);
  await pass(1000);
  // Again and again, until it is there.
  expect(goals()).toEqual([1, 1, 1, 1]);
  // Leads to 2, one further than the last goal. The list then arrives there, so 5 seconds bring no
  // repeated scroll.
  await press('Next card');
  await scrollTo(2);
  await pass(5000);
  expect(goals()).toEqual([2]);
});

test('at the last card, a touch or the button asks again for cards that could not be loaded', async () => {
  await open('me');
  await measure();
  app.service.answers[FEED] = { status: 500 };
  await scrollTo(5);
  // Counted after the arrival at the last card, because that may send a request of its own.
  const asked = app.service.count(FEED);
  await press('Next card');
  expect(app.service.count(FEED)).toBe(asked + 1);
  app.service.answers[FEED] = deal;
  // The request excludes a to f, so g is the one card that comes back and the deck grows from 6 to
  // 7.
  dealt.push(question('g'));
  fireEvent(screen.getByText('Question f'), 'touchStart');
  await pass();
  expect(screen.getByText('6 / 7+')).toBeTruthy();
});

test('after the last card, the buttons lead to the end and back', async () => {
  await open('me');
  await measure();
  await scrollTo(5);
  await pass(500);
  const { scrollTo: glide } = list().instance as { scrollTo: jest.Mock };
  const button = (name: string) => screen.getByRole('button', { name });
  // The six cards are at 0 to 5 and the end is page 6. Its button must not be reachable while the
  // last card is current.
  expect(screen.queryByRole('button', { name: 'Fresh deck' })).toBeNull();
  await press('Next card');
  expect(glide.mock.lastCall).toEqual([{ y: 6 * PAGE, animated: true }]);
  await scrollTo(6);
  await pass(500);
  expect(button('Next card')).toBeDisabled();
  expect(button('Fresh deck')).toBeTruthy();
  // At the end, the last card is still next door but hidden from screen readers.
  expect(screen.queryByText('Question f', { includeHiddenElements: false })).toBeNull();
  await press('Previous card');
  expect(glide.mock.lastCall).toEqual([{ y: 5 * PAGE, animated: true }]);
  await scrollTo(5);
  expect(button('Next card')).toBeEnabled();
});

test('another exam has other cards and other subjects', async () => {
  // The saved subjects carry the name of their exam, so they must not filter the first deck, only
  // the one after the change.
  kv.setJSON('feed-subjects', { dataName: 'second', subjects: ['Botany'] });
  await open('me');
  expect(sent(FEED)[0]).not.toHaveProperty('subjects');
  const exam = { country: 'IN', exam: 'Second', language: 'en', dataName: 'second' };
  act(() => void app.store.dispatch(setSelectedExam(exam)));
  await pass();
  expect(sent(FEED).at(-1)).toMatchObject({ subjects: ['Botany'], exclude: [] });
});

test('says why there are no cards, and offers a way on', async () => {
  dealt = [];
  // A stored source counts as an active filter, so the empty deck is first blamed on the filters.
  kv.set('feed-question-source', 'practice');
  await open('me');
  expect(screen.getByText(/^Nothing matches your filters/)).toBeTruthy();
  await press('Clear filters');
  expect(sent(FEED).at(-1)).not.toHaveProperty('pyq');
  expect(screen.getByText(/^Your exam doesn't have any content/)).toBeTruthy();

  // With no filters left, the same button loads again, and a failure replaces the empty text with
  // an error.
  app.service.answers[FEED] = { status: 500 };
  await press('Try again');
  expect(screen.getByText("Couldn't load your feed")).toBeTruthy();
  app.service.answers[FEED] = deal;
  dealt = [question('a')];
  await press('Try again');
  await measure();
  expect(cards()).toHaveLength(1);
});
