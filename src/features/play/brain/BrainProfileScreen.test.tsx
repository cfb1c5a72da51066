/*
 * Feeds the profile screen with answers computed by the service's own rules, not written by hand,
 * so a change in their shape shows up here. The tests cover an empty account, runs that need
 * special wording, and a failure after a successful answer.
 */
import { act, render, screen } from '@testing-library/react-native';
import { inScreen } from '../../../../jest/inScreen';
import { openStore } from '../../../../jest/openStore';
import { brainProfile } from '../../../../service/rules/brain';
import { brainApi } from '../../../api/brainApi';
import { setCredentials } from '../../../core/session/authSlice';
import { BrainProfileScreen } from './BrainProfileScreen';

const PROFILE = 'GET /quiz/brain/profile';

let phone: ReturnType<typeof openStore>;
function open(results: Parameters<typeof brainProfile>[0]) {
  // `recent` is taken out so that it can be sent as null, which the screen has to treat like an
  // empty list.
  const { recent, ...profile } = brainProfile(results);
  // The service may write an empty list as null.
  const body = { success: true, ...profile, recent: recent.length ? recent : null };
  phone = openStore({ [PROFILE]: { body } });
  phone.store.dispatch(setCredentials({ user: { _id: 'a' }, token: 'token' }));
  render(<BrainProfileScreen />, { wrapper: inScreen(phone).wrapper });
}
afterEach(() => act(phone.close));

test('a new account has started no skill', async () => {
  open([]);
  await screen.findByText('Nothing played yet');
  // A skill with 4 games has 4 × 1000 levels.
  expect(screen.getAllByText('0 of 4,000 levels cleared')).toHaveLength(2);
  expect(screen.getAllByText('Not started')).toHaveLength(8);
  expect(screen.queryByText('Recent')).toBeNull();
});

test('failed levels and unknown games are listed; a failed request replaces the whole list', async () => {
  // Midnight minus one millisecond, in local time: this is yesterday at whatever hour the test
  // runs.
  const failed = {
    ...{ engineId: 'calc', modeId: 'sprint', level: 4, cleared: false, stars: 0, score: 0 },
    ...{ solved: 0, target: 5, mistakes: 3, elapsedSeconds: 61, parSeconds: 55, accuracy: 0 },
    playedAt: new Date(new Date().setHours(0, 0, 0, -1)).toISOString(),
  };
  // The catalogue has no mode `later`, so its id must appear as the name. That run is cleared,
  // which leaves one "Failed" to find.
  open([failed, { ...failed, modeId: 'later', cleared: true, stars: 2 }]);
  await screen.findByText('Failed');
  expect(screen.getByText('later')).toBeTruthy();
  expect(screen.getByText('Mental Math Sprint')).toBeTruthy();
  expect(screen.getAllByText('Level 4 · yesterday')).toHaveLength(2);
  expect(screen.getByText('0% accurate')).toBeTruthy();

  phone.service.answers[PROFILE] = { status: 500 };
  const { initiate } = brainApi.endpoints.getBrainProfile;
  // `forceRefetch` passes over the cached answer. The request takes no subscription of its own;
  // the mounted screen sees the failure through its own.
  await act(async () => {
    await phone.store.dispatch(initiate(undefined, { forceRefetch: true, subscribe: false }));
  });
  await screen.findByText("Couldn't load your profile just now.");
  // RTK Query keeps the last data after a failed refetch, so this checks that the screen hides it.
  expect(screen.queryByText('Failed')).toBeNull();
});
