/*
 * Sends the same change twice through `outcomeOf`, resets the content before the service has
 * replied, and expects both callers to get the service's refusal rather than an abort. Each row
 * covers one kind of change, so each of them has to pass its answer through the tracking that
 * `outcomeOf` listens to.
 */
import { openStore } from '../../../jest/openStore';
import { notesApi } from '../../api/notesApi';
import { stickyNotesApi } from '../../api/stickyNotesApi';
import { todoApi } from '../../api/todoApi';
import { resetContent } from '../contentReset';
import { outcomeOf, type Outcome } from './outcome';

const id = 'a';
const { updateTodo, createTodo } = todoApi.endpoints;
const newTask = { text: 'Maps', exam: '', priority: 'high', dueDate: null } as const;

let app: ReturnType<typeof openStore>;
afterEach(() => app.close());

test.each([
  ['a new task', 'POST /todos', createTodo.initiate(newTask)],
  ['an edited task', 'PUT /todos/a', updateTodo.initiate({ id, text: 'Maps' })],
  [
    'an edited sticky note',
    'PUT /sticky-notes/a',
    stickyNotesApi.endpoints.updateStickyNote.initiate({ id, body: 'Maps' }),
  ],
  ['a renamed note', 'PUT /notes/a', notesApi.endpoints.updateNote.initiate({ id, name: 'Maps' })],
])('the refusal of %s is told, though the exam changed meanwhile', async (_, line, change) => {
  app = openStore({ [line]: { status: 400, body: { message: 'No' } } });
  const send = () => app.store.dispatch(change as never) as PromiseLike<Outcome>;
  // The second change may have to wait for its turn.
  const outcomes = [outcomeOf(send), outcomeOf(send)];
  // Nothing is awaited before this, so neither change has its answer yet. `outcomeOf` listens only
  // while `send` runs, so by now it has each request in hand or has missed it.
  resetContent(app.store.dispatch);
  const refusal = { error: { status: 400, data: { message: 'No' } } };
  expect(await Promise.all(outcomes)).toMatchObject([refusal, refusal]);
});
