/*
 * Offers no Google sign-in: an attempt resolves to `servicesUnavailable`, and signing out does
 * nothing.
 */
import type { GoogleSignIn } from './types';

export const googleSignIn: GoogleSignIn = {
  isAvailable: () => false,
  signIn: async () => ({ kind: 'servicesUnavailable' }),
  signOut: async () => {},
};
