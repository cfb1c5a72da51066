/*
 * Drives the dock through a real store, with fakes in place of the service, the clock, the app
 * state and the current route. A test opens the dock, sets the service's next answers before the
 * action that asks for them, then checks what is shown or how many requests were sent. Storage,
 * route, service and store are set up again before each test, so none depends on what another left
 * behind. Time passes on the fake clock, so anything that waits needs a step of it inside act.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { fakeAppState } from '../../../jest/appState';
import { fakeService } from '../../../jest/fakeService';
import { doubleTap } from '../../../jest/tap';
import { todoApi } from '../../api/todoApi';
import { createStore, type AppStore } from '../../app/store';
import { localDateKey } from '../../core/dates';
import { storage } from '../../core/kv';
import { navigationRef } from '../../core/navigation/navigationRef';
import { baseApi } from '../../core/requests/baseApi';
import { logout, setCredentials } from '../../core/session/authSlice';
import { withinWindow } from './dockPosition';
import { StudyDock } from './StudyDock';

let route: string;
/**
 * The listeners registered through the mocked navigation; goTo calls them in place of a navigator.
 */
const followers = new Set<() => void>();
jest.spyOn(navigationRef, 'isReady').mockReturnValue(true);
jest.spyOn(navigationRef, 'getCurrentRoute').mockImplementation(() => ({ key: '', name: route }));
jest.spyOn(navigationRef, 'addListener').mockImplementation((_, listener) => {
  followers.add(listener as () => void);
  return () => void followers.delete(listener as () => void);
});

let store: AppStore;
let service: ReturnType<typeof fakeService>;
let setAppState: ReturnType<typeof fakeAppState>;

/**
 * Runs the action, then 50 ms of fake time, inside act. The async timer call also lets promises
 * continue between timers, so that answers and the renders they cause are done before the test
 * looks at the screen.
 */
const settled = (action = () => {}) =>
  act(async () => {
    action();
    await jest.advanceTimersByTimeAsync(50);
  });
const goTo = (name: string) =>
  settled(() => {
    // Set before the listeners run, because they may ask for the current route at once.
    route = name;
    followers.forEach((follow) => follow());
  });

beforeEach(() => {
  // The clock must be set first, since the log below takes its day and start from it. In
  // mid-morning, 90 seconds ago is still the same local day.
  jest.useFakeTimers({ now: new Date(2026, 11, 23, 10) });
  storage.clearAll();
  route = 'Home';
  // 3600 recorded seconds and 90 running ones make 3690, shown as 1:01:30.
  const log = { date: localDateKey(), seconds: 3600, activeSince: new Date(Date.now() - 90_000) };
  const note = { _id: 'n', title: '', body: '  Rivers that rise in the Ghats ', isPinned: true };
  const tasks = ['a', 'b'].map((text) => ({ _id: text, text, isPinned: true, isCompleted: false }));
  service = fakeService({
    'GET /health': {},
    'GET /focus': { body: { logs: [log] } },
    'GET /todos': { body: { todos: tasks, page: 1, pages: 1 } },
    'GET /sticky-notes': { body: { notes: [note] } },
    'PUT /sticky-notes/n': { body: { success: true } },
    'POST /focus/heartbeat': { body: { success: true } },
  });
  setAppState = fakeAppState();
  store = createStore();
});

// Empties the query cache through settled, so that work it still causes runs within the test that
// began it.
afterEach(() => settled(() => store.dispatch(baseApi.util.resetApiState())));

async function openDock() {
  // Without a signed-in user the dock renders nothing, so the credentials are stored before the
  // first render.
  store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
  render(
    <Provider store={store}>
      <StudyDock />
    </Provider>,
  );
  await settled();
}

it('shows timer, tasks and notes, but not on the screen that shows them itself', async () => {
  await openDock();
  expect(screen.getByText('1:01:30')).toBeTruthy();
  // The title is empty, so the row is named after the body: trimmed, and cut after 22 characters.
  expect(screen.getByText('Rivers that rise in th')).toBeTruthy();

  await goTo('Todo');
  expect(screen.queryByText('Pinned tasks')).toBeNull();
  // The timer, two tasks and one note. The tasks count even on the screen where the dock leaves
  // them out.
  expect(screen.getByText('4')).toBeTruthy();
  await goTo('Login');
  expect(screen.queryByText('Study Dock')).toBeNull();
});

it('keeps a ticked task in its place until another screen opens, but no longer counts it', async () => {
  service.answers['PUT /todos/a'] = { body: { success: true } };
  await openDock();
  const task = (name: string) => screen.queryByRole('checkbox', { name });
  const other = { _id: 'b', text: 'b', isPinned: true, isCompleted: false };
  const others = { body: { todos: [other], page: 1, pages: 1 } };
  // From now on the service lists b alone, so a can stay on the screen only if the dock holds it.
  service.answers['GET /todos'] = others;
  await settled(() => fireEvent.press(task('a')!));
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(task('a')).toBeChecked();
  expect(screen.getByText('3')).toBeTruthy();
  // Another part of the screen ticks a task, too.
  service.answers['PUT /todos/b'] = { body: { success: true } };
  // Changes the object inside `others`, so that later loads give b as completed.
  other.isCompleted = true;
  const { updateTodo } = todoApi.endpoints;
  // Dispatched directly, so the dock's own handler never holds b; its row must stay all the same.
  // The timer and the note are left to count: 2.
  await settled(() => void store.dispatch(updateTodo.initiate({ id: 'b', isCompleted: true })));
  expect(task('b')).toBeChecked();
  expect(screen.getByText('2')).toBeTruthy();
  await goTo('Feed');
  expect([task('a'), task('b')]).toEqual([null, null]);
});

it('treats a double tap as one tap, and moves no other row under it', async () => {
  service.answers['PUT /todos/a'] = { body: { success: true } };
  await openDock();
  const tasks = () =>
    screen.getAllByRole('checkbox').map(({ props }) => props.accessibilityLabel as string);
  // The control is passed as a function, so that it can be looked up when tapped: its label may
  // change after the first tap.
  const tapTwice = (control: string) =>
    settled(() => doubleTap(() => screen.getAllByLabelText(control)[0]!));
  const log = { date: localDateKey(), seconds: 3700, activeSince: null };
  service.answers['POST /focus/stop'] = { body: { log } };
  service.answers['GET /focus'] = { body: { logs: [log] } };
  await tapTwice('Pause focus timer');
  expect(screen.getByRole('button', { name: 'Start focus timer' })).toBeTruthy();
  expect(service.count('POST /focus/stop')).toBe(1);

  await tapTwice('a');
  expect(screen.getByRole('checkbox', { name: 'a' })).toBeChecked();
  service.answers['GET /todos'] = { body: { todos: [], page: 1, pages: 1 } };
  await tapTwice('Unpin task');
  // One request for the tick and one for unpinning: four taps, two changes.
  expect(service.count('PUT /todos/a')).toBe(2);
  expect(screen.getByRole('button', { name: 'Pin task' })).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(tasks()).toEqual(['a', 'b']);
  // The timer is neither running nor pinned by now, so its row is there only because the tap held
  // it.
  expect(screen.getByText(/Paused/)).toBeTruthy();
  await goTo('Feed');
  expect([screen.queryByText(/Paused/), screen.queryByRole('checkbox')]).toEqual([null, null]);
});

it('reports the running timer on every route, and nothing for a guest', async () => {
  await openDock();
  // The dock shows nothing on this route, but its component stays mounted, and the heartbeat with
  // it.
  await goTo('Login');
  await act(() => jest.advanceTimersByTimeAsync(50_000));
  expect(service.count('POST /focus/heartbeat')).toBe(2);

  // Logging out removes the user, which unmounts the part that sends heartbeats, so the count
  // stays at 2.
  await settled(() => store.dispatch(logout()));
  await act(() => jest.advanceTimersByTimeAsync(50_000));
  expect(service.count('POST /focus/heartbeat')).toBe(2);
});

it('stays hidden until its bubble is pressed, also after a restart', async () => {
  await openDock();
  fireEvent.press(screen.getByRole('button', { name: 'Hide dock' }));
  // Storage outlives the unmount, so the second mount reads the hidden flag back and shows the
  // bubble.
  screen.unmount();
  await openDock();
  fireEvent.press(screen.getByRole('button', { name: 'Show Study Dock — 4 items' }));
  expect(screen.getByText('Study Dock')).toBeTruthy();
});

it.each([
  [
    { x: 500, y: 900 },
    { x: 136, y: 620 },
  ],
  [
    { x: -20, y: 3 },
    { x: 0, y: 24 },
  ],
])('is dropped within the window: %j', (dropped, point) => {
  // The panel is 216 wide, so x ends at 360 - 216 - 8 = 136 and y at 740 - 120 = 620. The second
  // point is raised to the left edge and to the top inset, 24.
  expect(withinWindow(dropped, { width: 360, height: 740 }, 24)).toEqual(point);
});

it('loads the timer again after a start without a connection', async () => {
  const focus = service.answers['GET /focus']!;
  service.answers['GET /focus'] = { status: 500 };
  await openDock();
  expect(screen.queryByText('1:01:30')).toBeNull();
  service.answers['GET /focus'] = focus;
  // Nothing is pressed here: the logs must be loaded again by themselves.
  await act(() => jest.advanceTimersByTimeAsync(30_100));
  expect(screen.getByText(/Focusing/)).toBeTruthy();
});

it('notices on the return to the app that the service has ended the timer', async () => {
  await openDock();
  const log = { date: localDateKey(), seconds: 3700, activeSince: null };
  service.answers['GET /focus'] = { body: { logs: [log] } };
  await settled(() => setAppState('background'));
  // The running timer makes the log query load again on focus, which brings the ended log.
  await settled(() => setAppState('active'));
  expect(screen.queryByText(/Focusing/)).toBeNull();
});

it.each([200, 404])('notices an end by a late heartbeat with the answer %d', async (status) => {
  service.answers['POST /focus/heartbeat'] = { status };
  await openDock();
  await act(() => jest.advanceTimersByTimeAsync(50_000));
  await settled(() => setAppState('background'));
  // Moves the clock without firing timers, as when the system suspends the app: no heartbeat is
  // sent for these 50 seconds.
  jest.setSystemTime(Date.now() + 50_000);
  await settled(() => setAppState('active'));
  // The load on return still finds a running log. The end is put into the answers afterwards, so
  // it has to be noticed after the next heartbeat, whichever status that one gets.
  expect(screen.getByText(/Focusing/)).toBeTruthy();
  const log = { date: localDateKey(), seconds: 3700, activeSince: null };
  service.answers['GET /focus'] = { body: { logs: [log] } };
  await act(() => jest.advanceTimersByTimeAsync(25_100));
  expect(screen.queryByText(/Focusing/)).toBeNull();
});

it('leaves the logs for the return while a hidden tab sends heartbeats', async () => {
  await openDock();
  await act(() => jest.advanceTimersByTimeAsync(25_100));
  await settled(() => setAppState('background'));
  jest.setSystemTime(Date.now() + 50_000);
  await act(() => jest.advanceTimersByTimeAsync(25_100));
  const reads = () => service.count('GET /focus');
  // A second heartbeat was sent in the background, but the logs were still read just once, at the
  // start.
  expect([service.count('POST /focus/heartbeat'), reads()]).toEqual([2, 1]);
  await settled(() => setAppState('active'));
  expect(reads()).toBe(2);
});
