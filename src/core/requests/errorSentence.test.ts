/*
 * Checks the error body that a screen gets for a failed request: which sentence goes with which
 * status and message, and when the service's own words stay as they are. The first table goes
 * through a helper that fixes the request as a read while online. Later tests call `errorBody`
 * directly where the connection state or a write changes the wording.
 */
import { errorBody } from './errorSentence';
import type { ApiError } from './types';

const EXPIRED = 'Your session has expired. Please log in again.';
const OFFLINE =
  "You're offline and this content isn't saved yet. Connect to the internet and try again.";
const INVALID = 'Invalid request. Please check your input and try again.';
const AWAY =
  "Corvanta isn't responding right now, and this content isn't saved on your device yet. Please try again in a moment.";

const sentence = (status: ApiError['status'], message?: unknown, url = '/todos') => {
  // Without a message there is no `data` at all, so the body starts empty.
  const data = message === undefined ? undefined : { message };
  return errorBody({ status, data } as ApiError, { url, isRead: true }, 'online');
};

// The rows also pin the order of the rules: a 403 with 'Invalid token' meets the token rule before
// the one for 403, and 'Unauthorized' at the sign-in passes by the 401 rule, which leaves sign-ins
// out.
test.each<[string, Parameters<typeof sentence>, string]>([
  ['a lost connection', ['FETCH_ERROR'], OFFLINE],
  ['a gateway', [503], AWAY],
  [
    'a wrong password',
    [401, 'INVALID credentials', '/auth/login'],
    'Invalid email or password. Please try again.',
  ],
  ['an old token', [403, 'Invalid token'], EXPIRED],
  ['any other 401', [401, 'Not authorized'], EXPIRED],
  ['a sign-in without rights', [401, 'Unauthorized', '/auth/login'], 'Please log in to continue.'],
  ['a 403', [403], "You don't have permission to perform this action."],
  ['a 404', [404, ''], 'The requested resource was not found.'],
  ['a 500', [500, 'E11000 duplicate key'], 'Server error occurred. Please try again later.'],
  ['a 400 with a message', [400, 'Enter a valid email.'], 'Enter a valid email.'],
  ['a 400 without', [400], INVALID],
  ['a 422 with a list of faults', [422, [{ path: 'email' }]], INVALID],
  ['a 409 with a record as its message', [409, { text: 'Taken' }], INVALID],
])('%s has a sentence for the user', (_, failure, message) => {
  expect(sentence(...failure)).toMatchObject({ message, userFriendly: true });
});

test('a failure without a rule keeps what the service says', () => {
  expect(sentence(422, 'Seven tasks at most')).toEqual({ message: 'Seven tasks at most' });
  expect(sentence(401, 'invalid credentials')).toEqual({ message: 'invalid credentials' });
});

test('while the service is unreachable, a lost connection isn’t blamed on the phone', () => {
  const error: ApiError = { status: 'TIMEOUT_ERROR' };
  expect(errorBody(error, { url: '/todos', isRead: true }, 'server-unreachable')).toEqual({
    message: AWAY,
    offline: true,
    userFriendly: true,
  });
});

test.each<[ApiError['status'], string]>([
  ['FETCH_ERROR', "You're offline. Connect to the internet and try again."],
  [503, "Corvanta isn't responding right now. Please try again in a moment."],
])('a change that fails with %s is not told as missing content', (status, message) => {
  const write = { url: '/books/highlights', isRead: false };
  expect(errorBody({ status }, write, 'online').message).toBe(message);
});
