import { GOOGLE_WEB_CLIENT_ID } from '../../../core/config';
import { googleSignIn } from '../../../platform/googleSignIn';

const isInBuild = googleSignIn.isAvailable();

/** Google needs a client ID of this app to let the user choose an account. */
export const isGoogleSignInAvailable = isInBuild && GOOGLE_WEB_CLIENT_ID !== '';

/** The user has cancelled the sign-in: show no error. */
export class GoogleSignInCancelled extends Error {
  name = 'GoogleSignInCancelled';

  constructor() {
    super('Google sign-in was cancelled.');
  }
}

function sentenceFor(code: string, message: string): string {
  if (code === '10' || message.includes('DEVELOPER_ERROR')) {
    return 'Google sign-in is not set up for this version of the app. Please sign in with your email and password for now — we are fixing this.';
  }
  if (/network|timeout|unable to resolve host/i.test(message)) {
    return 'Could not reach Google. Check your internet connection and try again.';
  }
  return message || 'Google sign-in failed. Please try again.';
}

/** Lets the user choose a Google account and returns its ID token. The message of an error is meant for the user. */
export async function signInWithGoogle(): Promise<string> {
  if (!isInBuild) {
    throw new Error('Google Sign-In is not available in this build. Rebuild the app to enable it.');
  }
  const result = await googleSignIn.signIn(GOOGLE_WEB_CLIENT_ID);
  switch (result.kind) {
    case 'signedIn':
      if (!result.idToken) throw new Error('Google did not return an ID token.');
      return result.idToken;
    case 'cancelled':
    case 'inProgress':
      throw new GoogleSignInCancelled();
    case 'servicesUnavailable':
      throw new Error(
        'Google Play Services is missing or out of date on this device. Update it, or sign in with your email and password.',
      );
    case 'failed':
      throw new Error(sentenceFor(result.code, result.message));
  }
}

/** Never rejects: a failure at Google must not stop the sign-out from the app. */
export async function signOutFromGoogle(): Promise<void> {
  await googleSignIn.signOut(GOOGLE_WEB_CLIENT_ID).catch(() => undefined);
}
