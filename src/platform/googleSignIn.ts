/*
 * Signs a user in and out with a Google account through the native library. Both methods look for
 * the native module first and import the library only when it is there, through one loader that
 * also configures it. Sign-in hands back the outcome as a `kind`, and errors thrown while asking
 * are sorted by the library's status codes.
 */
import type { SignInResponse } from '@react-native-google-signin/google-signin';
import { TurboModuleRegistry } from 'react-native';
import type { GoogleSignIn, GoogleSignInResult } from './types';

const isAvailable = () => TurboModuleRegistry.get('RNGoogleSignin') !== null;

/**
 * The flag outlives a single call: only the first client ID is handed to `configure`.
 */
let configured = false;

async function load(webClientId: string) {
  const library = await import('@react-native-google-signin/google-signin');
  if (!configured) {
    library.GoogleSignin.configure({ webClientId, offlineAccess: false });
    configured = true;
  }
  return library;
}

export const googleSignIn: GoogleSignIn = {
  isAvailable,

  async signIn(webClientId) {
    if (!isAvailable()) return { kind: 'servicesUnavailable' };
    const { GoogleSignin, statusCodes } = await load(webClientId);
    try {
      await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
      // Otherwise the library takes the last account again without asking.
      await GoogleSignin.signOut().catch(() => null);
      // The types resolve to those of the library's browser version, whose answer differs.
      const answer = (await GoogleSignin.signIn()) as SignInResponse;
      if (answer.type === 'cancelled') return { kind: 'cancelled' };
      return { kind: 'signedIn', idToken: answer.data.idToken };
    } catch (error) {
      return failure(error, statusCodes);
    }
  },

  async signOut(webClientId) {
    if (!isAvailable()) return;
    await (await load(webClientId)).GoogleSignin.signOut();
  },
};

/**
 * The codes are passed in because the library's values exist only after the import. An unmatched
 * code ends as `failed`, along with its message.
 */
function failure(
  error: unknown,
  codes: { SIGN_IN_CANCELLED: string; IN_PROGRESS: string; PLAY_SERVICES_NOT_AVAILABLE: string },
): GoogleSignInResult {
  const { code = '', message = '' } = error as { code?: string; message?: string };
  if (code === codes.SIGN_IN_CANCELLED) return { kind: 'cancelled' };
  if (code === codes.IN_PROGRESS) return { kind: 'inProgress' };
  if (code === codes.PLAY_SERVICES_NOT_AVAILABLE) return { kind: 'servicesUnavailable' };
  return { kind: 'failed', code, message };
}
