/*
 * Checks which message the user gets when a change made by a single tap isn't saved. Two ticks are
 * compared, one of a task and one of a chapter, because the same answer from the service can mean
 * a dialog for the first and silence for the second. The dialog is shared by the whole module and
 * not part of the store, so it has to be closed between checks.
 */
import { openStore } from '../../jest/openStore';
import { resetContent } from '../core/contentReset';
import { currentDialog, dialog } from '../core/dialog';
import { setCredentials } from '../core/session/authSlice';
import { studyProgressApi } from './studyProgressApi';
import { todoApi } from './todoApi';

const TASK = 'PUT /todos/t1';
const CHAPTER = 'POST /study-progress/toggle';
const { getTodos, updateTodo } = todoApi.endpoints;
const { toggleStudyProgress } = studyProgressApi.endpoints;

let app: ReturnType<typeof openStore>;
// The list is read first because a tick sends only the task's id: the name “Read” in the message
// has to come from the cache.
beforeEach(async () => {
  const todos = [{ _id: 't1', text: 'Read', isCompleted: false }];
  app = openStore({ 'GET /todos': { body: { success: true, todos } } });
  app.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
  await app.store.dispatch(getTodos.initiate());
});
afterEach(async () => {
  dialog.close();
  await app.close();
});

const tickTask = () => app.store.dispatch(updateTodo.initiate({ id: 't1', isCompleted: true }));
const tickChapter = () =>
  app.store.dispatch(toggleStudyProgress.initiate({ level: 'subject', mainTopic: 'Polity' }));

/**
 * These two stand for an unknown outcome, for which the test expects the title “No answer” instead
 * of “Not saved”.
 */
const AWAY = "Corvanta isn't responding";
const OFFLINE = "You're offline";
const LATER = 'Server error occurred';
// A chapter's tick waits on the phone while the service can't be reached; a task's doesn't.
test.each<[string, object | 'unreachable', task: string, chapter: string | null]>([
  ['is done', {}, '', null],
  ['has 200 and says nothing', { body: null }, '', null],
  ['has 400', { status: 400, body: { message: 'Too many.' } }, 'Too many.', 'Too many.'],
  ['has 401', { status: 401 }, 'Your session has expired', 'Your session has expired'],
  ['has 403', { status: 403 }, "You don't have permission", "You don't have permission"],
  ['has 404', { status: 404 }, 'was not found', 'was not found'],
  ['has 413', { status: 413 }, 'Something went wrong', 'Something went wrong'],
  ['has 422', { status: 422, body: { message: 'No.' } }, 'No.', 'No.'],
  ['has 429', { status: 429 }, 'Something went wrong', 'Something went wrong'],
  ['has 500', { status: 500 }, LATER, LATER],
  ['has 503', { status: 503 }, AWAY, null],
  ['never comes', 'unreachable', OFFLINE, null],
])('a tick whose answer %s', async (_, answer, task, chapter) => {
  // Both endpoints get the same answer, so each row shows how the two ticks differ. With 503, for
  // example, the task's tick opens a dialog and the chapter's opens none.
  Object.assign(app.service.answers, { [TASK]: answer, [CHAPTER]: answer });
  await tickTask();
  // An empty string in the task's column means that no dialog is expected, as null does in the
  // chapter's.
  if (task) {
    const isKnown = task !== AWAY && task !== OFFLINE;
    expect(currentDialog()?.title).toBe(isKnown ? 'Not saved' : 'No answer');
    if (isKnown) expect(currentDialog()?.message).toContain('“Read” stays as it was. ');
    expect(currentDialog()?.message).toContain(task);
  } else expect(currentDialog()).toBeNull();
  // Left open, the task's dialog would be taken for the chapter's in the checks below.
  dialog.close();

  await tickChapter();
  if (chapter === null) expect(currentDialog()).toBeNull();
  else {
    expect(currentDialog()?.message).toContain('“Polity” stays as it was. ');
    expect(currentDialog()?.message).toContain(chapter);
  }
});

test('nothing is said of changes aborted by a new exam, or of those in a form, which says it itself', async () => {
  app.service.answers[TASK] = { status: 500 };
  // Not awaited yet: the reset has to come while the request is still under way, or the 500 would
  // be reported as usual.
  const ticked = tickTask();
  resetContent(app.store.dispatch);
  await ticked;
  // This edit gets the same 500, but it carries a new text, as a form's does, and not just a tick.
  await app.store.dispatch(updateTodo.initiate({ id: 't1', text: 'Write', isPinned: true }));
  expect(currentDialog()).toBeNull();
});

test('changes that are refused at the same time are all named', async () => {
  app.service.answers[CHAPTER] = { status: 500 };
  const tick = (mainTopic: string) =>
    app.store.dispatch(toggleStudyProgress.initiate({ level: 'subject', mainTopic }));
  // All three requests start before any is answered, so their refusals have to share one dialog,
  // which gives the common reason once.
  await Promise.all(['Polity', 'History', 'Economy'].map(tick));
  const message = currentDialog()?.message ?? '';
  for (const name of ['Polity', 'History', 'Economy']) expect(message).toContain(`“${name}”`);
  expect(message.match(/Server error/g)).toHaveLength(1);

  // After that message is closed, the next one names only its own change.
  dialog.close();
  // The service still answers 500, so a new dialog opens, and a name kept from the closed one
  // would show up in it.
  await tick('Polity');
  expect(currentDialog()?.message).not.toContain('History');
});
