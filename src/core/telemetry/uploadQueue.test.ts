import { kv } from '../kv';
import { createListeners } from '../listeners';
import { attachSession } from '../session/session';
import { createUploadQueue } from './uploadQueue';

const mockConnection = { isOnline: true, listeners: createListeners<[online: boolean]>() };
jest.mock('../offline/connectivity', () => ({
  isOnline: () => mockConnection.isOnline,
  subscribeOnline: (listener: (online: boolean) => void) => mockConnection.listeners.add(listener),
}));

const KEY = 'errors.queue.v1';
let finish: (status: number) => void;
const fetchMock = jest.fn(
  (_url: string, _init: RequestInit) =>
    new Promise((resolve) => {
      finish = (status) => resolve({ status, json: () => Promise.reject(new Error('no JSON')) });
    }),
);

const things = (...numbers: number[]) => numbers.map((number) => ({ number }));

const sent = () =>
  fetchMock.mock.calls.map(([, { body }]) => JSON.parse(body as string) as { items: number[] });

async function answer(status: number): Promise<void> {
  finish(status);
  await jest.advanceTimersByTimeAsync(0);
}

function newQueue() {
  return createUploadQueue<{ number: number }>({
    key: KEY,
    path: '/things',
    capacity: 6,
    perUpload: 4,
    delayMs: 1_000,
    envelope: (items) => ({ items: items.map(({ number }) => number) }),
  });
}

beforeEach(() => {
  jest.useFakeTimers();
  kv.delete(KEY);
  fetchMock.mockClear();
  globalThis.fetch = fetchMock as unknown as typeof fetch;
  mockConnection.isOnline = true;
  mockConnection.listeners = createListeners();
});

test('items go out in batches, one upload at a time, with the token', async () => {
  attachSession(() => ({ user: { _id: 'u1' }, token: 'secret' }));
  const queue = newQueue();
  queue.write(things(1, 2, 3, 4, 5));
  queue.uploadSoon();
  jest.advanceTimersByTime(1_000);
  void queue.upload();
  expect(sent()).toEqual([{ items: [1, 2, 3, 4] }]);
  const [url, init] = fetchMock.mock.calls[0]!;
  expect(url).toMatch(/\/api\/things$/);
  expect(init).toMatchObject({
    method: 'POST',
    credentials: 'include',
    headers: { Authorization: 'Bearer secret', 'X-App-Platform': 'android' },
  });

  await answer(204);
  expect(queue.read()).toEqual(things(5));
  jest.advanceTimersByTime(1_000);
  await answer(200);
  expect(sent()[1]).toEqual({ items: [5] });
  expect(queue.read()).toEqual([]);
});

test('what is pushed out during an upload takes no unsent item with it', async () => {
  const queue = newQueue();
  queue.write(things(1, 2, 3, 4, 5, 6));
  void queue.upload();
  queue.write([...queue.read(), ...things(7, 8, 9)]);
  expect(queue.read()).toEqual(things(4, 5, 6, 7, 8, 9));
  await answer(200);
  expect(queue.read()).toEqual(things(5, 6, 7, 8, 9));
});

test('a refused upload keeps everything for the return online', async () => {
  const queue = newQueue();
  queue.write(things(1, 2));
  void queue.upload();
  await answer(503);
  expect(queue.read()).toEqual(things(1, 2));

  mockConnection.isOnline = false;
  void queue.upload();
  mockConnection.listeners.call(false);
  expect(fetchMock).toHaveBeenCalledTimes(1);
  mockConnection.isOnline = true;
  mockConnection.listeners.call(true);
  expect(sent()[1]).toEqual({ items: [1, 2] });
});

test('an upload that never ends is given up, so that the next one can start', async () => {
  fetchMock.mockImplementationOnce(
    (_url, { signal }) =>
      new Promise((_, reject) => {
        signal?.addEventListener('abort', () => reject(new Error('aborted')));
      }),
  );
  const queue = newQueue();
  queue.write(things(1));
  void queue.upload();
  await jest.advanceTimersByTimeAsync(60_000);
  void queue.upload();
  expect(fetchMock).toHaveBeenCalledTimes(2);
});
