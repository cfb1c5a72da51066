import { act, renderHook, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../jest/openStore';
import { pinsApi } from '../api/pinsApi';
import { currentDialog, dialog } from '../core/dialog';
import { setCredentials } from '../core/session/authSlice';
import { usePins } from './usePins';

const message = 'You can pin five items.';

async function openPins(answers: Parameters<typeof openStore>[0], isGuest = false) {
  const opened = openStore(answers);
  if (!isGuest) opened.store.dispatch(setCredentials({ user: { _id: 'asha' }, token: 'token' }));
  const { result, unmount } = renderHook(() => usePins('subject'), {
    wrapper: ({ children }) => <Provider store={opened.store}>{children}</Provider>,
  });
  return {
    result,
    store: opened.store,
    async close() {
      unmount();
      await opened.close();
    },
  };
}

const shelf = { body: { success: true, data: [] } };

test.each([
  ['a full shelf', { status: 400, body: { message } }, { title: 'Pinned shelf is full', message }],
  ['a service in trouble', { status: 500 }, { title: 'Not saved' }],
])('%s refuses a pin, which is rolled back', async (_, answer, told) => {
  dialog.close();
  const { result, close } = await openPins({ 'GET /pins': shelf, 'POST /pins/toggle': answer });
  expect(result.current.pinned).toBeNull();
  await waitFor(() => expect(result.current.pinned?.size).toBe(0));

  act(() => result.current.toggle('subject|Polity||', 'Polity'));
  await waitFor(() => expect(result.current.pinned?.size).toBe(1));
  await waitFor(() => expect(currentDialog()).toMatchObject(told));
  expect(result.current.pinned?.size).toBe(0);
  await close();
});

test('a corrected title keeps its pin, which is taken back as it is stored', async () => {
  // Pinned again after the correction, it is stored twice.
  const keys = ['subject|Law &amp; Order ||', 'subject|Law & Order||'];
  const stored = keys.map((itemKey) => ({ section: 'subject', itemKey, label: 'Law' }));
  const bodies: object[] = [];
  const { result, close } = await openPins({
    'GET /pins': { body: { success: true, data: stored } },
    'POST /pins/toggle': async (request) => {
      bodies.push(await request.json());
      return { body: { success: true, pinned: false } };
    },
  });
  await waitFor(() => expect([...result.current.pinned!.keys()]).toEqual(keys.slice(1)));
  act(() => result.current.toggle('subject|Law & Order ||', 'Law'));
  await waitFor(() => expect(result.current.pinned?.size).toBe(0));
  expect(bodies).toEqual(stored);
  await close();
});

test('pins that could not be loaded stay unknown; a guest has none', async () => {
  const failing = await openPins({ 'GET /pins': { status: 500 } });
  const { getPins } = pinsApi.endpoints;
  await waitFor(() => expect(getPins.select()(failing.store.getState()).isError).toBe(true));
  expect(failing.result.current.pinned).toBeNull();
  await failing.close();

  const guest = await openPins({}, true);
  expect(guest.result.current.pinned?.size).toBe(0);
  await guest.close();
});
