import { openStore } from '../../../jest/openStore';
import { habitApi } from '../../api/habitApi';
import { resetContent } from '../contentReset';
import { setCredentials } from '../session/authSlice';
import { outcomeOf } from './outcome';

test('what arrives after another exam was chosen is listed, though the list was read before', async () => {
  const { store, service, close } = openStore({ 'GET /habits': { body: { habits: [] } } });
  store.dispatch(setCredentials({ user: { _id: 'a' }, token: 't' }));
  const { createHabit, getHabits } = habitApi.endpoints;
  const habit = { title: 'Read', habitType: 'good' } as const;
  const arrive = new Promise<() => void>((begin) => {
    service.answers['POST /habits'] = () =>
      new Promise((resolve) => begin(() => resolve({ body: { ...habit, _id: 'h' } })));
  });
  const outcome = outcomeOf(() => store.dispatch(createHabit.initiate(habit)));
  const answer = await arrive;
  resetContent(store.dispatch);
  await store.dispatch(getHabits.initiate());
  service.answers['GET /habits'] = { body: { habits: [{ ...habit, _id: 'h' }] } };
  answer();
  expect((await outcome).error).toBeUndefined();
  await Promise.all(store.dispatch(habitApi.util.getRunningQueriesThunk()));
  expect(getHabits.select()(store.getState()).data?.habits).toHaveLength(1);
  await close();
});
