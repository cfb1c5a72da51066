/*
 * Asks for the weekly status at two mocked times, first answered and then unreachable, and checks
 * that the time stamp stays that of the answer.
 */
import { openStore } from '../../jest/openStore';
import { FORCE_REFETCH } from '../core/requests/baseApi';
import { weeklyTestApi } from './weeklyTestApi';

test('the weekly status says when the service gave it, also in the phone’s copy', async () => {
  const { store, service, close } = openStore({
    'GET /quiz/weekly/status': { body: { data: { title: 'Weekly Test' } } },
  });
  const now = jest.spyOn(Date, 'now');
  const ask = async (at: number) => {
    now.mockReturnValue(at);
    const { initiate } = weeklyTestApi.endpoints.getWeeklyTestStatus;
    return (await store.dispatch(initiate(undefined, FORCE_REFETCH))).data;
  };
  expect(await ask(5_000)).toEqual({ data: { title: 'Weekly Test' }, answeredAt: 5_000 });
  service.answers['GET /quiz/weekly/status'] = 'unreachable';
  // The clock reads 90,000 by now, but the copy keeps 5,000: a failed request must not make old
  // data look fresh.
  expect(await ask(90_000)).toMatchObject({ answeredAt: 5_000 });
  now.mockRestore();
  await close();
});
