import { useEffect, useEffectEvent, useRef } from 'react';
import { navigateTo } from '../core/navigation/navigationRef';
import { EXPIRED } from '../core/requests/errorSentence';
import { useHasRunOut } from '../core/session/runOut';

interface Failure {
  message?: string;
  actionLabel: string;
  /** Absent where trying again would not help. */
  onRetry?: () => void;
}

const asksToSignIn = /\b(log|sign) in\b/;
const openLogin = () => navigateTo('Login');

/**
 * What helps after a failure. Once the session has run out, that is only a sign-in, after which what has
 * failed is asked for again.
 */
export function useRemedy({ message, actionLabel, onRetry }: Failure): Failure {
  const hasRunOut = useHasRunOut();
  const wasOut = useRef(hasRunOut);
  const retry = useEffectEvent(() => onRetry?.());
  useEffect(() => {
    if (wasOut.current && !hasRunOut) retry();
    wasOut.current = hasRunOut;
  }, [hasRunOut]);

  // Without a way to try again, the message names another cause.
  if (!hasRunOut || (message && !onRetry)) return { message, actionLabel, onRetry };
  const why = message && asksToSignIn.test(message) ? message : EXPIRED;
  return { message: why, actionLabel: 'Sign in', onRetry: openLogin };
}
