/*
 * Checks which sentence a failed load shows, given the error's body and a mocked connection state,
 * and that an empty deck is presented without a retry.
 */
import { render, screen } from '@testing-library/react-native';
import * as connectivity from '../core/offline/connectivity';
import type { ApiErrorBody } from '../core/requests/types';
import { QuestionsErrorState } from './QuestionsErrorState';

const OFFLINE = "You're offline and this isn't saved on the device yet.";
const FAILED = 'Something went wrong fetching this content. Please try again.';
const noop = () => {};

// Each row gives the case, the connection, the error's body and the expected sentence. A message
// is shown only if it is marked `userFriendly` or `offline`, and is trimmed first: " Busy. "
// becomes "Busy.". The unmarked "E_CONN" gives way to a general sentence, which depends on the
// connection.
it.each<[string, connectivity.ConnectionState, ApiErrorBody | undefined, string]>([
  ['a sentence for the user', 'online', { message: ' Busy. ', userFriendly: true }, 'Busy.'],
  ['an offline sentence', 'online', { message: 'No network.', offline: true }, 'No network.'],
  ['a message for nobody', 'online', { message: 'E_CONN' }, FAILED],
  ['such a message while offline', 'device-offline', { message: 'E_CONN' }, OFFLINE],
  ['no message', 'online', undefined, FAILED],
])('a failure with %s', (_, state, data, sentence) => {
  jest.spyOn(connectivity, 'getConnectionState').mockReturnValue(state);
  const error = { status: 500, data };
  render(<QuestionsErrorState headline="Failed" error={error} onRetry={noop} onBack={noop} />);
  expect(screen.getByText('Failed')).toBeTruthy();
  expect(screen.getByText(sentence)).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Retry' })).toBeTruthy();
});

it('an empty deck is no failure', () => {
  // Without `error` the deck counts as empty. `onRetry` is passed all the same, to show that it
  // adds no button here.
  render(<QuestionsErrorState headline="Failed" onRetry={noop} onBack={noop} />);
  expect(screen.getByText('No questions here yet.')).toBeTruthy();
  expect(screen.getAllByRole('button').map((button) => button.props.accessibilityLabel)).toEqual([
    'Go back',
  ]);
});
