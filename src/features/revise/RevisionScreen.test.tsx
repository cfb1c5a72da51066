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
import { waitingAnswersSaved } from '../../api/savedAnswers';
import { RevisionScreen } from './RevisionScreen';

const REPORT = 'GET /report';
const REVISIONS = 'GET /revision-schedule/due';
const MISTAKES = 'GET /quiz/due-review';
const FADING = 'GET /quiz/power-check';
const FIGURES = [REPORT, REVISIONS, MISTAKES, FADING];
const TODOS = 'GET /todos';
const NOTES = 'GET /notes/tree';
const SAVE = 'POST /quiz/save-attempts-batch';

let opened: ReturnType<typeof openStore>;
let setAppState: ReturnType<typeof fakeAppState>;

/** What the service says once so many questions were answered today. */
const progress = (attempted: number, streak = attempted && 1) => ({
  body: { success: true, data: { summary: { attempted }, streak: { current: streak } } },
});

beforeEach(() => {
  // The clock moves on by minutes: not over midnight.
  jest.useFakeTimers({ advanceTimers: true, now: new Date().setHours(12) });
  setAppState = fakeAppState();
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

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const AWHILE = 5 * 60_000;
const counts = () => FIGURES.map(opened.service.count);

async function openTab(user: object = { _id: 'a' }) {
  opened.store.dispatch(setCredentials({ user, token: 'a' }));
  const { wrapper, leave } = inScreen(opened);
  render(<RevisionScreen />, { wrapper });
  await screen.findByText('99+');
  await pass(1000);
  return { leave: () => act(leave), goBack: () => act(() => navigationRef.goBack()) };
}

test('a tile tells its count, and nothing where none is known', async () => {
  const minuteAgo = new Date(Date.now() - 90_000).toISOString();
  const log = { date: localDateKey(), seconds: 30, sessions: 1, activeSince: minuteAgo };
  const note = { type: 'note' };
  const folder = { type: 'folder', children: [note, note] };
  Object.assign(opened.service.answers, {
    'GET /focus': { body: { success: true, logs: [log] } },
    'GET /notes/tree': { body: { success: true, tree: [folder, folder, note] } },
    'GET /timetable': { body: [{}, {}, {}] },
    'GET /habits': { status: 500, body: {} },
  });
  await openTab();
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
    expect(screen.getByRole('button', { name })).toBeTruthy();
  }
  expect(screen.getByText('99+')).toBeTruthy();
  expect(screen.getByText('99')).toBeTruthy();
});

describe('the notes are read for their number only while it is not known', () => {
  const { createNote, deleteNote, getNotesTree } = notesApi.endpoints;
  /** How often all notes came. */
  let readings: number;
  function notes(count: number) {
    const etag = `"${count}"`;
    // Too many for the phone to keep.
    const tree = [
      ...Array(count).fill({ type: 'note' }),
      { type: 'x', body: 'x'.repeat(1_048_576) },
    ];
    return ({ headers }: Request) => {
      if (headers.get('If-None-Match') === etag) return { status: 304, headers: { etag } };
      readings += 1;
      return { body: { tree }, headers: { etag } };
    };
  }
  const change = (request: ReturnType<typeof createNote.initiate | typeof deleteNote.initiate>) =>
    act(() => opened.store.dispatch(request as ReturnType<typeof createNote.initiate>));
  const shown = (count: number) =>
    screen.findByRole('button', { name: `My Notes. Your saved notes. ${count}` });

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
    expect(opened.service.count(NOTES)).toBe(2);
    expect(readings).toBe(1);

    Object.assign(opened.service.answers, { [NOTES]: notes(6), 'POST /notes': {} });
    await change(createNote.initiate({ type: 'note', name: 'New' }));
    await shown(6);
    expect(readings).toBe(1);
    // Without an answer, the service may still have deleted it.
    Object.assign(opened.service.answers, { [NOTES]: notes(4), 'DELETE /notes/a': 'unreachable' });
    await change(deleteNote.initiate('a'));
    await shown(4);
    expect(readings).toBe(2);
    opened.service.answers[NOTES] = notes(7);
    await restart();
    await shown(7);
    expect(readings).toBe(3);

    opened.service.answers[NOTES] = notes(1);
    act(() => void opened.store.dispatch(logout()));
    act(() => void opened.store.dispatch(setCredentials({ user: { _id: 'b' }, token: 'b' })));
    await shown(1);
  });

  test('what was read while a note was being made does not count', async () => {
    opened.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'a' }));
    let answer = () => {};
    opened.service.answers[NOTES] = () =>
      new Promise((resolve) => (answer = () => resolve({ body: { tree: [{ type: 'note' }] } })));
    const reading = opened.store.dispatch(getNotesTree.initiate(undefined, { subscribe: false }));
    await pass(10);
    opened.service.answers['POST /notes'] = {};
    await change(createNote.initiate({ type: 'note', name: 'New' }));
    opened.service.answers[NOTES] = notes(6);
    answer();
    await reading;
    await openTab();
    await shown(6);
  });
});

test('without an id only what needs none is asked for', async () => {
  await openTab({ name: 'Asha' });
  expect(screen.queryByText(/^Daily goal/)).toBeNull();
  expect(
    opened.service
      .lines()
      .filter((line) => !line.includes('track'))
      .sort(),
  ).toEqual([MISTAKES, FADING].sort());
});

test('a long streak is told whole', async () => {
  opened.service.answers[REPORT] = progress(1, 45);
  await openTab();
  expect(screen.getByText('45 days')).toBeTruthy();
});

test('when the tab or the app comes back after a while, what changes by itself is asked for again', async () => {
  const HABITS = 'GET /habits';
  opened.service.answers[HABITS] = { body: { success: true, habits: [] } };
  const tab = await openTab();
  expect(screen.getByText('Daily goal 0/20')).toBeTruthy();
  expect(counts()).toEqual([1, 1, 1, 1]);

  await tab.leave();
  await tab.goBack();
  act(() => setAppState('active'));
  await pass(1000);
  expect(counts()).toEqual([1, 1, 1, 1]);
  await tab.leave();
  await pass(AWHILE);
  act(() => setAppState('active'));
  await pass(1000);
  expect(counts()).toEqual([1, 1, 1, 1]);
  opened.service.answers[REPORT] = progress(3);
  await tab.goBack();
  await waitFor(() => expect(screen.getByText('Daily goal 3/20')).toBeTruthy());
  expect(screen.getByText('1 day')).toBeTruthy();
  expect(counts()).toEqual([2, 2, 2, 2]);

  opened.service.answers[REPORT] = 'unreachable';
  await pass(AWHILE);
  act(() => setAppState('active'));
  await pass(1000);
  expect(counts()).toEqual([3, 3, 3, 3]);
  expect(screen.getByText('Daily goal 3/20')).toBeTruthy();
  // Today asks for the tasks, too, and both tell how many are open.
  expect([TODOS, HABITS].map(opened.service.count)).toEqual([3, 1]);
});

test('an answer that left before the last answers were saved is followed by a newer one', async () => {
  const waiting: (() => void)[] = [];
  let answered = 0;
  opened.service.answers[REPORT] = () => {
    const answer = progress(answered);
    return new Promise((resolve) => waiting.push(() => resolve(answer)));
  };
  await openTab();
  expect(screen.getByText('Daily goal –/20')).toBeTruthy();
  answered = 20;
  act(() => void opened.store.dispatch(waitingAnswersSaved()));
  await pass(100);
  expect(waiting).toHaveLength(1);
  await act(async () => waiting.shift()!());
  await waitFor(() => expect(waiting).toHaveLength(1));
  await act(async () => waiting.shift()!());
  await waitFor(() => expect(screen.getByText('Daily goal 20/20')).toBeTruthy());
});

const saveAnswer = () => {
  const attempts = [{ questionId: 'a' }] as Attempt[];
  const { saveAttemptsBatch } = questionsApi.endpoints;
  return act(() => opened.store.dispatch(saveAttemptsBatch.initiate({ attempts })));
};

test('after an answer was saved, each figure that it changes is asked for once', async () => {
  opened.service.answers[SAVE] = { body: {} };
  await openTab();
  for (const path of FIGURES) {
    const answer = opened.service.answers[path];
    opened.service.answers[path] = () =>
      new Promise((resolve) => setTimeout(() => resolve(answer as object), 400));
  }
  await saveAnswer();
  await pass(1000);
  // Answers don't change what is to be read again.
  expect(counts()).toEqual([2, 1, 2, 2]);
});

test('answers that wait for a connection count for the goal; how many mistakes are left is not known', async () => {
  const tab = await openTab();
  const mistakes = 'Mistakes. Redo questions you got wrong';
  expect(screen.getByRole('button', { name: `${mistakes}. 100` })).toBeTruthy();
  await tab.leave();
  for (const path of [...FIGURES, SAVE]) opened.service.answers[path] = 'unreachable';
  await saveAnswer();
  await tab.goBack();
  await waitFor(() => expect(screen.getByRole('button', { name: mistakes })).toBeTruthy());
  expect(screen.queryByText('99')).toBeNull();
  expect(screen.getByText('Daily goal 1/20')).toBeTruthy();
  expect(screen.getByText('1 day')).toBeTruthy();
});
