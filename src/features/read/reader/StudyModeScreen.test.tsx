/*
 * Tests the study screen inside a real navigator and store, with the service and the web page
 * replaced. Service answers come from a table by method and path, which a test may change midway.
 * The page is a mock: say() posts messages to the app as the page would, and the scripts that the
 * app runs collect in mockCommands. A test usually calls open(), then load() to play a new page,
 * and checks the screen, the commands through done() and the requests through sent(). Time is fake
 * and moves only through pass().
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, useImperativeHandle } from 'react';
import { Provider } from 'react-redux';
import { openStore } from '../../../../jest/openStore';
import type { StudyMaterial } from '../../../api/shapes/books';
import type { RevisionTouch } from '../../../api/shapes/study';
import type { PageMessage } from '../../../components/study/reader/pageTypes';
import { currentDialog } from '../../../core/dialog';
import type { ExamContext } from '../../../core/examScope';
import { kv } from '../../../core/kv';
import { setUser } from '../../../core/session/authSlice';
import { pause, play, seekToChunk } from '../../../overlays/narration/audioSlice';
import type { WebViewProps } from '../../../platform/types';
import type { StudyModeParams } from './openMaterial';
import { readReadingPosition, saveReadingPosition } from './readingPositions';
import { StudyModeScreen } from './StudyModeScreen';
import { STUDY_TOUR_KEY } from './studyTour';

const MATERIAL = 'GET /books/study-material';
const TOUCH = 'POST /revision-schedule/touch';
const SCHEDULE = 'GET /revision-schedule/due';
const STATUS = 'GET /books/bookmarks/status';
const FLIP = 'POST /books/bookmarks/toggle';

/**
 * Holds the props of the latest render: the effect in MockPage has no dependency list, so it runs
 * after each one. A callback kept from the first render would see old state.
 */
let mockView: Required<WebViewProps>;
const mockCommands: string[] = [];
function MockPage({ ref, ...props }: Required<WebViewProps>) {
  useImperativeHandle(ref, () => ({ run: (script) => void mockCommands.push(script) }));
  useEffect(() => {
    mockView = { ref, ...props };
  });
  return null;
}
// Jest lifts these calls above the imports and lets a factory use outer variables only if their
// names begin with "mock", hence the names above.
jest.mock('../../../platform/WebView', () => ({
  WebView: (props: Required<WebViewProps>) => <MockPage {...props} />,
}));
jest.mock('../../../platform/speech', () => ({
  speech: { isAvailable: () => true, speak: jest.fn(), stop: jest.fn() },
}));

const idOf = (letter: string) => letter.repeat(24);
const subTopics = ['a', 'b'].map((letter) => ({
  subTopicId: idOf(letter),
  subTopicTitle: `Topic ${letter}`,
}));
const routeTo = (letter: string): StudyModeParams => ({
  mainTopic: 'Economy',
  subTopicId: idOf(letter),
  title: `Topic ${letter}`,
  subTopics,
});
const positionKeyOf = (letter: string) => `study-scroll-${idOf(letter)}`;

/**
 * Many expected numbers come from this text. It has 8 words and 42 characters, "Wages" starts at
 * offset 28, and the letter r stands at 1, 7 and 21. "Levy" occurs only in the block, so a search
 * for it finds nothing in the text.
 */
const material = (subTopicId: string): StudyMaterial => ({
  subTopicId,
  mainTopic: 'Economy',
  subTopic: 'Prices',
  studyMaterial: 'Prices rose by 3.1 percent. Wages did not.',
  blocks: [{ type: 'DEFINITION', term: 'Levy', meaning: 'A tax.' }],
});

const Stack = createNativeStackNavigator();
let navigation: ReturnType<typeof createNavigationContainerRef<ReactNavigation.RootParamList>>;
let app: ReturnType<typeof openStore>;

/**
 * The async form also lets promises settle between timers, so answers from the service arrive and
 * render before the next check.
 */
const pass = (ms = 50) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  return pass();
};
const say = (message: PageMessage) => act(() => mockView.onMessage(JSON.stringify(message)));
/**
 * Without isLed the report counts as the reader's own scrolling. Only 0 is the top and only 100
 * the end.
 */
const scrollTo = (pct: number) =>
  say({ type: 'scroll', pct, atTop: pct === 0, atEnd: pct === 100 });

/** Posts what every new page posts first. Returns the commands that the app sent, some by short names. */
async function load(...names: string[]) {
  // Commands for the page before are dropped, so the result belongs to this page alone. The 400 ms
  // after "ready" leave time for the return to the reading position; a test that scrolls within
  // them can prevent it.
  mockCommands.length = 0;
  scrollTo(0);
  say({ type: 'ready' });
  await pass(400);
  return done(...names);
}
function done(...names: string[]) {
  // Takes the first reader call of each script, without "reader." and the semicolon, and skips
  // scripts that have none. Names match by their beginning, so "scrollTo" finds both
  // scrollToPercent and scrollToSection. The whole list is emptied, including commands nobody
  // asked for.
  const wanted = mockCommands.flatMap((script) => /reader\.(\w+\(.*?\));/.exec(script)?.[1] ?? []);
  mockCommands.length = 0;
  return wanted.filter((command) => names.some((name) => command.startsWith(name)));
}
const sent = (line: string) =>
  app.service.sent.filter((request) => request.line === line).map(({ body }) => JSON.parse(body));

// Each test gets its own store and answers. The material's answer repeats the subTopicId from the
// request, so topics a and b both load without an entry of their own.
beforeEach(() => {
  jest.useFakeTimers();
  app = openStore({
    [MATERIAL]: ({ url }) => {
      const subTopicId = new URL(url).searchParams.get('subTopicId')!;
      return { body: { success: true, data: material(subTopicId) } };
    },
    [STATUS]: { body: { success: true, data: { isBookmarked: false } } },
    [FLIP]: { body: { success: true } },
    [TOUCH]: { body: { success: true } },
  });
  // Marks the tour as seen, or it would open over the reader. The guest test deletes the key to
  // get the tour back.
  kv.set(STUDY_TOUR_KEY, '1');
});
// Work still pending runs under the fake clock first; only then do real timers return and the
// store close.
afterEach(async () => {
  await pass();
  jest.useRealTimers();
  await app.close();
});

/**
 * A null user makes a guest. The user is set before the first render, and "Tabs" lies below the
 * screen in the stack.
 */
async function open(params: StudyModeParams = routeTo('a'), user: string | null = 'me') {
  app.store.dispatch(setUser(user ? { _id: user } : null));
  navigation = createNavigationContainerRef();
  const initialState = { routes: [{ name: 'Tabs' }, { name: 'StudyMode', params }] };
  render(
    <Provider store={app.store}>
      <NavigationContainer ref={navigation} initialState={initialState}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="Tabs">{() => null}</Stack.Screen>
          <Stack.Screen name="StudyMode" component={StudyModeScreen} />
          <Stack.Screen name="QuizRunner">{() => null}</Stack.Screen>
          <Stack.Screen name="Login">{() => null}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  await pass();
}

// Three answers in turn: a 500 offers Retry, a text of white space alone counts as no material and
// offers none, and a real text for topic b shows its word count.
test('a material that failed to load doesn’t look like a missing one', async () => {
  const answer = app.service.answers[MATERIAL]!;
  app.service.answers[MATERIAL] = { status: 500 };
  await open();
  expect(screen.getByText("Couldn't load study material.")).toBeTruthy();
  app.service.answers[MATERIAL] = { body: { success: true, data: { studyMaterial: ' \n' } } };
  await press('Retry');
  expect(screen.getByText('No study material for this topic yet.')).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Retry' })).toBeNull();
  app.service.answers[MATERIAL] = answer;
  act(() => navigation.setParams(routeTo('b')));
  await pass();
  expect(screen.getByText('8 words · ~1 min')).toBeTruthy();
});

test('a material may have visual notes alone; one without anything leads to the next topic', async () => {
  const answer = app.service.answers[MATERIAL]!;
  const { blocks } = material('');
  app.service.answers[MATERIAL] = { body: { success: true, data: { blocks } } };
  await open();
  await load();
  expect(screen.getByText('🧱 1 visual note')).toBeTruthy();
  expect(screen.queryByText(/words|select text/)).toBeNull();
  await press('Read aloud');
  // Three chunks come from the block alone; with the text as well there are four, as the test of
  // the voice expects.
  expect(app.store.getState().audio.totalChunks).toBe(3);
  await press('Stop reading aloud');

  app.service.answers[MATERIAL] = { body: { success: true, data: { blocks: [] } } };
  // dataName is an argument of the query, so another value causes a new request. With the same
  // arguments the cached material could stay.
  act(() => navigation.setParams({ ...routeTo('a'), dataName: 'x' }));
  await pass();
  app.service.answers[MATERIAL] = answer;
  await press('Next topic: Topic b');
  expect(navigation.getCurrentRoute()?.params).toMatchObject({ subTopicId: idOf('b') });
  expect(screen.getByText('8 words · ~1 min')).toBeTruthy();
});

// The page stays at 0 percent throughout, since there is nothing to scroll; only atEnd tells that
// all of it is visible. Twenty seconds while it is loading don't count. Four seconds at the end,
// cut short by a picture, aren't enough either, but five more at the end are.
test('a material that fits on the screen counts as read after a while', async () => {
  await open();
  const fits = (atEnd: boolean, isLoading?: boolean) =>
    say({ type: 'scroll', pct: 0, atTop: true, atEnd, isLoading });
  fits(true, true);
  say({ type: 'ready' });
  await pass(20_000);
  expect(screen.queryByText(/% read/)).toBeNull();
  fits(true);
  await pass(4000);
  // A picture has loaded and made it longer.
  fits(false);
  await pass(6000);
  expect(screen.queryByText(/% read/)).toBeNull();
  fits(true);
  await pass(5000);
  expect(screen.getByText('100% read')).toBeTruthy();
  expect(screen.getByRole('button', { name: /Quick check/ })).toBeTruthy();
  expect(sent(TOUCH)).toMatchObject([{ enrollOnly: true }, { enrollOnly: false }]);
});

// The 0 that load() reports first must not replace the saved 60, nor the 0 after the crash the
// saved 80. Once the page has been put back, the reader's scrolling is saved as usual.
test('every new page returns to the reading position, which its first reports don’t overwrite', async () => {
  saveReadingPosition(positionKeyOf('a'), 60);
  await open();
  expect(await load('scrollToPercent')).toEqual(['scrollToPercent(60)']);
  scrollTo(60);
  expect(screen.getByText('60% read')).toBeTruthy();
  scrollTo(80);

  act(() => mockView.onCrash());
  scrollTo(0);
  expect(readReadingPosition(positionKeyOf('a'))).toBe(80);
  expect(await load('scrollToPercent')).toEqual(['scrollToPercent(80)']);

  // A reader who scrolls first isn't moved.
  act(() => mockView.onCrash());
  say({ type: 'ready' });
  scrollTo(10);
  // Called without names just to empty the list, so that the check below sees only what the next
  // 400 ms bring.
  done();
  await pass(400);
  expect(done('scrollToPercent')).toEqual([]);
  expect(readReadingPosition(positionKeyOf('a'))).toBe(10);
});

// The saved 60 survives the opening, as the page's first report of 0 isn't saved. After the reader
// has scrolled to 30, a page that replaces a crashed one goes to 30 and no longer to the
// highlight.
test('a screen opened for a highlight starts there, not at the reading position; later pages return', async () => {
  saveReadingPosition(positionKeyOf('a'), 60);
  await open({ ...routeTo('a'), highlightId: 'h' });
  expect(await load('scrollToPercent')).toEqual([]);
  expect(readReadingPosition(positionKeyOf('a'))).toBe(60);
  scrollTo(30);
  act(() => mockView.onCrash());
  expect(await load('scrollToPercent')).toEqual(['scrollToPercent(30)']);
});

test('a material counts as read once the reader scrolls to its end, not when it opens there', async () => {
  saveReadingPosition(positionKeyOf('a'), 100);
  const touches = () => sent(TOUCH).map((touch: RevisionTouch) => touch.enrollOnly);
  await open();
  await load();
  scrollTo(100);
  await pass(10_000);
  expect(touches()).toEqual([true]);
  // Leaves the end and reaches it twice, but only one full touch (enrollOnly: false) may follow.
  for (const percent of [95, 100, 95, 100]) scrollTo(percent);
  await pass();
  expect(touches()).toEqual([true, false]);
});

// isLed marks a scroll made by the app. It moves the visible place to 100, which hides the button
// for scrolling down, while the progress and the saved position stay at 40.
test('a position to which the app scrolled isn’t read, and the next visit doesn’t start there', async () => {
  await open();
  await load();
  scrollTo(40);
  const lead = () => say({ type: 'scroll', pct: 100, atTop: false, atEnd: true, isLed: true });
  lead();
  await pass();
  expect(screen.getByText('40% read')).toBeTruthy();
  expect(screen.queryByRole('button', { name: 'Scroll to bottom' })).toBeNull();
  expect(readReadingPosition(positionKeyOf('a'))).toBe(40);

  // But a new page of the same visit returns there.
  act(() => mockView.onCrash());
  expect(await load('scrollToPercent')).toEqual(['scrollToPercent(100)']);
  lead();
  // Some lines up, a long text is still at 100 %.
  scrollTo(100);
  await pass();
  expect(sent(TOUCH)).toEqual([]);
  // The reader has to leave the end and come back to it: 98, then 100. Staying at 100 has sent
  // nothing so far.
  for (const percent of [98, 100]) scrollTo(percent);
  await pass();
  expect(sent(TOUCH)).toMatchObject([{ enrollOnly: false }]);
});

test('a refused reminder is offered again, and an accepted one is announced', async () => {
  // The refusal must leave the button in place. The second press then gets through, removes it and
  // brings up the dialog.
  app.service.answers[TOUCH] = { status: 400 };
  await open();
  await load();
  scrollTo(95);
  const remind = 'Remind me to revise — 1 · 3 · 7 · 15 · 30';
  await press(remind);
  app.service.answers[TOUCH] = { body: { success: true } };
  await press(remind);
  expect(screen.queryByRole('button', { name: remind })).toBeNull();
  expect(currentDialog()?.message).toMatch(/^The Today page lists it again on day 1 · 3/);
  // A full pass would put off the next revision of a chapter that is on the schedule already.
  expect(sent(TOUCH)).toMatchObject([{ enrollOnly: true }, { enrollOnly: true }]);
  expect(app.service.count(SCHEDULE)).toBe(0);
});

test('while reminders are on, the schedule is read for them once a chapter is on it', async () => {
  await open();
  await load();
  // With this key set, the dialog speaks of reminders instead of the Today page, and the schedule
  // is requested once. In the test above, without setting it, there is no such request.
  kv.set('pl-mistakes-reminder', '1');
  scrollTo(95);
  await press('Remind me to revise — 1 · 3 · 7 · 15 · 30');
  expect(currentDialog()?.message).toMatch(/^You'll be reminded/);
  expect(app.service.count(SCHEDULE)).toBe(1);
});

// Chunk 0 is the text, marked from 0 to 42. Chunk 1 is in the block, so the mark is cleared with
// -1 and the page scrolls to that section; chunk 2 is in the same section and causes no further
// scrolling. A new page gets the mark while the voice plays, but the saved 40 percent while it is
// paused.
test('a new page follows the voice, and returns to the reading position while the voice is paused', async () => {
  const FOLLOWING = ['setChunk', 'scrollTo'];
  await open();
  await load();
  await press('Read aloud');
  expect(app.store.getState().audio.totalChunks).toBe(4);
  expect(done(...FOLLOWING)).toEqual(['setChunk(0,42)']);
  act(() => void app.store.dispatch(seekToChunk(1)));
  expect(done(...FOLLOWING)).toEqual(['setChunk(-1,-1)', 'scrollToSection("blocks",true)']);
  act(() => void app.store.dispatch(seekToChunk(2)));
  expect(done('scrollTo')).toEqual([]);
  act(() => void app.store.dispatch(seekToChunk(0)));
  scrollTo(40);

  act(() => mockView.onCrash());
  expect(await load(...FOLLOWING)).toEqual(['setChunk(0,42)']);
  act(() => void app.store.dispatch(pause()));
  act(() => mockView.onCrash());
  expect(await load(...FOLLOWING)).toEqual(['scrollToPercent(40)']);
  act(() => void app.store.dispatch(play()));
  expect(done(...FOLLOWING)).toEqual(['setChunk(0,42)']);
  await press('Stop reading aloud');
  expect(done(...FOLLOWING)).toEqual(['setChunk(-1,-1)']);
});

test('going to the next topic ends the voice, and the topic that was left will open at its top', async () => {
  await open();
  await load();
  scrollTo(50);
  await press('Read aloud');
  // Topic a is the first in the list, so a step back leads nowhere. The step forward right after
  // it must still work.
  say({ type: 'nav', dir: -1 });
  say({ type: 'nav', dir: 1 });
  await pass();
  expect(navigation.getCurrentRoute()?.params).toMatchObject({ subTopicId: idOf('b') });
  expect(readReadingPosition(positionKeyOf('a'))).toBe(0);
  expect(app.store.getState().audio.isVisible).toBe(false);
  await load();
  say({ type: 'mode', mode: 'practice' });
  await pass();
  expect(navigation.getCurrentRoute()).toMatchObject({
    name: 'QuizRunner',
    params: { mainTopic: 'Economy', subTopicId: idOf('b'), title: 'Topic b' },
  });
});

// The query is trimmed to "R" and matches any case, which gives offsets 1, 7 and 21. One step back
// from the first match wraps round to the third. On a new page the offset is -1: the matches are
// marked, but the reader isn't moved.
test('the search steps through the matches, and marks them on a new page without scrolling', async () => {
  await open();
  await load();
  await press('Search in page');
  fireEvent.changeText(screen.getByPlaceholderText('Search in page…'), ' R ');
  await pass();
  expect(screen.getByText('1/3')).toBeTruthy();
  await press('Previous match');
  expect(screen.getByText('3/3')).toBeTruthy();
  expect(done('setSearch')).toEqual(['setSearch("R",1)', 'setSearch("R",21)']);
  act(() => mockView.onCrash());
  expect(await load('setSearch')).toEqual(['setSearch("R",-1)']);
  await press('Close search');
  expect(done('setSearch')).toEqual(['setSearch("",-1)']);
});

// The text is searched by the app, the boxes by the page, which answers later. For "levy" the text
// has no match, so the counter stays blank until the answer; the one for "lev" belongs to an older
// query and is ignored. "wages" has one match in the text and one in the boxes: "1/2", with no new
// command, as the first match is already shown.
test('the search continues in the boxes, and shows 0 only after the page has searched them', async () => {
  await open();
  await load();
  await press('Search in page');
  const type = async (query: string) => {
    fireEvent.changeText(screen.getByPlaceholderText('Search in page…'), query);
    await pass();
    return done('setSearch', 'showBoxMatch');
  };
  const answer = async (query: string, count: number) => {
    say({ type: 'boxMatches', query, count });
    await pass();
    return done('setSearch', 'showBoxMatch');
  };
  expect(await type('levy')).toEqual(['setSearch("levy",-1)']);
  expect(screen.queryByText('0')).toBeNull();
  expect(await answer('lev', 9)).toEqual([]);
  expect(await answer('levy', 2)).toEqual(['setSearch("levy",-1)', 'showBoxMatch(0)']);
  await press('Next match');
  expect(screen.getByText('2/2')).toBeTruthy();
  expect(done('showBoxMatch')).toEqual(['showBoxMatch(1)']);

  expect(await type('wages')).toEqual(['setSearch("wages",28)']);
  expect(await answer('wages', 1)).toEqual([]);
  expect(screen.getByText('1/2')).toBeTruthy();
  await type('duty');
  await answer('duty', 0);
  expect(screen.getByText('0')).toBeTruthy();
});

// After the failed status the press sends no flip. The button then takes the state from the new
// answer, true, and is called "Remove bookmark"; only the next press flips.
test('the bookmark is flipped only if its state is known', async () => {
  app.service.answers[STATUS] = { status: 400 };
  await open();
  app.service.answers[STATUS] = { body: { success: true, data: { isBookmarked: true } } };
  await press('Bookmark');
  expect(sent(FLIP)).toEqual([]);
  app.service.answers[STATUS] = { body: { success: true, data: { isBookmarked: false } } };
  await press('Remove bookmark');
  expect(sent(FLIP)).toHaveLength(1);
  expect(screen.getByRole('button', { name: 'Bookmark' })).toBeTruthy();
});

// Hindi and Marathi share a script, so for such a text the language of the exam decides. A text in
// Latin letters is "en" even when the exam is in Marathi.
test.each([
  ['Prices rose.', 'Marathi', 'en'],
  ['भाव वाढले.', 'Marathi', 'mr'],
  ['दाम बढ़े।', 'Hindi', 'hi'],
])('the page says in which language "%s" is', async (studyMaterial, language, tag) => {
  app.service.answers[MATERIAL] = { body: { success: true, data: { studyMaterial } } };
  await open();
  const selectedExam = { dataName: 'one', language } as ExamContext;
  // The _id stays "me", so the screen keeps its key and isn't mounted anew; only the exam changes.
  act(() => void app.store.dispatch(setUser({ _id: 'me', selectedExam })));
  await pass();
  expect(mockView.source).toMatchObject({ html: expect.stringContaining(`<html lang="${tag}">`) });
});

test('a guest can read, search and listen; everything else leads to the sign-in', async () => {
  kv.delete(STUDY_TOUR_KEY);
  await open(routeTo('a'), null);
  await load();
  await pass(500);
  // Steps 1 to 3 have "Next"; the fourth has "Got it" and is checked after the loop. None may
  // mention highlights or bookmarks, which a guest doesn't have.
  for (let step = 1; step < 4; step++) {
    expect(screen.getByLabelText(`Step ${step} of 4`)).toBeTruthy();
    expect(screen.queryByText(/highlight|bookmark/i)).toBeNull();
    await press('Next');
  }
  expect(screen.queryByText(/highlight|bookmark/i)).toBeNull();
  await press('Got it');

  scrollTo(100);
  await pass(6000);
  for (const name of ['Search in page', 'Read aloud', 'Share']) {
    expect(screen.getByRole('button', { name })).toBeTruthy();
  }
  const own = /Highlight|Bookmark|Raise a query|Quick check|Remind me/;
  expect(screen.queryAllByRole('button', { name: own })).toEqual([]);
  expect(sent(TOUCH)).toEqual([]);

  // Saving a box is a message from the page, not a button of the app, so hiding buttons doesn't
  // cover it and the handler itself has to lead to the sign-in.
  say({ type: 'saveBox', kind: 'block', index: 0 });
  await pass();
  expect(navigation.getCurrentRoute()?.name).toBe('Login');
});
