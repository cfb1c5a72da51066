/*
 * Drives the capture sheet through its rendered controls, with fake timers, a real store and a
 * fake service that records each request. A test opens the sheet, gets back a function that
 * renders it again with other properties, and then checks the fields, the dialog and the request
 * bodies. `store` and `service` are replaced before each test, and the helpers read them when they
 * are called. Replacing an entry of `service.answers` in mid-test changes what the next request
 * gets. Steps must be awaited in order, because promises and timers advance only inside `settled`.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { fakeService } from '../../../jest/fakeService';
import { putFingerOn } from '../../../jest/putFingerOn';
import type { TodoItem } from '../../api/shapes/organisers';
import { createStore, type AppStore } from '../../app/store';
import { resetContent } from '../../core/contentReset';
import { localDateKey } from '../../core/dates';
import { currentDialog, dialog } from '../../core/dialog';
import { storage } from '../../core/kv';
import { baseApi } from '../../core/requests/baseApi';
import { logout, setCredentials } from '../../core/session/authSlice';
import { QuickCaptureSheet, type QuickCaptureSheetProps } from './QuickCaptureSheet';

/**
 * A key is the method and path of a request. The same string selects the answer in
 * `service.answers` and is compared with `request.line` in `sentTo`.
 */
const TREE = 'GET /notes/tree';
const NOTES = 'POST /notes';
const TASKS = 'POST /todos';

let store: AppStore;
let service: ReturnType<typeof fakeService>;
/**
 * This mock only counts calls. It doesn't turn `visible` false, so a test that closes the sheet
 * must also render it with `visible: false` before the next opening.
 */
const onClose = jest.fn();

/**
 * The action runs in an `act` of its own, so its state updates and effects are applied before the
 * clock moves. The 50 ms then let answers arrive, yet stay below the 280 ms pause of the topic
 * search.
 */
async function settled(action = () => {}, ms = 50) {
  act(action);
  await act(() => jest.advanceTimersByTimeAsync(ms));
}
/**
 * `getByRole` throws unless exactly one button has the name, so a press also proves that the
 * button is there.
 */
const press = (name: string | RegExp) =>
  settled(() => fireEvent.press(screen.getByRole('button', { name })));
const type = (label: string, text: string) =>
  settled(() => fireEvent.changeText(screen.getByLabelText(label), text));
/**
 * Gives the parsed bodies in the order in which they were sent, so comparing the whole list also
 * catches a request too many.
 */
const sentTo = (line: string) =>
  service.sent.filter((request) => request.line === line).map(({ body }) => JSON.parse(body));

/**
 * The given properties are spread last, so `visible: false` overrides the default.
 */
const sheet = (props: Partial<QuickCaptureSheetProps>) => (
  <Provider store={store}>
    <QuickCaptureSheet visible onClose={onClose} {...props} />
  </Provider>
);
/**
 * The returned function doesn't merge with earlier properties: whatever `next` leaves out is gone.
 * After an opening with `initialText`, `show({ visible: true })` opens the sheet without a given
 * text.
 */
async function open(props: Partial<QuickCaptureSheetProps> = {}) {
  const { rerender } = render(sheet(props));
  await settled();
  return (next: Partial<QuickCaptureSheetProps>) => settled(() => rerender(sheet(next)));
}

// The storage and the dialog belong to modules and outlive a test, so they are cleared here; a
// leftover draft would fill the next test's text box. The clock is set first because the log below
// is computed from it: months count from 0, so this is 23 December 2026, 10:00 local time.
beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2026, 11, 23, 10) });
  storage.clearAll();
  dialog.close();
  onClose.mockClear();
  // One hour is logged and the timer has been running for 90 seconds: 3600 + 90 = 3690 seconds,
  // which the sheet must show as 1:01:30. The few steps of 50 ms before that check don't add up to
  // another second.
  const log = { date: localDateKey(), seconds: 3600, activeSince: new Date(Date.now() - 90_000) };
  service = fakeService({
    'GET /health': {},
    'GET /focus': { body: { logs: [log] } },
    [TREE]: { body: { tree: [] } },
    [NOTES]: { body: { _id: 'new' } },
    [TASKS]: { body: { success: true } },
    'PUT /todos/t': { body: { success: true } },
  });
  store = createStore();
  store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
});
// Clears the cached answers and lets the effects of that run inside `act`, while the fake clock is
// still in place.
afterEach(() => settled(() => store.dispatch(baseApi.util.resetApiState())));

it('loads the folders once, however many notes it adds', async () => {
  const folder = { _id: 'f', type: 'folder', name: 'Default', children: [] };
  // The tree also holds a note beside the folder, so the search for the default folder has to pass
  // over other entries.
  service.answers[TREE] = { body: { tree: [folder, { type: 'note', body: 'long' }] } };
  const show = await open();
  for (const text of ['One', 'Two']) {
    await show({ visible: false });
    await show({ visible: true });
    await type('What needs to be done?', text);
    await press('Add Note');
  }
  expect(sentTo(NOTES)).toMatchObject([{ parentId: 'f' }, { parentId: 'f' }]);
  expect(service.count(TREE)).toBe(1);

  // Another phone has replaced the folder: the service refuses, and the next attempt uses the new one.
  service.answers[NOTES] = { status: 400 };
  // The service still answers 400, so both attempts below fail. What counts is the folder each one
  // names: the first takes 'f' from the cached tree, and the refusal makes the second one read the
  // tree again and take 'other'.
  service.answers[TREE] = { body: { tree: [{ ...folder, _id: 'other' }] } };
  await show({ visible: false });
  await show({ visible: true });
  await type('What needs to be done?', 'Three');
  await press('Add Note');
  await press('Add Note');
  expect(sentTo(NOTES).map(({ parentId }) => parentId)).toEqual(['f', 'f', 'f', 'other']);

  // Another phone has created a new folder.
  service.answers[NOTES] = { body: { _id: 'new' } };
  // Here no refusal reveals the new folder. The cache is emptied while the sheet is closed, and
  // the next note must go to 'newest' at the first attempt.
  service.answers[TREE] = { body: { tree: [{ ...folder, _id: 'newest' }] } };
  await show({ visible: false });
  await settled(() => store.dispatch(baseApi.util.resetApiState()));
  await show({ visible: true });
  await type('What needs to be done?', 'Four');
  await press('Add Note');
  expect(sentTo(NOTES).at(-1)).toMatchObject({ parentId: 'newest' });
});

it('renders and requests nothing until it opens, and is filled from its properties each time', async () => {
  const show = await open({ visible: false });
  // A closed sheet that was never opened must cost nothing: no view is rendered and not even the
  // folders are requested.
  expect(screen.toJSON()).toBeNull();
  expect(service.lines()).toEqual([]);

  const prefilled = {
    initialText: 'Writs',
    initialSubject: 'Polity &amp; Law',
    initialDueDate: '2026-12-31',
  };
  await show(prefilled);
  expect(screen.getByRole('button', { name: 'Pause focus timer' })).toHaveTextContent('1:01:30');
  await type('What needs to be done?', 'Something else');
  await press('Add Task');
  // The comparison is exact, so it also shows that the subject isn't part of the request, although
  // the sheet was opened with one.
  expect(sentTo(TASKS)).toEqual([
    { text: 'Something else', exam: '', priority: 'medium', dueDate: '2026-12-31' },
  ]);
  expect(onClose).toHaveBeenCalledTimes(1);

  // The toast is looked for after the sheet was hidden, since it has to outlast the sheet that
  // caused it.
  await show({ visible: false });
  expect(screen.getByText('Task added successfully!')).toBeTruthy();
  await show(prefilled);
  // The second opening must show the given text again, not the one typed over it and saved. The
  // subject arrives with an HTML entity and is shown decoded.
  expect(screen.getByLabelText('What needs to be done?')).toHaveProp('value', 'Writs');
  expect(screen.getByLabelText('Subject')).toHaveProp('value', 'Polity & Law');
});

describe('a text that was typed but not saved', () => {
  const textBox = () => screen.getByLabelText('What needs to be done?');
  // Stands for the Back button. It finds the modal by the label of a new item; while a task is
  // edited the label is 'Edit Task', and this helper would throw.
  const leave = () =>
    settled(() => fireEvent(screen.getByLabelText('New Task / Note'), 'requestClose'));
  // Hiding comes first because the fields are set when the sheet turns visible. Rendering it again
  // while it is open would leave them alone.
  const reopen = async (show: Awaited<ReturnType<typeof open>>, props = {}) => {
    await show({ visible: false });
    await show({ visible: true, ...props });
  };

  it('is restored after Back, but not after it was discarded, and not for another user', async () => {
    const show = await open();
    await type('What needs to be done?', 'Half a thou');
    await leave();
    await reopen(show);
    expect(textBox()).toHaveProp('value', 'Half a thou');

    await press('Close');
    // The one call stems from Back above. 'Close' has added none, so it has only asked, and the
    // draft is discarded by the confirmation that follows.
    expect(onClose).toHaveBeenCalledTimes(1);
    await settled(() => currentDialog()?.onConfirm?.());
    await reopen(show);
    expect(textBox()).toHaveProp('value', '');

    await type('What needs to be done?', 'Mine');
    await leave();
    // A given text has a draft key of its own, so 'Mine' is hidden here but not overwritten.
    await reopen(show, { initialText: 'Writs' });
    expect(textBox()).toHaveProp('value', 'Writs');

    await reopen(show);
    await type('What needs to be done?', 'Mine');
    await leave();
    await show({ visible: false });
    // The user changes while the sheet is hidden, so the next opening has to look up the draft by
    // the new user.
    act(() => void store.dispatch(setCredentials({ user: { _id: 'b' }, token: 'token' })));
    await show({ visible: true });
    expect(textBox()).toHaveProp('value', '');
  });

  it('is kept while a task is edited, and unsaved changes of that task are discarded only after a dialog', async () => {
    const show = await open();
    await type('What needs to be done?', 'Half a thou');
    await leave();
    await reopen(show, { existingTodo: { _id: 't', text: 'Writs' } as TodoItem });
    // Back has already called `onClose` for the new item. Without clearing, the checks below would
    // count that call too.
    onClose.mockClear();
    await type('What needs to be done?', 'Writs, all five');
    await settled(() => fireEvent(screen.getByLabelText('Edit Task'), 'requestClose'));
    expect(onClose).not.toHaveBeenCalled();
    await settled(() => currentDialog()?.onConfirm?.());
    expect(onClose).toHaveBeenCalledTimes(1);
    // The next opening gives another day.
    await reopen(show, { initialDueDate: '2026-12-31' });
    // The draft key of a new item depends on the given text and not on the day, so the old text
    // returns although this opening names a day. The day itself comes from the new properties.
    expect(textBox()).toHaveProp('value', 'Half a thou');
    expect(screen.getByRole('button', { name: /^Due date: .*31/ })).toBeTruthy();
  });

  const task = { existingTodo: { _id: 't', text: 'Writs' } as TodoItem };
  // Returns a function, so that it can be listed as a step below. Outside the table it needs a
  // second call: `signInAs('a')()`.
  const signInAs = (id: string) => () =>
    settled(() => store.dispatch(setCredentials({ user: { _id: id }, token: 'token' })));
  const signOut = () => settled(() => store.dispatch(logout()));
  // A signed-in user who presses 'Close' with unsaved text is asked first, so giving up takes the
  // press and the confirmation.
  const giveUp = async () => {
    await press('Close');
    await settled(() => currentDialog()?.onConfirm?.());
  };
  const refuse = () => {
    service.answers[TASKS] = { status: 500 };
  };
  const endSession = () => {
    const message = 'Your session has been invalidated by a new login';
    service.answers[TASKS] = { status: 401, body: { message } };
  };
  type Show = Awaited<ReturnType<typeof open>>;
  // A step may return a promise or nothing; the loop awaits either.
  type Step = (show: Show) => unknown;
  // Takes the properties first and the render function later, because the table is built before
  // any sheet is rendered.
  const closeAndOpen =
    (props = {}): Step =>
    (show) =>
      reopen(show, props);
  // Only the component is unmounted; the store and the storage remain. The step after it must call
  // `open` again, since the earlier `show` belongs to the unmounted sheet.
  const endApp: Step = () => screen.unmount();

  // Each row has a name, the steps that follow after 'Mine' was typed by user 'a', and the text
  // the box must show at the end. Where a save fails and no reopening follows, the sheet that is
  // still open is checked.
  it.each<[string, Step[], string]>([
    ['is hidden by a given text', [closeAndOpen({ initialText: 'Courts' })], 'Courts'],
    [
      'is restored after a given text',
      [closeAndOpen({ initialText: 'Courts' }), closeAndOpen()],
      'Mine',
    ],
    ['is deleted when it is discarded', [giveUp, closeAndOpen()], ''],
    ['is deleted when it is saved', [() => press('Add Task'), closeAndOpen()], ''],
    ['stays when its save fails', [refuse, () => press('Add Task')], 'Mine'],
    [
      'stays while a task is edited and saved',
      [
        closeAndOpen(task),
        () => type('What needs to be done?', 'Writs, all five'),
        () => press('Save Changes'),
        closeAndOpen(),
      ],
      'Mine',
    ],
    ['is restored after a restart of the app', [endApp, () => open()], 'Mine'],
    ['is not shown to a guest', [signOut, closeAndOpen()], ''],
    ['is not shown to another user', [signOut, signInAs('b'), closeAndOpen()], ''],
    [
      'is restored for its user, after another user has written a text',
      [
        signInAs('b'),
        closeAndOpen(),
        () => type('What needs to be done?', 'Theirs'),
        signInAs('a'),
        closeAndOpen(),
      ],
      'Mine',
    ],
    [
      'is restored if its save has failed because the session had ended',
      [endSession, () => press('Add Task'), signInAs('a'), closeAndOpen()],
      'Mine',
    ],
  ])('%s', async (_, steps, text) => {
    const show = await open();
    await type('What needs to be done?', 'Mine');
    // One after another, since each step builds on the last: an answer has to be replaced before
    // the press that asks for it.
    for (const step of steps) await step(show);
    expect(textBox()).toHaveProp('value', text);
  });

  it('is restored if its save fails because the session has ended, also after the sheet was closed', async () => {
    // Holds the answer back. The variable does nothing until the request arrives and puts its own
    // `resolve` there, so `settled(answer)` must come after the press.
    let answer = () => {};
    const message = 'Your session has been invalidated by a new login';
    service.answers[TASKS] = () =>
      new Promise((resolve) => (answer = () => resolve({ status: 401, body: { message } })));
    const show = await open();
    await type('What needs to be done?', 'Mine');
    await press('Add Task');
    await leave();
    await show({ visible: false });
    // The notice about a sign-out is shown only once within a while.
    jest.setSystemTime(Date.now() + 60_000);
    // The failure arrives while the sheet is hidden and the user is being signed out. The text
    // must survive for 'a', who signs in again below.
    await settled(answer);
    expect(currentDialog()?.title).toBe('Signed out');
    await signInAs('a')();
    await show({ visible: true });
    expect(textBox()).toHaveProp('value', 'Mine');

    // An open sheet closes when its user signs out.
    onClose.mockClear();
    // The user leaves with the sheet still visible, so the sheet itself has to ask its parent to
    // close it.
    await signOut();
    expect(onClose).toHaveBeenCalledTimes(1);
  });

  // The save belongs to 'a' and succeeds after 'a' has gone. Its draft must be deleted all the
  // same, or the task would be offered a second time, but whoever is at the screen now gets no
  // message.
  it('is not restored if its save succeeds after a sign-out, and no toast is shown', async () => {
    let answer = () => {};
    service.answers[TASKS] = () =>
      new Promise((resolve) => (answer = () => resolve({ body: { success: true } })));
    const show = await open();
    await type('What needs to be done?', 'Mine');
    await press('Add Task');
    await leave();
    await show({ visible: false });
    await signOut();
    await settled(answer);
    expect(screen.queryByText('Task added successfully!')).toBeNull();
    await signInAs('a')();
    await show({ visible: true });
    expect(textBox()).toHaveProp('value', '');
  });

  it('has only its newest version, if a task is edited again before its save fails', async () => {
    // Hides the helper of the same name above: this one rejects the single request that is
    // waiting.
    let refuse = () => {};
    service.answers['PUT /todos/t'] = () =>
      new Promise((resolve) => (refuse = () => resolve({ status: 500 })));
    const show = await open(task);
    await type('What needs to be done?', 'Writs, all');
    await press('Save Changes');
    await press('Close');
    await reopen(show, task);
    await type('What needs to be done?', 'Writs, all five');
    // The first save, with 'Writs, all', fails after 'Writs, all five' was typed. Putting the
    // older text back would lose the newer one.
    await settled(refuse);
    expect(currentDialog()?.title).toBe('Not saved');
    dialog.close();
    await reopen(show, task);
    expect(textBox()).toHaveProp('value', 'Writs, all five');
  });

  it('is restored with its priority, which is not kept without a text', async () => {
    // A function rather than an element, because each opening mounts the modal anew and an element
    // found earlier would be stale.
    const high = () => screen.getByRole('button', { name: 'High' });
    const show = await open();
    await settled(() => fireEvent.press(high()));
    // The priority alone isn't worth a draft. If it were kept, it would turn up in some later
    // task.
    await reopen(show);
    expect(high()).not.toBeSelected();
    await settled(() => fireEvent.press(high()));
    await type('What needs to be done?', 'Mine');
    await reopen(show);
    expect(high()).toBeSelected();
  });

  it('is kept for a guest who signs in', async () => {
    await signOut();
    const show = await open();
    await type('What needs to be done?', 'Mine');
    // The text was begun without a user, and the sign-in happens while the sheet is open. The text
    // has to pass to 'a'.
    await signInAs('a')();
    await reopen(show);
    expect(textBox()).toHaveProp('value', 'Mine');
  });

  it('is deleted when it is saved, also if the user became known only after it was begun', async () => {
    await signOut();
    const show = await open();
    await type('What needs to be done?', 'Mine');
    await signInAs('a')();
    // Typing goes on after the sign-in, so the text has been edited both as a guest and as 'a'.
    // The save must leave no copy that a later opening would find.
    await type('What needs to be done?', 'Mine, all of it');
    await press('Add Task');
    await reopen(show);
    expect(textBox()).toHaveProp('value', '');
  });

  // The first entry of a row is appended to the test name; the second runs between the new text
  // and the late answer.
  it.each([
    ['', () => {}],
    [' and the exam was changed', () => settled(() => resetContent(store.dispatch))],
  ])('is not restored if the sheet was closed during a successful save%s', async (_, happen) => {
    let answer = () => {};
    service.answers[TASKS] = () =>
      new Promise((resolve) => (answer = () => resolve({ body: { success: true } })));
    const show = await open();
    await type('What needs to be done?', 'Once');
    await press('Add Task');
    // The second press comes while the first save is in flight and must not send anything. The
    // last line of the test checks this with one request in total.
    await press('Add Task');
    await leave();
    await reopen(show);
    expect(textBox()).toHaveProp('value', '');
    // This text belongs to a newer opening than the save. When the answer arrives, it may remove
    // 'Once' but must not touch 'Next', neither in the box nor in its draft.
    await type('What needs to be done?', 'Next');
    await happen();
    await settled(answer);
    expect(currentDialog()).toBeNull();
    expect(textBox()).toHaveProp('value', 'Next');
    await reopen(show);
    expect(textBox()).toHaveProp('value', 'Next');
    expect(sentTo(TASKS)).toHaveLength(1);
  });
});

it('edits a given task instead of creating one', async () => {
  // In zones from UTC+5:30 eastwards this moment is already 1 January, yet the button has to name
  // the 31st.
  const existingTodo = { _id: 't', text: 'Writs', dueDate: '2026-12-31T18:30:00.000Z' } as TodoItem;
  await open({ existingTodo });
  expect(screen.getByRole('header', { name: 'Edit Task' })).toBeTruthy();
  expect(screen.queryByRole('button', { name: /^Folder/ })).toBeNull();
  expect(screen.queryByRole('button', { name: /^Add/ })).toBeNull();
  await press(/^Due date: .*31/);
  await press('30');
  await press('High');
  await press('Save Changes');
  // Picking the 30th and 'High' gives exactly these three properties; an edit sends no `exam`.
  expect(sentTo('PUT /todos/t')).toEqual([
    { text: 'Writs', priority: 'high', dueDate: '2026-12-30' },
  ]);
});

describe('a note without a chosen folder', () => {
  // The name doubles as the id, so a `parentId` of 'Default' can be read directly as the folder's
  // name.
  const folder = (name: string, children: object[] = []) => ({
    _id: name,
    type: 'folder',
    name,
    children,
  });

  it('waits for the folders, and is added to the default one at any depth', async () => {
    let answer = () => {};
    service.answers[TREE] = () =>
      new Promise((resolve) => {
        // The default folder lies inside another one, so a search of the top level alone wouldn't
        // find it.
        answer = () => resolve({ body: { tree: [folder('Polity', [folder('Default')])] } });
      });
    await open({ initialMode: 'note', initialText: 'Writs' });
    await press('Add Note');
    // Another button than the pressed one is checked: while the note waits for the folders, a task
    // can't be saved either.
    expect(screen.getByRole('button', { name: 'Add Task' })).toBeDisabled();
    expect(sentTo(NOTES)).toEqual([]);
    await settled(answer);
    expect(sentTo(NOTES)).toMatchObject([{ type: 'note', body: 'Writs', parentId: 'Default' }]);
    // A repeated request is tolerated here, but no more than two in total.
    expect(service.count(TREE)).toBeLessThan(3);
  });

  it('is not saved if the folders fail to load, because a second default folder would be created', async () => {
    const sentence = 'Server error occurred. Please try again later.';
    service.answers[TREE] = { status: 500 };
    await open({ initialText: 'Writs' });
    await press('Add Note');
    expect(screen.getByText(sentence)).toBeTruthy();
    expect(sentTo(NOTES)).toEqual([]);
    expect(onClose).not.toHaveBeenCalled();

    // The folders now load and none is called 'Default', so it is created first. Folder and note
    // go to the same path; the id 'new' from the first answer becomes the note's parent.
    service.answers[TREE] = { body: { tree: [folder('Polity')] } };
    await press('Add Note');
    expect(sentTo(NOTES)).toMatchObject([
      { type: 'folder', name: 'Default' },
      { type: 'note', parentId: 'new' },
    ]);
  });

  it('can be saved again after its save has failed with the sheet closed, without a second folder', async () => {
    let refuse = () => {};
    service.answers[NOTES] = async (request) => {
      // Both requests use one path, so the body decides: a note waits until `refuse` is called,
      // while the folder is created at once and appears in the tree from then on.
      if ((await request.json()).type === 'note')
        return new Promise((resolve) => (refuse = () => resolve({ status: 500 })));
      service.answers[TREE] = { body: { tree: [folder('Default')] } };
      return { body: { _id: 'Default' } };
    };
    const show = await open({ initialText: 'Writs' });
    await press('Add Note');
    await show({ visible: false });
    await settled(refuse);
    expect(currentDialog()?.title).toBe('Not saved');

    service.answers[NOTES] = { body: { _id: 'new' } };
    // Confirming the dialog sends the note again, with the sheet still closed. The list then has
    // one folder and two notes, both in the folder that was created first.
    await settled(() => currentDialog()?.onConfirm?.());
    expect(sentTo(NOTES)).toMatchObject([
      { type: 'folder' },
      { type: 'note', parentId: 'Default' },
      { type: 'note', parentId: 'Default', body: 'Writs' },
    ]);
  });
});

it('searches the syllabus when typing pauses, but not for guests', async () => {
  const find = (label: string, mainTopic: string) => {
    const topics = [{ type: 'topic', label, mainTopic, topic: label }];
    service.answers['GET /search'] = { body: { data: { topics, notes: [] } } };
  };
  find('Courts', 'Polity');
  await open({ initialSubtopic: 'Old' });
  const search = 'Search subjects, topics, subtopics...';
  // Each text is followed by 50 ms, less than the pause, so the wait starts over each time and
  // nothing has been sent after 'cou'.
  for (const text of ['c', 'co', 'cou']) await type(search, text);
  expect(service.count('GET /search')).toBe(0);
  // Brings the time since the last key to 330 ms, past the pause of 280. The second wait lets the
  // answer arrive.
  await settled(undefined, 280);
  await settled();
  expect(service.count('GET /search')).toBe(1);
  await press(/Courts/);
  expect(screen.getByLabelText('Subject')).toHaveProp('value', 'Polity');
  // The chosen topic has no subtopic, so 'Old' must be cleared rather than stay beside an
  // unrelated subject.
  expect(screen.getByLabelText('Subtopic')).toHaveProp('value', '');

  await type(search, 'cou');
  await settled(undefined, 280);
  await settled();
  find('Courtiers', 'History');
  await type(search, 'court');
  await settled(undefined, 280);
  // The row of the previous search is still shown while the next one loads. The finger goes down
  // on it and is lifted only after 'Courtiers' has taken its place.
  const lift = putFingerOn(screen.getByRole('button', { name: /Courts/ }));
  await settled();
  // The new result has replaced another one, for which these taps may have been meant.
  await settled(lift);
  await press(/Courtiers/);
  expect(screen.getByLabelText('Subject')).toHaveProp('value', 'Polity');
  // After half a second the new row counts as seen, and the same tap is accepted.
  await settled(undefined, 500);
  await press(/Courtiers/);
  expect(screen.getByLabelText('Subject')).toHaveProp('value', 'History');

  act(() => void store.dispatch(logout()));
  await type(search, 'cour');
  await settled(undefined, 280);
  await settled();
  // 'cou' and 'court' make two. The second search for 'cou' was answered from the cache, and the
  // guest's 'cour' wasn't sent.
  expect(service.count('GET /search')).toBe(2);
  expect(screen.queryByRole('button', { name: /Court/ })).toBeNull();
});
