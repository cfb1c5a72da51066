/*
 * Renders the banner on the real write queue, mostly with a mocked connection, and checks what it
 * says, whether it can be pressed and what a tap does. The queue and the expired session are
 * module state that outlives a test, so each test has to leave them as it found them.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { emptyQueue } from '../../jest/emptyQueue';
import * as navigation from '../core/navigation/navigationRef';
import * as connectivity from '../core/offline/connectivity';
import { enqueueMutation, registerReplayExecutor } from '../core/offline/writeQueue';
import { setSessionExpired } from '../core/session/sessionExpired';
import { OfflineBanner } from './OfflineBanner';

const enqueue = (count: number) => {
  for (let i = 0; i < count; i++) {
    // The counter as the body makes each write different from the others.
    enqueueMutation({ url: '/study-progress/toggle', method: 'POST', body: i });
  }
};

/** Renders the banner and waits for the icon font. */
async function show() {
  render(<OfflineBanner />);
  await act(async () => {});
}

/**
 * The banner's views stay mounted while there is nothing to say, so silence means no label and no
 * text of even one character, not a missing view.
 */
const expectSilence = () => {
  expect(screen.queryByLabelText(/./)).toBeNull();
  expect(screen.queryByText(/./)).toBeNull();
};

afterEach(() => {
  // Emptying the queue notifies a banner that is still mounted, hence `act`.
  act(emptyQueue);
  jest.restoreAllMocks();
});

test.each<[connectivity.ConnectionState, number, string]>([
  ['device-offline', 0, "You're offline — showing saved content"],
  ['device-offline', 3, "You're offline — showing saved content · 3 pending sync"],
  ['server-unreachable', 0, "Can't reach Corvanta — showing saved content"],
  ['server-unreachable', 4, "Can't reach Corvanta — showing saved content · 4 pending sync"],
  ['online', 1, '1 update waiting — tap to sync'],
])('%s with %i waiting', async (state, waiting, text) => {
  // Mocked before rendering, as the banner reads the state in its first render.
  jest.spyOn(connectivity, 'getConnectionState').mockReturnValue(state);
  enqueue(waiting);
  await show();
  screen.getByLabelText(text);
  // Only the online notice has an `onPress` here. Offline, a tap could not send anything, so the
  // pill has the role of a group.
  expect(screen.queryAllByRole('button')).toHaveLength(state === 'online' ? 1 : 0);
});

test('the banner appears with the first queued write, and a tap sends all of them', async () => {
  // Holds the resolver of the replay that started last, so each call below completes one write.
  let answer = () => {};
  registerReplayExecutor(
    () => new Promise((resolve) => (answer = () => resolve({ data: { success: true } }))),
  );
  await show();
  expectSilence();
  act(() => enqueue(2));
  fireEvent.press(screen.getByRole('button', { name: '2 updates waiting — tap to sync' }));
  // The writes go one after the other: the syncing text must still be there after the first answer
  // and be gone after the second.
  for (let i = 0; i < 2; i++) {
    screen.getByLabelText('Back online — syncing your progress…');
    await act(async () => answer());
  }
  expectSilence();
});

test('writes queued for another exam are shown, but not as a button', async () => {
  const answer = { url: '/quiz/save-attempts-batch', method: 'POST', body: { attempts: [{}] } };
  // The exam differs from the current one, so the notice asks for a change of exam and gets no
  // `onPress`.
  enqueueMutation(answer, { dataName: 'other' });
  await show();
  screen.getByLabelText('Change to your other exam to sync 1 answer');
  expect(screen.queryAllByRole('button')).toHaveLength(0);
});

test('after the session has expired, a tap on the banner opens the sign-in', async () => {
  const navigate = jest.spyOn(navigation, 'navigateTo').mockReturnValue();
  enqueue(1);
  await show();
  act(() => setSessionExpired(true));
  fireEvent.press(screen.getByRole('button', { name: '1 update waiting — tap to sign in' }));
  expect(navigate).toHaveBeenCalledWith('Login');
  // Restores the shared flag for later tests and also shows that the same write now offers to sync
  // instead.
  act(() => setSessionExpired(false));
  screen.getByRole('button', { name: '1 update waiting — tap to sync' });
});

test('the text changes within one view: screen readers would not announce a new view', async () => {
  const state = jest.spyOn(connectivity, 'getConnectionState').mockReturnValue('online');
  await show();
  // Taken while the text is still empty. The loop reads through this same instance, which a newly
  // mounted view would not update.
  const [said] = screen.UNSAFE_getAllByProps({ accessibilityLiveRegion: 'polite' });
  act(() => enqueue(1));
  for (const text of ['1 update waiting — tap to sync', "You're offline — showing saved content"]) {
    // The mocked state notifies no subscriber, so only this render makes the banner read it again.
    // The first pass sees the online state, the second the offline one set at the end of the
    // first.
    screen.rerender(<OfflineBanner />);
    expect(said!.props.children).toBe(text);
    state.mockReturnValue('device-offline');
  }
});
