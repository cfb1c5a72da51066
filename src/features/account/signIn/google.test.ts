import { googleSignIn } from '../../../platform/googleSignIn';
import type { GoogleSignInResult } from '../../../platform/types';
import { GoogleSignInCancelled, signInWithGoogle, signOutFromGoogle } from './google';

jest.mock('../../../platform/googleSignIn', () => ({
  googleSignIn: { isAvailable: () => true, signIn: jest.fn(), signOut: jest.fn() },
}));
const phone = jest.mocked(googleSignIn);

test('the ID token of the chosen account', async () => {
  phone.signIn.mockResolvedValueOnce({ kind: 'signedIn', idToken: 'abc' });
  expect(await signInWithGoogle()).toBe('abc');
});

test.each(['cancelled', 'inProgress'] as const)('"%s" ends silently', async (kind) => {
  phone.signIn.mockResolvedValueOnce({ kind });
  await expect(signInWithGoogle()).rejects.toBeInstanceOf(GoogleSignInCancelled);
});

const failed = (code: string, message: string) => ({ kind: 'failed' as const, code, message });
const NOT_SET_UP = /^Google sign-in is not set up for this version of the app\./;
const UNREACHED = 'Could not reach Google. Check your internet connection and try again.';

test.each<[GoogleSignInResult, string | RegExp]>([
  [{ kind: 'signedIn', idToken: null }, 'Google did not return an ID token.'],
  [{ kind: 'servicesUnavailable' }, /^Google Play Services is missing or out of date/],
  [failed('10', 'A network error'), NOT_SET_UP],
  [failed('', 'Code: DEVELOPER_ERROR'), NOT_SET_UP],
  [failed('7', 'NETWORK_ERROR'), UNREACHED],
  [failed('', 'Unable to resolve host "accounts.example"'), UNREACHED],
  [failed('', 'Connection Timeout'), UNREACHED],
  [failed('8', 'Internal error'), 'Internal error'],
  [failed('', ''), 'Google sign-in failed. Please try again.'],
])('%j says what to do', async (result, sentence) => {
  phone.signIn.mockResolvedValueOnce(result);
  await expect(signInWithGoogle()).rejects.toThrow(sentence);
});

test('a failed sign-out stops nobody', async () => {
  phone.signOut.mockRejectedValueOnce(new Error('no account'));
  await expect(signOutFromGoogle()).resolves.toBeUndefined();
});
