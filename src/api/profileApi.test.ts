/*
 * Checks what two saved changes do to the rest of the store. A chosen exam reaches the session
 * only through an answer that names it, and only for the user who sent the choice. A saved test
 * loads the figures of its own user again. Both tests start with user "a" on the exam "old".
 */
import { openStore } from '../../jest/openStore';
import { logout, setUser } from '../core/session/authSlice';
import { profileApi } from './profileApi';

const old = { country: 'India', exam: 'State', language: 'English', dataName: 'old' };
const chosen = { ...old, dataName: 'new' };
const UPDATE = 'PUT /auth/update-context';
const STATS_A = 'GET /profile/stats/a';
const STATS_B = 'GET /profile/stats/b';

let phone: ReturnType<typeof openStore>;

beforeEach(() => {
  phone = openStore({});
  phone.store.dispatch(setUser({ _id: 'a', selectedExam: old }));
});

afterEach(() => phone.close());

const choose = () => phone.store.dispatch(profileApi.endpoints.updateExamContext.initiate(chosen));
const dataName = () => phone.store.getState().auth.user?.selectedExam?.dataName;

test('the user studies another exam once the service says so', async () => {
  const { store, service } = phone;
  service.answers[UPDATE] = { status: 500 };
  await choose();
  expect(dataName()).toBe('old');
  // The user lies one level too deep here: the endpoint reads `user` at the top of the body, so
  // this answer names no exam.
  service.answers[UPDATE] = { body: { data: { user: { selectedExam: chosen } } } };
  await choose();
  expect(dataName()).toBe('old');
  service.answers[UPDATE] = { body: { user: { _id: 'a', selectedExam: chosen } } };
  await choose();
  expect(dataName()).toBe('new');

  // Not awaited, so that user "b" signs in while the choice of "a" is still in flight.
  const changing = choose();
  store.dispatch(logout());
  store.dispatch(setUser({ _id: 'b', selectedExam: old }));
  await changing;
  expect(dataName()).toBe('old');
});

test('a saved test refreshes the figures of its user alone', async () => {
  const { store, service } = phone;
  Object.assign(service.answers, {
    [STATS_A]: { body: {} },
    [STATS_B]: { body: {} },
    'POST /profile/test-history': { body: {} },
  });
  // These subscriptions stay open, so an invalidated entry is requested again at once.
  for (const user of ['a', 'b']) {
    await store.dispatch(profileApi.endpoints.getUserStats.initiate(user));
  }
  const { saveTestHistory } = profileApi.endpoints;
  const test = { userId: 'a' } as Parameters<typeof saveTestHistory.initiate>[0];
  await store.dispatch(saveTestHistory.initiate(test));
  // The save doesn't wait for the reads that its tags set off.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect([service.count(STATS_A), service.count(STATS_B)]).toEqual([2, 1]);
});
