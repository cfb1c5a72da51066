import { fakeAppState } from '../../../jest/appState';
import { openStore } from '../../../jest/openStore';
import { baseApi } from './baseApi';

/** How the network reacts to a request: with an answer, a truncated one, or never. */
type Wire = { text: string } | { error: string } | 'silent';

let mockWire: Wire;
let mockSentCount = 0;
const mockBlobs = new Map<string, string>();

// The native half of the phone's requests. All the JavaScript above is the real one.
jest.mock('react-native/Libraries/Network/NativeNetworkingAndroid', () => ({
  __esModule: true,
  default: {
    sendRequest(_method: string, url: string, id: number) {
      const { DeviceEventEmitter } = jest.requireActual('react-native');
      const tell = (event: string, ...values: unknown[]) =>
        DeviceEventEmitter.emit(event, [id, ...values]);
      const wire = mockWire;
      mockSentCount += 1;
      if (wire === 'silent') return;
      setTimeout(() => {
        tell('didReceiveNetworkResponse', 200, { 'Content-Type': 'application/json' }, url);
        if ('text' in wire) {
          const blobId = String(id);
          mockBlobs.set(blobId, wire.text);
          const size = Buffer.byteLength(wire.text);
          tell('didReceiveNetworkData', { blobId, offset: 0, size, type: 'application/json' });
        }
        tell('didCompleteNetworkResponse', 'error' in wire ? wire.error : null, false);
      });
    },
    abortRequest() {},
  },
}));
jest.mock('react-native/Libraries/Blob/NativeBlobModule', () => ({
  __esModule: true,
  default: { addNetworkingHandler() {}, createFromParts() {}, release() {} },
}));
jest.mock('react-native/Libraries/Blob/NativeFileReaderModule', () => ({
  __esModule: true,
  default: { readAsText: async ({ blobId }: { blobId: string }) => mockBlobs.get(blobId) },
}));

const GLOBALS = {
  XMLHttpRequest: 'Network/XMLHttpRequest',
  FormData: 'Network/FormData',
  Blob: 'Blob/Blob',
  FileReader: 'Blob/FileReader',
};

/** Replaces Node's globals by the phone's, in the same order as the app's start. */
function takePhoneFetch() {
  for (const [name, file] of Object.entries(GLOBALS)) {
    (globalThis as any)[name] = jest.requireActual(`react-native/Libraries/${file}`).default;
  }
  const aborts = jest.requireActual('abort-controller/dist/abort-controller');
  const { AbortController, AbortSignal } = aborts;
  // React Native's module leaves an existing `fetch` in place.
  Object.assign(globalThis, { AbortController, AbortSignal, fetch: undefined });
  Object.assign(globalThis, jest.requireActual('react-native/Libraries/Network/fetch'));
}

const { endpoints } = baseApi.injectEndpoints({
  endpoints: (build) => ({
    readMaterial: build.query<object, void>({ query: () => '/material' }),
    rename: build.mutation<object, string>({
      query: (name) => ({ url: '/material', method: 'PUT', body: { name } }),
    }),
  }),
});

test('a long answer arrives whole, and its saved copy replaces one that is truncated or never comes', async () => {
  const { store, close } = openStore({});
  takePhoneFetch();
  const ask = () =>
    store.dispatch(endpoints.readMaterial.initiate(undefined, { forceRefetch: true }));

  const sent = { text: 'राज्यघटनेतील मूलभूत हक्क आणि कर्तव्ये 📚 '.repeat(8000) };
  mockWire = { text: JSON.stringify(sent) };
  expect((await ask()).data).toEqual(sent);

  mockWire = { error: 'unexpected end of stream' };
  expect((await ask()).data).toEqual(sent);

  jest.useFakeTimers();
  mockWire = 'silent';
  const answered = jest.fn();
  const asked = ask().then(answered);
  await jest.advanceTimersByTimeAsync(19_900);
  expect(answered).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(200);
  await asked;
  expect(answered.mock.calls[0][0].data).toEqual(sent);
  jest.useRealTimers();
  await close();
});

test('a change that waits is sent as the app leaves the front, where no timer runs any more', async () => {
  const setAppState = fakeAppState();
  const { store, close } = openStore({});
  takePhoneFetch();
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  mockWire = 'silent';
  mockSentCount = 0;
  for (const name of ['Older', 'Newer']) void store.dispatch(endpoints.rename.initiate(name));
  await new Promise(setImmediate);
  expect(mockSentCount).toBe(1);
  setAppState('background');
  await new Promise(setImmediate);
  expect(mockSentCount).toBe(2);
  jest.useRealTimers();
  await close();
});
