import { TurboModuleRegistry } from 'react-native';
import { googleSignIn } from './googleSignIn';

const mockLibrary = {
  configure: jest.fn(),
  hasPlayServices: jest.fn(async () => true),
  signOut: jest.fn(async () => null),
  signIn: jest.fn(),
};

jest.mock('@react-native-google-signin/google-signin', () => ({
  GoogleSignin: mockLibrary,
  statusCodes: {
    SIGN_IN_CANCELLED: '12501',
    IN_PROGRESS: 'ASYNC_OP_IN_PROGRESS',
    PLAY_SERVICES_NOT_AVAILABLE: 'PLAY_SERVICES_NOT_AVAILABLE',
  },
}));

beforeEach(() => jest.spyOn(TurboModuleRegistry, 'get').mockReturnValue({} as never));

const refuse =
  (code: string, message = '') =>
  () =>
    Promise.reject(Object.assign(new Error(message), { code }));

test.each([
  [
    async () => ({ type: 'success', data: { idToken: 'abc' } }),
    { kind: 'signedIn', idToken: 'abc' },
  ],
  [async () => ({ type: 'cancelled', data: null }), { kind: 'cancelled' }],
  [refuse('12501'), { kind: 'cancelled' }],
  [refuse('ASYNC_OP_IN_PROGRESS'), { kind: 'inProgress' }],
  [refuse('10', 'DEVELOPER_ERROR'), { kind: 'failed', code: '10', message: 'DEVELOPER_ERROR' }],
  [() => Promise.reject(new Error('timeout')), { kind: 'failed', code: '', message: 'timeout' }],
])('each way a sign-in ends has its own name', async (signIn, result) => {
  mockLibrary.signIn.mockImplementationOnce(signIn);
  expect(await googleSignIn.signIn('client')).toEqual(result);
});

test('an account held from before neither stops the choice nor is taken unasked', async () => {
  mockLibrary.signOut.mockRejectedValueOnce(new Error('no account'));
  mockLibrary.signIn.mockResolvedValueOnce({ type: 'success', data: { idToken: 'abc' } });
  expect(await googleSignIn.signIn('client')).toEqual({ kind: 'signedIn', idToken: 'abc' });
  expect(mockLibrary.configure).toHaveBeenCalledTimes(1);
});

test('missing services are told before any account is asked for', async () => {
  mockLibrary.signIn.mockClear();
  mockLibrary.hasPlayServices.mockImplementationOnce(refuse('PLAY_SERVICES_NOT_AVAILABLE'));
  expect(await googleSignIn.signIn('client')).toEqual({ kind: 'servicesUnavailable' });
  expect(mockLibrary.signIn).not.toHaveBeenCalled();
});
