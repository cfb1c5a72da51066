/*
 * Starts the whole app on stored values of the wrong shape and expects the home screen without any
 * failure message. Each case writes one value under all the listed keys, then loads the app's
 * modules afresh.
 */
import { fakeService } from '../../jest/fakeService';

jest.mock('../platform/notifications', () => jest.requireActual('../../jest/fakeNotifications'));

/** The stored lists and maps that are read at a start. */
const STORED = [
  'analytics.buffer.v1',
  'appUsage.outbox.v1',
  'appUsage.pending.v1',
  'errors.queue.v1',
  'guestExamContext',
  'http.etagIndex.v1',
  'offline.cacheIndex.v1',
  'offline.queue.v1',
  'pl-bookmark-marks-v1',
  'pl-nav-state-v1',
  'pl-quiz-sessions-v1',
  'pl-revision-notif-ids',
  'pl-unsent-writes-v1',
  'pubcache.index.v1',
  'rtkq.snapIndex.v1',
  'study-dock-pos',
  'syllabusTracker:default:expanded',
] as const;

test.each([
  ['a list with nothing in it', [null]],
  ['a map with nothing in it', { a: null, state: { routes: [null] } }],
  ['a list of texts', ['a']],
  ['a number', 7],
])('the app starts where every stored list is %s', async (_, value) => {
  jest.useFakeTimers();
  // Modules keep what they read from storage, so each case needs new ones. That is why the imports
  // below are made inside the test, after the reset.
  jest.resetModules();
  const { kv } = await import('../core/kv');
  for (const key of STORED) kv.setJSON(key, value);
  // Written after the loop and well formed: the user and the owner of the snapshots have the same
  // id.
  kv.setJSON('cv_auth_user', { _id: 'a' });
  kv.set('rtkq.snapOwner.v1', 'a');

  // The `pure` entry registers no automatic cleanup, so the test calls `cleanup` itself at the
  // end.
  const app = await import('@testing-library/react-native/pure');
  // Must be imported before the fake service, as it replaces `fetch`.
  await import('expo');
  fakeService({ 'GET /auth/me': { body: { success: true, user: { _id: 'a' } } } });
  const { AppRoot } = await import('./AppRoot');
  app.render(<AppRoot />);
  // Each `act` renders one more widget.
  for (let i = 0; i < 20; i++) await app.act(() => jest.advanceTimersByTimeAsync(50));
  expect(app.screen.getByRole('button', { name: 'Daily Quiz' })).toBeTruthy();
  expect(app.screen.getByText('Our Mission')).toBeTruthy();
  expect(app.screen.queryByText(/^Something went wrong/)).toBeNull();
  app.cleanup();
  jest.clearAllTimers();
});
