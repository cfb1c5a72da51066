jest.mock('../offline/connectivity', () => ({
  isOnline: () => true,
  subscribeOnline: jest.fn(),
}));

const NOW = 1_800_000_000_000;
const fetchMock = jest.fn((_url: string, _init: RequestInit) => Promise.reject(new Error('down')));
const sent = () => fetchMock.mock.calls.map(([, { body }]) => JSON.parse(body as string) as object);

/** The reporter and its store as a fresh run of the app has them. */
function startRun() {
  jest.resetModules();
  const { kv } = jest.requireActual<typeof import('../kv')>('../kv');
  const reporter = jest.requireActual<typeof import('./errorReports')>('./errorReports');
  const queued = () => kv.getJSON<Record<string, unknown>[]>('errors.queue.v1') ?? [];
  return { ...reporter, queued };
}

beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  fetchMock.mockClear();
  globalThis.fetch = fetchMock as unknown as typeof fetch;
});

class QuizError extends Error {
  name = 'QuizError';
}

test.each<[string, unknown, object | null]>([
  ['an error', new QuizError('no options'), { name: 'QuizError', message: 'no options' }],
  ['a text', 'out of cards', { name: 'String', message: 'out of cards', stack: '' }],
  ['a plain record', { status: 500 }, null],
  ['nothing', undefined, null],
  ['a record without a type', Object.create(null), null],
  ['a lost connection', new TypeError('Network request failed'), null],
  ["a lost connection in the phone's words", new Error('fetch failed: timeout'), null],
  ['an aborted request', new Error('The operation was aborted.'), null],
])('%s, thrown', (_, thrown, report) => {
  const { reportError, queued } = startRun();
  reportError(thrown);
  expect(queued()).toEqual(report ? [expect.objectContaining(report)] : []);
});

test('repeats raise one count; a flood of different errors ends at 25, of which 20 are kept', () => {
  const { reportError, setErrorRoute, queued } = startRun();
  setErrorRoute('Q'.repeat(300));
  for (let i = 0; i < 150; i += 1) {
    jest.setSystemTime(NOW + i);
    reportError('same');
  }
  expect(queued()).toEqual([
    expect.objectContaining({ count: 100, at: NOW + 149, route: 'Q'.repeat(200) }),
  ]);
  setErrorRoute();
  reportError('same');
  expect(queued()).toHaveLength(2);

  for (let i = 3; i <= 30; i += 1) reportError(`error ${i}`);
  expect(queued()).toHaveLength(20);
  expect(queued()[0]).toMatchObject({ message: 'error 6' });
  expect(queued()[19]).toMatchObject({ message: 'error 25' });
});

test('an uncaught error is stored and sent before the platform ends the app', () => {
  const { initGlobalErrorHandler, queued } = startRun();
  const log = jest.spyOn(console, 'error').mockImplementation();
  const endApp = jest.fn(() => expect(queued()).toHaveLength(1));
  let handler: (error: unknown, isFatal?: boolean) => void = endApp;
  const ErrorUtils: import('react-native').ErrorUtils = {
    getGlobalHandler: () => handler,
    setGlobalHandler: (next) => {
      handler = next;
    },
  };
  Object.assign(globalThis, { ErrorUtils });
  initGlobalErrorHandler();
  initGlobalErrorHandler();

  const error = new Error('gone');
  handler(error, true);
  expect(endApp.mock.calls).toEqual([[error, true]]);
  expect(log).toHaveBeenCalledWith('[globalErrorHandler]', 'FATAL', error);
  expect(sent()).toEqual([
    {
      anonId: null,
      platform: 'android',
      appVersion: expect.any(String),
      errors: [expect.objectContaining({ message: 'gone', source: 'unhandled' })],
    },
  ]);
  log.mockRestore();
});
