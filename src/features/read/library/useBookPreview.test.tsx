import { act, renderHook, waitFor } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { openStore } from '../../../../jest/openStore';
import { isOnline } from '../../../core/offline/connectivity';
import { setCredentials } from '../../../core/session/authSlice';
import { useBookPreview } from './useBookPreview';

const PREVIEW = 'GET /ebooks/b1/preview-link';
const VIEWER = 'GET /ebooks/viewer';
const viewerUrl = 'https://service.example/viewer?id=b1';

let phone: ReturnType<typeof openStore>;
beforeEach(() => {
  phone = openStore({
    [PREVIEW]: { body: { data: { viewerUrl } } },
    [VIEWER]: { body: '__CV_PREVIEW__' },
  });
  signIn('first');
});
afterEach(() => phone.close());

const signIn = (token: string) =>
  phone.store.dispatch(setCredentials({ user: { _id: 'a' }, token }));

function openPreview() {
  const run = jest.fn();
  const view = { current: { run } };
  const { result } = renderHook(() => useBookPreview('b1', view), {
    wrapper: ({ children }) => <Provider store={phone.store}>{children}</Provider>,
  });
  const post = (message: object) => act(() => result.current.receive(JSON.stringify(message)));
  return { run, result, post };
}

test('a renewed token leaves an open book as it is', async () => {
  const { result, post } = openPreview();
  await waitFor(() => expect(result.current.book).toBeTruthy());
  const { number } = result.current;
  act(() => void signIn('second'));
  post({ type: 'preview-ready' });
  act(() => void signIn('third'));
  expect(result.current).toMatchObject({ number, progress: { isDone: true } });
  expect(phone.service.count(PREVIEW)).toBe(1);
});

test('a killed page reopens at the same position, unless it was killed while loading the book', async () => {
  const { run, result, post } = openPreview();
  await waitFor(() => expect(result.current.book).toBeTruthy());
  post({ type: 'preview-ready' });
  post({ type: 'reading-place', part: 0.5 });
  await act(async () => result.current.onCrash());
  await waitFor(() => expect(result.current.book).toBeTruthy());
  expect(run).not.toHaveBeenCalled();
  post({ type: 'preview-ready' });
  expect(run).toHaveBeenCalledWith(expect.stringContaining('0.5'));

  await act(async () => result.current.onCrash());
  await waitFor(() => expect(result.current.book).toBeTruthy());
  act(() => result.current.onCrash());
  expect(result.current.failure).toMatchObject({ message: 'The reader could not be loaded.' });
});

test('without a connection the saved reader opens, if there is one', async () => {
  phone.service.answers[PREVIEW] = 'unreachable';
  phone.service.answers['GET /health'] = 'unreachable';
  const { result } = openPreview();
  await waitFor(() => expect(result.current.failure).toMatchObject({ isOffline: true }));

  phone.service.answers[PREVIEW] = { body: { data: { viewerUrl } } };
  phone.service.answers['GET /health'] = {};
  act(() => result.current.retry());
  await waitFor(() => expect(result.current.book?.source).toEqual({ uri: viewerUrl }));
  await waitFor(() => expect(phone.service.count(VIEWER)).toBe(1));

  phone.service.answers['GET /health'] = 'unreachable';
  act(() => result.current.retry());
  await waitFor(() =>
    expect(result.current.book?.source).toEqual({
      html: expect.stringContaining('{"cacheKey":"b1.full","cacheOnly":true,"mode":"full"}'),
      baseUrl: expect.stringMatching(/^http:\/\/[^/]+$/),
    }),
  );
  // The rest of the app knows that the connection is gone, too.
  await waitFor(() => expect(isOnline()).toBe(false), { timeout: 4000 });
});
