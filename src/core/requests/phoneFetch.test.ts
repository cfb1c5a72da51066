/*
 * Runs requests through React Native's own JavaScript networking code, with only the native
 * modules beneath it replaced. A test sets `mockWire` to say how the line behaves, and the
 * simulated module then emits the device events that a phone would: response, progress, data,
 * completion. The tests use this to check time limits, fallback to a saved copy, waiting changes
 * and aborts. `takePhoneFetch` must run after `openStore` and before the first request, and fake
 * timers are switched on after both.
 */
import { fakeAppState } from '../../../jest/appState';
import { openStore } from '../../../jest/openStore';
import { baseApi } from './baseApi';

/** How the network reacts to a request: with an answer, a truncated one, or never. */
type Wire = Partial<Record<'text' | 'error', string>> & {
  /** In seconds: how long nothing comes, and the pauses before each further part. */
  after?: number;
  pauses?: number[];
};

/**
 * The prefix `mock` is required: Jest moves the mock factories above the imports and lets them use
 * only outer variables named this way.
 */
let mockWire: Wire | 'silent';
let mockSentCount = 0;
const mockAborted = new Set<number>();
const mockBlobs = new Map<string, string>();

// The native half of the phone's requests. All the JavaScript above is the real one.
jest.mock('react-native/Libraries/Network/NativeNetworkingAndroid', () => ({
  __esModule: true,
  default: {
    sendRequest(_method: string, url: string, id: number) {
      const { DeviceEventEmitter } = jest.requireActual('react-native');
      const tell = (event: string, ...values: unknown[]) =>
        DeviceEventEmitter.emit(event, [id, ...values]);
      // Read once per request, so that a test can set the next wire while this request is still
      // under way.
      const wire = mockWire;
      mockSentCount += 1;
      if (wire === 'silent') return;
      const { text, error = null, after = 0, pauses = [] } = wire;
      const waitFor = (seconds: number) =>
        new Promise((resolve) => setTimeout(resolve, 1000 * seconds));
      void (async () => {
        await waitFor(after);
        // An aborted request has already been reported as completed. Further events for its id
        // would come after its end, so this is checked after each wait.
        if (mockAborted.has(id)) return;
        tell('didReceiveNetworkResponse', 200, { 'Content-Type': 'application/json' }, url);
        for (const pause of pauses) {
          await waitFor(pause);
          if (mockAborted.has(id)) return;
          // Progress only shows that the line is alive. The text itself comes in one piece at the
          // end, as a blob that is looked up by its id.
          tell('didReceiveNetworkDataProgress', 8192, -1);
        }
        if (text !== undefined) {
          const blobId = String(id);
          mockBlobs.set(blobId, text);
          const size = Buffer.byteLength(text);
          tell('didReceiveNetworkData', { blobId, offset: 0, size, type: 'application/json' });
        }
        tell('didCompleteNetworkResponse', error, false);
      })();
    },
    // Completes the request with an error straight away, and marks the id so that the pending
    // steps of `sendRequest` stop at their next check.
    abortRequest(id: number) {
      const { DeviceEventEmitter } = jest.requireActual('react-native');
      mockAborted.add(id);
      DeviceEventEmitter.emit('didCompleteNetworkResponse', [id, 'Canceled', false]);
    },
  },
}));
jest.mock('react-native/Libraries/Blob/NativeBlobModule', () => ({
  __esModule: true,
  default: { addNetworkingHandler() {}, createFromParts() {}, release() {} },
}));
// Closes the loop for blobs: `sendRequest` stores the text under the request's id, and reading the
// blob finds it there.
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
    read: build.query<object, string>({ query: (name) => `/other/${name}` }),
    save: build.mutation<object, string>({
      query: (text) => ({ url: '/other', method: 'PUT', body: { text } }),
    }),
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

  // Long, and made of characters that take several bytes each, so an answer cut or decoded wrongly
  // at any point would not equal what was sent.
  const sent = { text: 'राज्यघटनेतील मूलभूत हक्क आणि कर्तव्ये 📚 '.repeat(8000) };
  mockWire = { text: JSON.stringify(sent) };
  expect((await ask()).data).toEqual(sent);

  // The line reports success with status 200 and then breaks off without data. The saved copy from
  // the first request has to take its place.
  mockWire = { error: 'unexpected end of stream' };
  expect((await ask()).data).toEqual(sent);

  jest.useFakeTimers();
  mockWire = 'silent';
  const answered = jest.fn();
  const asked = ask().then(answered);
  // At 19.9 s the request must still be waiting, at 20.1 s the copy must be there: the limit lies
  // at 20 s.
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
  // `setImmediate` stays real so that the test can let promises run without advancing any timer. A
  // change that is sent below is therefore not sent by a timer.
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  mockWire = 'silent';
  mockSentCount = 0;
  for (const name of ['Older', 'Newer']) void store.dispatch(endpoints.rename.initiate(name));
  await new Promise(setImmediate);
  // Both changes go to the same address, and the newer one waits while the older is unanswered.
  expect(mockSentCount).toBe(1);
  setAppState('background');
  await new Promise(setImmediate);
  expect(mockSentCount).toBe(2);
  jest.useRealTimers();
  await close();
});

describe('on a slow line', () => {
  let app: ReturnType<typeof openStore>;
  beforeEach(() => {
    app = openStore({});
    takePhoneFetch();
    jest.useFakeTimers();
  });
  afterEach(async () => {
    jest.useRealTimers();
    await app.close();
  });

  /** Sends a request and gives its end, in seconds from now, once there is one. */
  async function begin(request: unknown, wire: typeof mockWire) {
    mockWire = wire;
    const end: { at?: number; status?: unknown } = {};
    const since = Date.now();
    const answer = app.store.dispatch(request as never) as Promise<{ error?: { status: unknown } }>;
    void answer.then(({ error }) => {
      Object.assign(end, { at: Math.floor((Date.now() - since) / 1000), status: error?.status });
    });
    // Moves no time, but lets the request reach the native module and pick up its wire before the
    // caller sets another.
    await jest.advanceTimersByTimeAsync(0);
    return end;
  }
  const { read, save } = endpoints;
  const text = '{"data":{}}';
  const LATE = 'TIMEOUT_ERROR';
  // A plan of the whole syllabus, of which each letter takes three bytes.
  const plan = 'प'.repeat(212_000);

  // What counts is the silence, not the total time. Ten pauses of 18 s after the first 15 s make
  // 195 s and are fine, as none reaches 20. In the row that stops, the last part comes at 5 + 10 =
  // 15 s, so the end is at 35.
  test.each<[string, unknown, typeof mockWire, { at: number; status?: string }]>([
    [
      'an answer arrives that takes minutes',
      read.initiate('long'),
      { text, after: 15, pauses: Array(10).fill(18) },
      { at: 195 },
    ],
    ['a long upload arrives', save.initiate(plan), { text, after: 160 }, { at: 160 }],
    [
      'an answer that stops is given up',
      read.initiate('stops'),
      { after: 5, pauses: [10, 10_000] },
      { at: 35, status: LATE },
    ],
    // Twice: after 8 and, a second later, 20 more.
    ['a small change is soon given up', save.initiate('New'), 'silent', { at: 29, status: LATE }],
    [
      'a long upload is given up in the end',
      save.initiate(plan),
      'silent',
      // Once, in the time that it needs on a slow line.
      { at: 8 + 159, status: LATE },
    ],
  ])('%s', async (_, request, wire, expected) => {
    const end = await begin(request, wire);
    await jest.advanceTimersByTimeAsync(600_000);
    expect(end).toEqual(expected);
  });

  test('a request waits while a long answer to another arrives, but not for short ones', async () => {
    // The long answer brings a part each second for 60 s. The other request hears nothing for 70
    // s, far beyond its 20, but is alone on the line for just the last ten.
    const long = await begin(read.initiate('long'), { text, pauses: Array(60).fill(1) });
    const behind = await begin(read.initiate('behind'), { text, after: 70 });
    await jest.advanceTimersByTimeAsync(100_000);
    expect([long, behind]).toEqual([{ at: 60 }, { at: 70 }]);

    const hung = await begin(read.initiate('hung'), 'silent');
    // Ten rounds of 3.3 s make 33 s in which short answers keep arriving. They must not prolong
    // the hung request, which still ends at 20.
    for (let count = 0; count < 10; count++) {
      await begin(read.initiate(`short ${count}`), { text, pauses: [0.1] });
      await jest.advanceTimersByTimeAsync(3_300);
    }
    expect(hung).toEqual({ at: 20, status: LATE });
  });

  test('a caller can abort while the answer arrives', async () => {
    mockWire = { text, pauses: Array(60).fill(1) };
    const asked = app.store.dispatch(read.initiate('long'));
    await jest.advanceTimersByTimeAsync(5_000);
    asked.abort();
    await jest.advanceTimersByTimeAsync(0);
    expect(mockAborted.size).toBeGreaterThan(0);
    // The name tells the caller's own abort from a request that ran out of time.
    expect((await asked).error).toMatchObject({ name: 'AbortError' });
  });
});
