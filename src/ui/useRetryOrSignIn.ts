import { useEffect, useEffectEvent, useRef } from 'react';
import { navigateTo } from '../core/navigation/navigationRef';
import { EXPIRED } from '../core/requests/errorSentence';
import { useSessionExpired } from '../core/session/sessionExpired';

interface Failure {
  message?: string;
  actionLabel: string;
  /** Absent where a retry wouldn't help. */
  onRetry?: () => void;
}

const asksToSignIn = /\b(log|sign) in\b/;
const openLogin = () => navigateTo('Login');

/**
 * Message and button for a failure. Once the session has expired, the button offers a sign-in instead of a retry; the
 * retry then follows the sign-in by itself.
 */
export function useRetryOrSignIn({ message, actionLabel, onRetry }: Failure): Failure {
  const isExpired = useSessionExpired();
  const wasExpired = useRef(isExpired);
  const retry = useEffectEvent(() => onRetry?.());
  useEffect(() => {
    if (wasExpired.current && !isExpired) retry();
    wasExpired.current = isExpired;
  }, [isExpired]);

  // A message without a retry has another cause than the session.
  if (!isExpired || (message && !onRetry)) return { message, actionLabel, onRetry };
  const why = message && asksToSignIn.test(message) ? message : EXPIRED;
  return { message: why, actionLabel: 'Sign in', onRetry: openLogin };
}
