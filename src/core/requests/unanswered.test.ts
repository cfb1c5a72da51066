import { waitFor } from '@testing-library/react-native';
import { openStore } from '../../../jest/openStore';
import { todoApi } from '../../api/todoApi';
import { isOnline } from '../offline/connectivity';

const MAKE = 'POST /todos';
const LIST = 'GET /todos';

let app: ReturnType<typeof openStore>;
const make = (text: string) =>
  app.store.dispatch(todoApi.endpoints.createTodo.initiate({ text, priority: 'high' }));

beforeEach(() => {
  app = openStore({ [MAKE]: 'unreachable' });
});
afterEach(() => app.close());

test('a list that the service refuses keeps nobody from trying again', async () => {
  app.service.answers[LIST] = { status: 500 };
  expect((await make('Maps')).error).toMatchObject({ data: { inDoubt: true } });
  app.service.answers[MAKE] = {};
  expect((await make('Maps')).error).toBeUndefined();
  expect(app.service.count(MAKE)).toBe(2);
});

test('what is tried while the service seems to be away is looked for too', async () => {
  Object.assign(app.service.answers, { [LIST]: 'unreachable', 'GET /health': 'unreachable' });
  await make('Rivers');
  await waitFor(() => expect(isOnline()).toBe(false), { timeout: 10_000 });
  const createdAt = new Date().toISOString();
  app.service.answers[LIST] = { body: { todos: [{ _id: 't', text: 'Lakes', createdAt }] } };
  expect((await make('Lakes')).error).toBeUndefined();
});

test('what has arrived is found, though the phone’s clock is three hours ahead', async () => {
  const now = new Date(Date.now() - 3 * 3_600_000);
  const todos = [{ _id: 't', text: 'Dams', createdAt: now.toISOString() }];
  app.service.answers[LIST] = { headers: { date: now.toUTCString() }, body: { todos } };
  expect((await make('Dams')).error).toBeUndefined();
});
