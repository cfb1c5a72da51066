/*
 * Drives changes through a store against a scripted service and checks which requests leave, when,
 * and what their callers hear. Giving a route the answer silence keeps its first change in flight,
 * so later ones pile up behind it. A test then signs out, switches the exam, calls
 * sendWaitingChanges or lets the time-out pass, and compares heard() or the outcomes. Replacing an
 * entry in app.service.answers doesn't settle requests that already wait in silence; they end only
 * when they are aborted.
 */
import { act, renderHook } from '@testing-library/react-native';
import { inScreen } from '../../../jest/inScreen';
import { openStore } from '../../../jest/openStore';
import { booksApi } from '../../api/booksApi';
import { habitApi } from '../../api/habitApi';
import { notificationApi } from '../../api/notificationApi';
import { pinsApi } from '../../api/pinsApi';
import { questionsApi } from '../../api/questionsApi';
import { stickyNotesApi } from '../../api/stickyNotesApi';
import { todoApi } from '../../api/todoApi';
import { resetContent } from '../contentReset';
import { currentDialog, dialog } from '../dialog';
import { getConnectionState, isCutOff } from '../offline/connectivity';
import { logout, setCredentials } from '../session/authSlice';
import { useDraft } from '../useDraft';
import { sendWaitingChanges } from './changeQueue';
import { wasAborted } from './failureMessage';
import type { ApiError } from './types';

jest.mock('../offline/connectivity', () => ({
  ...jest.requireActual<object>('../offline/connectivity'),
  getConnectionState: jest.fn(),
  isCutOff: jest.fn(),
}));

type Outcome = { error?: ApiError };

let app: ReturnType<typeof openStore>;
const send = (change: unknown) => app.store.dispatch(change as never) as Promise<Outcome>;
const signInAs = (_id: string, dataName = 'one') =>
  act(() => {
    const user = { _id, selectedExam: { country: '', exam: '', language: '', dataName } };
    app.store.dispatch(setCredentials({ user, token: `${_id} ${dataName}` }));
  });
const edit = (text: string, id = 'a') => todoApi.endpoints.updateTodo.initiate({ id, text });

/** The changes that were sent, each with its token. */
const heard = () =>
  app.service.sent
    .filter(({ line }) => !line.startsWith('GET'))
    .map(({ line, headers }) => `${headers.get('authorization')} ${line}`);

/** No answer until the time-out. */
const silence = ({ signal }: Request) =>
  new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(new TypeError('Aborted')));
  });

/** Yields after each second: on a busy machine, the steps of a request need real turns of the event loop. */
async function pass(seconds: number) {
  for (; seconds > 0; seconds--) {
    await jest.advanceTimersByTimeAsync(1_000);
    await new Promise(setImmediate);
  }
}

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  jest.mocked(getConnectionState).mockReturnValue('online');
  app = openStore({});
  dialog.close();
  signInAs('a');
});
afterEach(async () => {
  jest.useRealTimers();
  await app.close();
});

describe('what waits behind a change without an answer', () => {
  const OTHER_EXAM = 'The exam was changed before your last change could be saved.';

  // The last column is the expected text of the dialog: only the change of exam tells the user,
  // while the other two cases expect none.
  test.each<[string, () => void, said: string | undefined]>([
    ['somebody else signs in', () => signInAs('b'), undefined],
    ['its user signs out', () => act(() => void app.store.dispatch(logout())), undefined],
    ['another exam is chosen', () => signInAs('a', 'two'), OTHER_EXAM],
  ])('is not sent if %s, and its words stay', async (_, happen, said) => {
    const pins = { body: { data: [] } };
    const checklist = [{ _id: 'one', text: 'Writs', done: false }];
    const lines = [
      'PUT /todos/a',
      'PATCH /habits/a/toggle',
      'POST /pins/toggle',
      'PUT /sticky-notes/a',
    ];
    for (const line of lines) app.service.answers[line] = silence;
    Object.assign(app.service.answers, {
      'GET /pins': pins,
      'GET /habits': { body: { habits: [] } },
    });
    await send(pinsApi.endpoints.getPins.initiate());
    await send(habitApi.endpoints.getHabits.initiate());
    const pin = { section: 'ebook', itemKey: 'b1', label: 'Polity' } as const;
    const tick = { id: 'a', tick: { checklist, at: 0 } };
    const changes = [
      () => edit('Older'),
      () => habitApi.endpoints.toggleHabitDate.initiate({ id: 'a', date: '2026-05-08' }),
      () => pinsApi.endpoints.togglePin.initiate(pin),
      () => stickyNotesApi.endpoints.updateStickyNote.initiate(tick),
    ];
    // Seven changes for four routes: the first four are in flight, and the repeated habit, pin and
    // sticky note wait behind their equals. 'Newer' from the form below will wait behind 'Older'.
    for (const change of [...changes, ...changes.slice(1)]) void send(change());

    const open = () =>
      renderHook(() => useDraft('task a', 'Old', { isEdit: true }), {
        wrapper: inScreen(app).wrapper,
      });
    const form = open();
    act(() => form.result.current.write('Newer'));
    act(
      () => void form.result.current.save(() => send(edit('Newer')), { refusedText: 'Not saved' }),
    );
    await act(() => pass(2));
    expect(heard()).toHaveLength(4);

    happen();
    act(() => resetContent(app.store.dispatch));
    // Unmounted, so that the form opened later must take its words from what was kept and not from
    // this hook's state.
    form.unmount();
    for (const line of lines) app.service.answers[line] = {};
    // Once the time-out has passed, the turn of the waiting changes comes, but their owner is no
    // longer the current one: the queue drops them, although the service would now accept them.
    await act(() => pass(70));
    expect(heard()).toHaveLength(4);
    expect(currentDialog()?.message).toBe(said);
    signInAs('a');
    expect(open().result.current.words).toBe('Newer');
    // The dropped changes don't block the next ones.
    for (const change of changes) expect((await send(change())).error).toBeUndefined();
  });

  test('is sent once all before it have timed out', async () => {
    app.service.answers['PUT /todos/a'] = silence;
    app.service.answers['PUT /todos/b'] = {};
    const begunAt = Date.now();
    const timedOutAt: number[] = [];
    for (const text of ['1', '2', '3']) {
      void send(edit(text)).then(({ error }) => {
        if (error!.data!.inDoubt) timedOutAt.push(Math.round((Date.now() - begunAt) / 1000));
      });
    }
    // Another thing has a queue of its own.
    expect((await send(edit('6', 'b'))).error).toBeUndefined();
    await pass(90);
    // Each change leaves only when the one before has given up, 29 s after its start: 0 to 29, 29
    // to 58, 58 to 87. Sent together, all three would end at 29.
    expect(timedOutAt).toEqual([29, 58, 87]);
    app.service.answers['PUT /todos/a'] = {};
    expect((await send(edit('7'))).error).toBeUndefined();
  });

  test('counts as saved after a change of exam if it was sent as the app was left', async () => {
    const tick = () => {
      const checklist = [{ _id: 'one', text: 'Writs', done: false }];
      return stickyNotesApi.endpoints.updateStickyNote.initiate({
        id: 'a',
        tick: { checklist, at: 0 },
      });
    };
    const lines = ['PUT /todos/a', 'PUT /sticky-notes/a'];
    for (const line of lines) app.service.answers[line] = silence;
    for (const text of ['Older', 'Newer', 'Newest']) void send(edit(text));
    for (const change of [tick(), tick()]) void send(change);
    await pass(1);
    for (const line of lines) app.service.answers[line] = {};
    // Must come before the switch, so that the copies go out for user a and exam one. 'Newer' gets
    // no copy, as 'Newest' overwrites its text.
    sendWaitingChanges();
    signInAs('a', 'two');
    act(() => resetContent(app.store.dispatch));
    await act(() => pass(30));
    // These are 'Older', the first tick, and the copies of 'Newest' and of the second tick. At
    // their turns, the two copied changes end with the answers to their copies, so nothing else
    // leaves and no dialog opens.
    expect(heard()).toHaveLength(4);
    expect(currentDialog()).toBeNull();
    // The next tick doesn't join those that are saved.
    await send(tick());
    expect(heard()).toHaveLength(5);
  });

  test('isn’t refused if the thing was deleted just before the app was left', async () => {
    let isDeleted = false;
    app.service.answers['PUT /todos/a'] = silence;
    // The deletion comes twice, as a copy and at its turn. The second one gets 404, which must not
    // reach the caller as a refusal, since the copy may have done the work.
    app.service.answers['DELETE /todos/a'] = () => {
      const status = isDeleted ? 404 : 200;
      isDeleted = true;
      return { status };
    };
    const changes = [edit('Older'), edit('Newer'), todoApi.endpoints.deleteTodo.initiate('a')];
    const outcomes = Promise.all(changes.map(send));
    await pass(1);
    app.service.answers['PUT /todos/a'] = () => ({ status: isDeleted ? 404 : 200 });
    sendWaitingChanges();
    await pass(30);
    const errors = (await outcomes).map(({ error }) => error);
    expect(errors.filter((error) => error && !wasAborted(error))).toEqual([]);
  });

  test('is sent again if its copy was lost, although a deletion of other things was copied, too', async () => {
    const line = 'DELETE /books/highlights';
    app.service.answers[line] = silence;
    for (const subTopicId of ['a', 'b', 'c']) {
      // The three share a URL but name different things in the body, so none makes another
      // obsolete: each must be sent at its turn even after a copy.
      void send(booksApi.endpoints.deleteAllHighlights.initiate({ subTopicId }));
    }
    await pass(1);
    const deleted: unknown[] = [];
    let answer: 'unreachable' | object = 'unreachable';
    app.service.answers[line] = async (request) => {
      deleted.push(((await request.json()) as { subTopicId: string }).subTopicId);
      return answer;
    };
    sendWaitingChanges();
    await pass(1);
    answer = {};
    await pass(30);
    // First come the lost copies of b and c, then a, whose first request went to silence and isn't
    // noted, then b and c at their turns.
    expect(deleted.join(' ')).toBe('b c a b c');
  });

  test('does not include the sign-out’s request to end push messages', async () => {
    const device = { token: 'device-1', platform: 'android', deviceName: 'Pixel' } as const;
    const { registerPushToken, unregisterPushToken } = notificationApi.endpoints;
    app.service.answers['POST /notifications/push-token'] = silence;
    app.service.answers['DELETE /notifications/push-token'] = {};
    void send(registerPushToken.initiate(device));
    // The user signs out long before the registration times out.
    void send(unregisterPushToken.initiate({ token: device.token }));
    // 100 ms is far below the time-out, so the second request can be heard only if it didn't wait
    // for the first.
    await jest.advanceTimersByTimeAsync(100);
    expect(heard()).toHaveLength(2);
  });

  test('is sent even if the phone hasn’t noticed yet that it is back online', async () => {
    jest.mocked(getConnectionState).mockReturnValue('device-offline');
    app.service.answers['PUT /todos/a'] = {};
    // 'Newer' waits behind 'Older', so both ways of leaving are covered: at once and from the
    // queue. The reported state alone must not stop either.
    const edits = await Promise.all([send(edit('Older')), send(edit('Newer'))]);
    expect(edits.map(({ error }) => error)).toEqual([undefined, undefined]);
  });

  test('fails as offline if the connection broke while it waited', async () => {
    app.service.answers['PUT /todos/a'] = silence;
    void send(edit('Older'));
    await pass(1);
    jest.mocked(getConnectionState).mockReturnValue('device-offline');
    jest.mocked(isCutOff).mockResolvedValue(true);
    const newer = send(edit('Newer'));
    // 'Newer' is already waiting; when its turn comes, the service can't be reached.
    app.service.answers['PUT /todos/a'] = 'unreachable';
    // The answer must be settled within these ten seconds: afterwards nothing advances the clock
    // for the await below.
    await pass(10);
    const { error } = await newer;
    expect(error!.data!.message).toBe("You're offline. Connect to the internet and try again.");
    expect(error!.data!.inDoubt).toBeUndefined();
  });
});

test('a request leaves at once, with the token of the moment in which it is made', async () => {
  void send(edit('Maps'));
  void send(todoApi.endpoints.getTodos.initiate());
  void send(questionsApi.endpoints.saveAttemptsBatch.initiate({ attempts: [], bookmarkOps: [] }));
  // Follows without an await in between: a request that read its token any later would find the
  // user signed out.
  app.store.dispatch(logout());
  await pass(1);
  const tokens = app.service.sent.map(({ headers }) => headers.get('authorization'));
  expect(tokens).toEqual(Array(3).fill('Bearer a one'));
});
