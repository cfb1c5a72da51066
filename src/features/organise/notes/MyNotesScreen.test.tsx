/*
 * Drives the notes screen in a real navigator and store, with prepared answers from the service
 * and a mock in place of the web view that edits a note. A mounted mock enters itself in
 * `mockPages`; the tests then speak for the page through `load` and `save`, and read from
 * `isFlushed` whether the screen has asked for its text. Timers are fake, so time moves when
 * `pass` is called. Before each test the note "One" is opened, which is why many begin with "Go
 * back".
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect, useImperativeHandle } from 'react';
import type { AppStateStatus } from 'react-native';
import { Provider } from 'react-redux';
import { fakeAppState } from '../../../../jest/appState';
import { openStore } from '../../../../jest/openStore';
import { dropNoteTexts, noteTextsOf } from '../../../api/noteTexts';
import type { NoteNode } from '../../../api/shapes/notes';
import { currentDialog, dialog } from '../../../core/dialog';
import { setUser } from '../../../core/session/authSlice';
import type { WebViewProps } from '../../../platform/types';
import type { NotePageMessage, NotePageStart } from './editor/pageTypes';
import { MyNotesScreen } from './MyNotesScreen';

interface Page {
  start: NotePageStart;
  /**
   * The props of the latest render, so that a message reaches the current handlers.
   */
  view: Required<WebViewProps>;
  /**
   * Whether the screen has asked for the text since the page was mounted. It isn't reset, so a
   * test can see one request for each mount.
   */
  isFlushed: boolean;
}
/** The mounted pages, by the names that their notes had at first. */
const mockPages = new Map<string, Page>();
function MockView({ ref, ...props }: Required<WebViewProps>) {
  const { html } = props.source as { html: string };
  // The page gets its note as JSON inside a script of its HTML. If that is no longer found, this
  // throws and the tests fail at once.
  const start = JSON.parse(/NOTE_START = (.*?)<\/script>/.exec(html)![1]!) as NotePageStart;
  // Looked up on each call, because the entry is first made by the effect below.
  const page = () => mockPages.get(start.name)!;
  // Runs on mount and unmount alone, so the keys of `mockPages` are the pages that are mounted
  // now. A page that is mounted anew gets a fresh entry with its own start.
  useEffect(() => {
    mockPages.set(start.name, { start, view: { ref, ...props }, isFlushed: false });
    return () => void mockPages.delete(start.name);
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
  // Without a dependency list it runs after each render. It has to stand after the effect above,
  // which makes the entry that it changes.
  useEffect(() => {
    page().view = { ref, ...props };
  });
  // No script is run. A request for the text just leaves a mark, and the test decides when, or
  // whether, the answer comes.
  useImperativeHandle(ref, () => ({
    run: (script) => {
      if (script.includes('__flush')) page().isFlushed = true;
    },
  }));
  return null;
}
// Jest lifts this call above the imports and lets the factory use outer names only if they begin
// with "mock", in upper or lower case.
jest.mock('../../../platform/WebView', () => ({
  WebView: (props: Required<WebViewProps>) => <MockView {...props} />,
}));

const TREE = 'GET /notes/tree';
/**
 * The id is the name in lower case, so the service's paths and the keys of `texts` can be told
 * from the name: "One" is `one`.
 */
const written = (name: string, body = ''): NoteNode => ({
  _id: name.toLowerCase(),
  type: 'note',
  name,
  body,
  createdAt: '2026-03-01T00:00:00Z',
  updatedAt: '2026-03-01T00:00:00Z',
});

const folder = {
  ...written('Polity'),
  type: 'folder' as const,
  children: [written('Two'), written('Writs')],
};

const Stack = createNativeStackNavigator();
let navigation: ReturnType<typeof createNavigationContainerRef<ReactNavigation.RootParamList>>;
let app: ReturnType<typeof openStore>;
let setAppState: (state: AppStateStatus) => void;

/**
 * Advances the fake clock and lets promises settle on the way, within `act`, so that the screen is
 * up to date afterwards.
 */
const pass = (ms = 50) => act(() => jest.advanceTimersByTimeAsync(ms));
const press = (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  return pass();
};
/**
 * Sends a message as the page would, with the secret from its start in front. The page must still
 * be mounted, or the lookup fails.
 */
const say = (name: string, message: NotePageMessage) => {
  act(() =>
    mockPages
      .get(name)!
      .view.onMessage(mockPages.get(name)!.start.secret + JSON.stringify(message)),
  );
  return pass();
};
/**
 * The first message, by which the screen can tell that the page has loaded. Without it, leaving
 * the screen waits for no text.
 */
const load = (name: string) => say(name, { type: 'wc', count: 0 });
/**
 * `isFlushed` marks the answer to a request for the text, after which a page that was left can go.
 * Without it, this is a save that the page posts by itself.
 */
const save = (name: string, body: string, isFlushed = false, isChanged = true) =>
  say(name, { type: 'save', name, body, isChanged, isFlushed });
/**
 * With `pop`, this returns to the `Tabs` route below instead of putting a second one on top, so
 * the notes screen is about to be removed.
 */
const goHome = () => {
  act(() => navigation.navigate('Tabs', undefined, { pop: true }));
  return pass();
};
const currentScreen = () => navigation.getCurrentRoute()?.name;
/**
 * The texts kept in memory for the user, by note id, whether or not the service has them.
 */
const texts = () =>
  Object.fromEntries(Object.entries(noteTextsOf('me')).map(([id, { body }]) => [id, body]));

beforeEach(async () => {
  jest.useFakeTimers();
  setAppState = fakeAppState();
  app = openStore({ [TREE]: { body: { tree: [folder, written('One', 'first')] } } });
  // The texts in memory outlive a test, so each test writes different ones.
  app.store.dispatch(setUser({ _id: 'me' }));
  navigation = createNavigationContainerRef();
  render(
    <Provider store={app.store}>
      <NavigationContainer
        ref={navigation}
        initialState={{ routes: [{ name: 'Tabs' }, { name: 'MyNotes' }] }}
      >
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="Tabs">{() => null}</Stack.Screen>
          <Stack.Screen name="MyNotes" component={MyNotesScreen} />
          <Stack.Screen name="Todo">{() => null}</Stack.Screen>
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  // The list must have arrived before a note in it can be pressed.
  await pass();
  await press('One');
});
afterEach(async () => {
  // Lets pending work finish while the timers are still fake.
  await pass();
  jest.useRealTimers();
  await app.close();
});

test('a last text that comes after another note was opened is saved in its own note', async () => {
  await load('One');
  // Leaves "One" without an answer from its page, then opens another note.
  for (const name of ['Go back', 'Polity', 'Two']) await press(name);
  await load('Two');
  await save('Two', 'two');
  // First comes a save that the page had already posted, and on a slow phone much later the requested text.
  await save('One', 'on');
  await pass(4_000);
  // Neither the plain save nor four seconds have ended the first page, as its requested text is
  // still to come.
  expect([...mockPages.keys()]).toEqual(['One', 'Two']);
  await save('One', 'one', true);
  expect(texts()).toMatchObject({ one: 'one', two: 'two' });
  // The requested text has arrived, so the page of the note that was left is gone.
  expect([...mockPages.keys()]).toEqual(['Two']);
});

test('a foreign page in the web view of a note saves nothing', async () => {
  await load('One');
  const message = { type: 'save', name: 'One', body: '', isChanged: true, isFlushed: false };
  // The message is well formed but lacks the secret in front, so it has to be ignored.
  act(() => mockPages.get('One')!.view.onMessage(JSON.stringify(message)));
  await pass();
  // An earlier test may have left a text for this note, so the check is just that it wasn't
  // emptied.
  expect(texts().one).not.toBe('');
});

test('a new note is made once, and a refused one keeps its title', async () => {
  const CREATE = 'POST /notes';
  let answer = (_: { status?: number; body: object }) => {};
  // Holds the answer back, so that the presses below meet a request that is still under way.
  // `answer` belongs to the latest request.
  app.service.answers[CREATE] = () => new Promise((resolve) => (answer = resolve));
  await press('Go back');
  await press('New note');
  const title = () => screen.getByLabelText('Note title…');
  fireEvent.changeText(title(), 'Federalism');
  await press('Create');
  fireEvent(title(), 'submitEditing');
  await press('Create');
  await press('Cancel');
  // Submitting, a second "Create" and "Cancel" have neither sent another request nor, as the title
  // shows below, closed the form.
  expect(app.service.count(CREATE)).toBe(1);

  await act(async () => answer({ status: 400, body: { message: 'Too many notes.' } }));
  await pass();
  expect(title()).toHaveProp('value', 'Federalism');
  expect(screen.getByText('Too many notes.')).toBeTruthy();
  await press('Create');
  // The second request has replaced `answer`, so this accepts the new attempt.
  await act(async () => answer({ body: written('Federalism') }));
  await pass();
  expect(screen.queryByLabelText('Note title…')).toBeNull();
});

test.each([
  ['that is open', 'Polity', 'New note'],
  ['in the list', 'More for Polity', 'New Note Inside'],
])('a note made in a folder %s lies in that folder', async (_, ...steps) => {
  const CREATE = 'POST /notes';
  app.service.answers[CREATE] = { body: written('Federalism') };
  for (const name of ['Go back', ...steps]) await press(name);
  fireEvent.changeText(screen.getByLabelText('Note title…'), 'Federalism');
  await press('Create');
  // What was sent is checked, not the list: the prepared answer says nothing about the folder.
  const { body } = app.service.sent.find(({ line }) => line === CREATE)!;
  expect(JSON.parse(body)).toMatchObject({ name: 'Federalism', parentId: 'polity' });
});

test('a renamed note keeps its new name and its words, though the old ones still wait', async () => {
  // The service answers with an empty body, so the words seen at the end can only be those kept in
  // memory.
  app.service.answers['PUT /notes/writs'] = { body: written('Remedies') };
  for (const name of ['Go back', 'Polity', 'Writs']) await press(name);
  await load('Writs');
  await save('Writs', 'habeas corpus');
  await press('Go back');
  // The last answer of the page that was left: the same words, reported as unchanged.
  await save('Writs', 'habeas corpus', true, false);
  for (const name of ['More for Writs', 'Rename']) await press(name);
  fireEvent.changeText(screen.getByLabelText('New name…'), 'Remedies');
  await press('Rename');
  expect(screen.getByRole('button', { name: 'Remedies' })).toBeTruthy();
  expect(screen.getByText('habeas corpus')).toBeTruthy();
});

test('the screen waits for the last words, but not for a page that has hung', async () => {
  await load('One');
  await goHome();
  // The navigation is held back until the page has handed over its text.
  expect(currentScreen()).toBe('MyNotes');
  await save('One', 'last', true);
  expect([currentScreen(), texts().one]).toEqual(['Tabs', 'last']);

  act(() => navigation.navigate('MyNotes', { noteId: 'one' }));
  await pass();
  await load('One');
  await goHome();
  // This time no answer comes, and within five seconds the screen has to let go.
  await pass(5_000);
  expect(currentScreen()).toBe('Tabs');
});

test('a page that has not loaded has nothing to save and holds up nobody', async () => {
  // The page is mounted, but `load` was not called, so the screen leaves without waiting.
  await goHome();
  expect(currentScreen()).toBe('Tabs');
});

test.each<[string, () => void]>([
  ['the app goes to the background', () => setAppState('background')],
  ['another screen opens over it', () => navigation.navigate('Todo')],
])('the text is requested when %s', async (_, leave) => {
  await load('One');
  // Rules out an earlier request, so that the one below must come from leaving.
  expect(mockPages.get('One')!.isFlushed).toBe(false);
  act(leave);
  await pass();
  expect(mockPages.get('One')!.isFlushed).toBe(true);
  await save('One', 'in time', true);
  expect(texts().one).toBe('in time');
});

test('after the system has ended the page, a new one begins with the newest text', async () => {
  await load('One');
  await save('One', 'not yet sent');
  act(() => mockPages.get('One')!.view.onCrash());
  await pass();
  // The crash has led to a new mount, so this is the start of the second page. It has the saved
  // words, not the "first" with which the note came from the service.
  expect(mockPages.get('One')!.start.body).toBe('not yet sent');
});

test('a note that was deleted elsewhere keeps its last words, until its owner deletes it too', async () => {
  // Changes the tree that the service returns, then brings the app to the front, upon which the
  // screen reads it again.
  const setNotes = (...notes: NoteNode[]) => {
    app.service.answers[TREE] = { body: { tree: notes } };
    act(() => setAppState('active'));
    return pass();
  };
  // A text left by an earlier test would push the other note out of view.
  act(() => dropNoteTexts('me', ['one']));
  await press('Go back');
  await setNotes(folder, written('Lost'));
  await press('Lost');
  await load('Lost');
  await setNotes(folder);
  // The note has vanished from the tree, so its text is requested at once, before the user leaves.
  expect(mockPages.get('Lost')!.isFlushed).toBe(true);
  await save('Lost', 'kept words', true);
  // The page stays open for the user to write on.
  expect([...mockPages.keys()]).toEqual(['Lost']);
  await press('Go back');
  await save('Lost', 'kept words', true, false);
  // The service no longer has this note; it is listed because of the words that were kept.
  expect(screen.getByText('kept words')).toBeTruthy();

  for (const name of ['More for Lost', 'Delete']) await press(name);
  // Gives the dialog time to open before it is confirmed.
  await pass(100);
  act(() => void currentDialog()!.onConfirm!());
  await pass();
  expect(screen.queryByText('kept words')).toBeNull();
  // Deleting must remove the kept text too, or the note would come back with it.
  expect(texts().lost).toBeUndefined();
});

test.each([
  ['whoever has left is told', 'me', 'Delete failed'],
  ['whoever has signed in since is not told', 'other', undefined],
])('%s that a note is not deleted', async (_, userId, said) => {
  let answer = (_: object) => {};
  app.service.answers['DELETE /notes/one'] = () => new Promise((resolve) => (answer = resolve));
  for (const name of ['Go back', 'More for One', 'Delete']) await press(name);
  await pass(100);
  act(() => void currentDialog()!.onConfirm!());
  dialog.close();
  // The screen is left while the service still owes its answer, so the message can't depend on the
  // screen being there.
  await goHome();
  // Signs in the same user or another one, before the refusal arrives.
  act(() => void app.store.dispatch(setUser({ _id: userId })));
  await act(async () => answer({ status: 400, body: { message: 'Not now.' } }));
  await pass(1_000);
  expect(currentDialog()?.title).toBe(said);
  dialog.close();
});

test('to open a note, that one alone is read, unless it was changed elsewhere', async () => {
  const notes = [written('Same'), written('Changed'), written('Twice')];
  app.service.answers[TREE] = { body: { tree: notes } };
  app.service.answers['GET /notes/same'] = { body: notes[0] };
  app.service.answers['GET /notes/changed'] = {
    body: { ...notes[1], updatedAt: '2026-03-02T00:00:00Z' },
  };
  // In the second in which it was last read
  app.service.answers['GET /notes/twice'] = { body: { ...notes[2], body: '<p>New</p>' } };
  await press('Go back');
  act(() => setAppState('active'));
  await pass();
  // Counted after the new tree is in, so that what follows is due to opening notes alone.
  const before = app.service.count(TREE);
  await press('Same');
  expect(app.service.count('GET /notes/same')).toBe(1);
  expect(app.service.count(TREE)).toBe(before);
  for (const name of ['Go back', 'Changed']) await press(name);
  // The single note came back with a later `updatedAt`, so the whole tree is read once more.
  expect(app.service.count(TREE)).toBe(before + 1);
  for (const name of ['Go back', 'Twice']) await press(name);
  // Here `updatedAt` is the same and just the body differs, which must be noticed as well.
  expect(app.service.count(TREE)).toBe(before + 2);
});
