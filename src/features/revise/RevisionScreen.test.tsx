/*
 * Renders the revision tab against a faked service and a faked clock, and checks which numbers its
 * tiles and goal card show and how often each is requested. Each test changes the service's
 * answers, opens the tab with openTab, and then moves time, navigation or the app's state. The
 * request counts matter as much as the texts, because they show whether a number was reloaded,
 * kept or worked out on the phone. The store and the app's state are set up anew for each test.
 */
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { fakeAppState } from '../../../jest/appState';
import { inScreen } from '../../../jest/inScreen';
import { openStore } from '../../../jest/openStore';
import { notesApi } from '../../api/notesApi';
import { questionsApi } from '../../api/questionsApi';
import type { Attempt } from '../../api/shapes/quiz';
import { localDateKey } from '../../core/dates';
import { navigationRef } from '../../core/navigation/navigationRef';
import { baseApi } from '../../core/requests/baseApi';
import { logout, setCredentials } from '../../core/session/authSlice';
import { queuedAnswersSaved } from '../../api/savedAnswers';
import { RevisionScreen } from './RevisionScreen';

const REPORT = 'GET /report';
const REVISIONS = 'GET /revision-schedule/due';
const MISTAKES = 'GET /quiz/due-review';
const FADING = 'GET /quiz/power-check';
/**
 * The order matters: counts() returns its numbers in it, so [2, 1, 2, 2] means that only the
 * revisions weren't reloaded.
 */
const FIGURES = [REPORT, REVISIONS, MISTAKES, FADING];
const TODOS = 'GET /todos';
const NOTES = 'GET /notes/tree';
const SAVE = 'POST /quiz/save-attempts-batch';

let opened: ReturnType<typeof openStore>;
let setAppState: ReturnType<typeof fakeAppState>;

/** The service's report after `attempted` answers today. */
const progress = (attempted: number, streak = attempted && 1) => ({
  body: { success: true, data: { summary: { attempted }, streak: { current: streak } } },
});

beforeEach(() => {
  // The tests advance the clock by minutes, which must not cross midnight.
  jest.useFakeTimers({ advanceTimers: true, now: new Date().setHours(12) });
  setAppState = fakeAppState();
  // With 100 due mistakes the badge reads "99+", which openTab waits for. A test that changes this
  // answer before opening the tab has to keep it above 99.
  opened = openStore({
    [REPORT]: progress(0),
    [REVISIONS]: { body: { success: true, data: { stats: { dueCount: 0 } } } },
    [MISTAKES]: { body: { success: true, stats: { dueNow: 100 } } },
    [FADING]: { body: { success: true, stats: { fading: 99 } } },
    [TODOS]: { body: { success: true, todos: [], page: 1, pages: 1, total: 7 } },
  });
});
afterEach(async () => {
  jest.useRealTimers();
  await act(opened.close);
});

/**
 * The async variant lets promises settle between timers, so requests and their follow-ups can
 * finish within the time that passes.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const AWHILE = 5 * 60_000;
const counts = () => FIGURES.map(opened.service.count);

/**
 * Signs in first, since the tab's requests depend on the user. The badge shows that the first
 * answers have arrived, and the extra second leaves time for the others.
 */
async function openTab(user: object = { _id: 'a' }) {
  opened.store.dispatch(setCredentials({ user, token: 'a' }));
  const { wrapper, leave } = inScreen(opened);
  render(<RevisionScreen />, { wrapper });
  await screen.findByText('99+');
  await pass(1000);
  return { leave: () => act(leave), goBack: () => act(() => navigationRef.goBack()) };
}

test('a tile shows its count, and nothing while it is unknown', async () => {
  // The running session counts, too: 90 seconds since its start and 30 logged ones make the 2
  // minutes on the Focus tile.
  const minuteAgo = new Date(Date.now() - 90_000).toISOString();
  const log = { date: localDateKey(), seconds: 30, sessions: 1, activeSince: minuteAgo };
  const note = { type: 'note' };
  // Only notes count, not folders: two folders with two notes each and a single note make 5.
  const folder = { type: 'folder', children: [note, note] };
  Object.assign(opened.service.answers, {
    'GET /focus': { body: { success: true, logs: [log] } },
    'GET /notes/tree': { body: { success: true, tree: [folder, folder, note] } },
    'GET /timetable': { body: [{}, {}, {}] },
    'GET /habits': { status: 500, body: {} },
  });
  await openTab();
  // No number follows the revision schedule, where 0 are due, nor the habits, whose request fails.
  // The tasks show the total of 7 although the loaded page is empty.
  for (const name of [
    'Mistakes. Redo questions you got wrong. 100',
    'Power Check. Re-test questions you got right. 99',
    'Revision Schedule. Your 1·3·7·15·30 day revision ladder',
    'To-Do. Tasks and reminders. 7',
    'My Notes. Your saved notes. 5',
    'Timetable. Plan your study blocks. 3',
    'Focus. Focus timer & sessions. 2',
    'Habit Tracker. Build study habits',
    'Study Plan. Your personalized plan',
  ]) {
    expect(await screen.findByRole('button', { name })).toBeTruthy();
  }
  // Only the visible badge is cut off at 99; the button's name above has the full 100.
  expect(screen.getByText('99+')).toBeTruthy();
  expect(screen.getByText('99')).toBeTruthy();
});

describe('all notes are loaded for their number only if it is unknown', () => {
  const { createNote, deleteNote, getNotesTree } = notesApi.endpoints;
  /** How often all notes were loaded. */
  let readings: number;
  function notes(count: number) {
    const etag = `"${count}"`;
    // Too large for the phone's cache.
    const tree = [
      ...Array(count).fill({ type: 'note' }),
      { type: 'x', body: 'x'.repeat(1_048_576) },
    ];
    // A request with the current tag gets a 304 without a body and isn't counted, so readings can
    // stay below the number of requests.
    return ({ headers }: Request) => {
      if (headers.get('If-None-Match') === etag) return { status: 304, headers: { etag } };
      readings += 1;
      return { body: { tree }, headers: { etag } };
    };
  }
  // The cast only unites the two request types for dispatch; a deletion is still sent as one.
  const change = (request: ReturnType<typeof createNote.initiate | typeof deleteNote.initiate>) =>
    act(() => opened.store.dispatch(request as ReturnType<typeof createNote.initiate>));
  const shown = (count: number) =>
    screen.findByRole('button', { name: `My Notes. Your saved notes. ${count}` });

  // Drops what the store has cached from requests but keeps the phone itself, so whatever was
  // remembered outside that cache is still there.
  async function restart() {
    screen.unmount();
    opened.store.dispatch(baseApi.util.resetApiState());
    await openTab();
  }

  beforeEach(() => {
    readings = 0;
    opened.service.answers[NOTES] = notes(5);
  });

  test('not at the next start or for a new one, but after a deletion, a change elsewhere and another sign-in', async () => {
    await openTab();
    await shown(5);
    await restart();
    await shown(5);
    // The second start did ask the service, but its tag still matched, so the notes weren't sent
    // again.
    expect(opened.service.count(NOTES)).toBe(2);
    expect(readings).toBe(1);

    Object.assign(opened.service.answers, { [NOTES]: notes(6), 'POST /notes': {} });
    await change(createNote.initiate({ type: 'note', name: 'New' }));
    await shown(6);
    // The 6 is the known 5 plus the new note: loading the tree would have raised readings to 2.
    expect(readings).toBe(1);
    // Without an answer, the note may still have been deleted.
    Object.assign(opened.service.answers, { [NOTES]: notes(4), 'DELETE /notes/a': 'unreachable' });
    await change(deleteNote.initiate('a'));
    await shown(4);
    expect(readings).toBe(2);
    // Stands for notes that were added on another device. The tag differs from the remembered one,
    // so the restart loads everything.
    opened.service.answers[NOTES] = notes(7);
    await restart();
    await shown(7);
    expect(readings).toBe(3);

    // The second user must not see the 7 of the first.
    opened.service.answers[NOTES] = notes(1);
    act(() => void opened.store.dispatch(logout()));
    act(() => void opened.store.dispatch(setCredentials({ user: { _id: 'b' }, token: 'b' })));
    await shown(1);
  });

  test('an answer from before a note was created is ignored', async () => {
    opened.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'a' }));
    // Replaced once the request arrives, so that the test decides when the service answers.
    let answer = () => {};
    opened.service.answers[NOTES] = () =>
      new Promise((resolve) => (answer = () => resolve({ body: { tree: [{ type: 'note' }] } })));
    const reading = opened.store.dispatch(getNotesTree.initiate(undefined, { subscribe: false }));
    // Gives the request time to reach the service; before that, answer would still be the empty
    // function.
    await pass(10);
    opened.service.answers['POST /notes'] = {};
    await change(createNote.initiate({ type: 'note', name: 'New' }));
    // Applies to later requests only. The one that is waiting still brings a tree with a single
    // note, which must not win over the 6.
    opened.service.answers[NOTES] = notes(6);
    answer();
    await reading;
    await openTab();
    await shown(6);
  });
});

// The goal card is missing as well, because the report is among the requests that aren't sent.
// Both lists are sorted, as the order of the requests doesn't matter.
test('for a user without an identifier, only requests that need none are sent', async () => {
  await openTab({ name: 'Asha' });
  expect(screen.queryByText(/^Daily goal/)).toBeNull();
  expect(
    opened.service
      .lines()
      .filter((line) => !line.includes('track'))
      .sort(),
  ).toEqual([MISTAKES, FADING].sort());
});

test('a long streak is shown in full', async () => {
  opened.service.answers[REPORT] = progress(1, 45);
  await openTab();
  expect(screen.getByText('45 days')).toBeTruthy();
});

test('when the tab or the app is opened again after a while, counts that change by themselves are reloaded', async () => {
  // Habits are the counterexample: they are requested once in the whole test.
  const HABITS = 'GET /habits';
  opened.service.answers[HABITS] = { body: { success: true, habits: [] } };
  const tab = await openTab();
  expect(screen.getByText('Daily goal 0/20')).toBeTruthy();
  expect(counts()).toEqual([1, 1, 1, 1]);

  // A quick return, and an app that becomes active right away, find figures that are still fresh.
  await tab.leave();
  await tab.goBack();
  act(() => setAppState('active'));
  await pass(1000);
  expect(counts()).toEqual([1, 1, 1, 1]);
  // Now enough time has passed, but the tab isn't in front, so the active app alone reloads
  // nothing. Only going back does.
  await tab.leave();
  await pass(AWHILE);
  act(() => setAppState('active'));
  await pass(1000);
  expect(counts()).toEqual([1, 1, 1, 1]);
  // Without a second argument, progress gives a streak of 1 for any answers, hence the "1 day"
  // below.
  opened.service.answers[REPORT] = progress(3);
  await tab.goBack();
  await waitFor(() => expect(screen.getByText('Daily goal 3/20')).toBeTruthy());
  expect(screen.getByText('1 day')).toBeTruthy();
  expect(counts()).toEqual([2, 2, 2, 2]);

  // The reload is tried, as the counts show, but its failure leaves the last known 3 on the card.
  opened.service.answers[REPORT] = 'unreachable';
  await pass(AWHILE);
  act(() => setAppState('active'));
  await pass(1000);
  expect(counts()).toEqual([3, 3, 3, 3]);
  expect(screen.getByText('Daily goal 3/20')).toBeTruthy();
  // The Today screen loads the tasks, too, and both show how many are open.
  expect([TODOS, HABITS].map(opened.service.count)).toEqual([3, 1]);
});

test('a report from before the last answers were saved is loaded again', async () => {
  const waiting: (() => void)[] = [];
  let answered = 0;
  opened.service.answers[REPORT] = () => {
    // Made when the request arrives, not when it is released: the first report says 0 even if it
    // is delivered after the answers were saved.
    const answer = progress(answered);
    return new Promise((resolve) => waiting.push(() => resolve(answer)));
  };
  await openTab();
  expect(screen.getByText('Daily goal –/20')).toBeTruthy();
  answered = 20;
  act(() => void opened.store.dispatch(queuedAnswersSaved()));
  await pass(100);
  // The save doesn't start a second request next to the running one; that follows only once the
  // first has been answered.
  expect(waiting).toHaveLength(1);
  await act(async () => waiting.shift()!());
  await waitFor(() => expect(waiting).toHaveLength(1));
  await act(async () => waiting.shift()!());
  await waitFor(() => expect(screen.getByText('Daily goal 20/20')).toBeTruthy());
});

/**
 * Saves a single answer. The cast allows an attempt with nothing but the question's id.
 */
const saveAnswer = () => {
  const attempts = [{ questionId: 'a' }] as Attempt[];
  const { saveAttemptsBatch } = questionsApi.endpoints;
  return act(() => opened.store.dispatch(saveAttemptsBatch.initiate({ attempts })));
};

test('after an answer was saved, each figure that it changes is reloaded once', async () => {
  opened.service.answers[SAVE] = { body: {} };
  await openTab();
  for (const path of FIGURES) {
    // Read before it is replaced, as the new function has to return the old answer. The delay of
    // 400 ms keeps each reload running for a while, so that a second request for the same figure
    // would show up in the counts.
    const answer = opened.service.answers[path];
    opened.service.answers[path] = () =>
      new Promise((resolve) => setTimeout(() => resolve(answer as object), 400));
  }
  await saveAnswer();
  await pass(1000);
  // Answers don't change the revision schedule.
  expect(counts()).toEqual([2, 1, 2, 2]);
});

test('answers that wait for a connection count for the goal, and leave the number of mistakes unknown', async () => {
  const tab = await openTab();
  const mistakes = 'Mistakes. Redo questions you got wrong';
  expect(screen.getByRole('button', { name: `${mistakes}. 100` })).toBeTruthy();
  await tab.leave();
  // Neither the answer nor a reload gets through, so what the tab shows next comes from the phone.
  for (const path of [...FIGURES, SAVE]) opened.service.answers[path] = 'unreachable';
  await saveAnswer();
  await tab.goBack();
  await waitFor(() => expect(screen.getByRole('button', { name: mistakes })).toBeTruthy());
  // The Power Check number is gone as well, since an unsaved answer may have changed it. The goal
  // still moves from 0 to 1 and the streak starts.
  expect(screen.queryByText('99')).toBeNull();
  expect(screen.getByText('Daily goal 1/20')).toBeTruthy();
  expect(screen.getByText('1 day')).toBeTruthy();
});
