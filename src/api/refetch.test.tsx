import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { openStore } from '../../jest/openStore';
import { useGetCategoriesQuery } from './authApi';
import { useGetMemoryStatsQuery } from './reviewApi';

const { store, service, close } = openStore({});
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

afterAll(() => act(close));

test('each new screen asks again, showing the last answer meanwhile, unless it says otherwise', async () => {
  let solved = 0;
  service.answers['GET /quiz/memory-stats'] = () => ({ body: { stats: { solved: ++solved } } });
  const open = (options?: { refetchOnMountOrArgChange: boolean }) =>
    renderHook(() => useGetMemoryStatsQuery(undefined, options), { wrapper }).result;

  const first = open();
  await waitFor(() => expect(first.current.data?.stats?.solved).toBe(1));
  const second = open();
  expect(second.current.data?.stats?.solved).toBe(1);
  expect(second.current.isFetching).toBe(true);
  await waitFor(() => expect(second.current.data?.stats?.solved).toBe(2));

  expect(open({ refetchOnMountOrArgChange: false }).current.isFetching).toBe(false);
  expect(service.sent).toHaveLength(2);
});

test('the syllabus is asked for again only when it is older than five minutes', async () => {
  service.answers['GET /auth/categories'] = { body: { subject: [], exam: [] } };
  const open = (dataName: string) =>
    renderHook(() => useGetCategoriesQuery(dataName), { wrapper }).result;
  const now = Date.now;
  for (const [dataName, age, requests] of [
    ['new', 290_000, 1],
    ['old', 310_000, 2],
  ] as const) {
    service.sent.length = 0;
    const clock = jest.spyOn(Date, 'now').mockImplementation(() => now() - age);
    const first = open(dataName);
    await waitFor(() => expect(first.current.isSuccess).toBe(true));
    clock.mockRestore();
    const second = open(dataName);
    await waitFor(() => expect(second.current.isFetching).toBe(false));
    expect(service.sent).toHaveLength(requests);
  }
});
