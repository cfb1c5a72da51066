import type { SerializedError } from '@reduxjs/toolkit';
import { currentDialog, dialog, whenNoDialogOpen } from './dialog';
import { navigateTo } from './navigation/navigationRef';
import { failureMessage, needsSignIn, notDoneTitle, wasAborted } from './requests/failureMessage';
import type { ApiError } from './requests/types';
import { setSessionExpired } from './session/sessionExpired';
import { currentUserId } from './session/session';

interface Notice {
  /** Names the change. */
  what?: string;
  why?: string;
  /** The service couldn't be asked whether it has the change. */
  isInDoubt?: boolean;
  /** Whether the change was the current user's. Somebody else may have signed in before the dialog can open. */
  isFor: () => boolean;
}

const MAX_NAMED = 4;

let notices: Notice[] = [];
/** The dialog that shows `notices`. */
let openId: number | undefined;

function show(): void {
  notices = notices.filter(({ isFor }) => isFor());
  if (!notices.length) return;
  const named = [...new Set(notices.map(({ what }) => what))].filter(Boolean);
  const lines = named.slice(0, MAX_NAMED);
  const others = named.length - lines.length;
  if (others) lines.push(`And ${others} more.`);
  const reasons = [...new Set(notices.map(({ why }) => why))].filter(Boolean);
  const texts = [lines.join('\n'), reasons.join(' ')].filter(Boolean);
  const title = notices.every(({ isInDoubt }) => isInDoubt) ? 'No answer' : 'Not saved';
  dialog.error(title, texts.join(lines.length > 1 ? '\n' : ' '));
  openId = currentDialog()?.id;
}

/** Says in a dialog which change was rolled back, and why. Later notices are added while the dialog is open. */
export function reportRollback(notice: Notice): void {
  const isOpen = openId !== undefined && currentDialog()?.id === openId;
  if (!isOpen && openId !== undefined) [notices, openId] = [[], undefined];
  notices.push(notice);
  if (isOpen) show();
  else if (notices.length === 1) whenNoDialogOpen(show);
}

/**
 * Says why a change failed. `refusedText` is the title if the service has refused it, `usual` the message if it gives
 * no reason. If only a sign-in helps, `uncover` closes whatever would cover that screen.
 */
export function reportFailure(
  error: ApiError | SerializedError,
  refusedText: string,
  usual?: string,
  uncover?: () => void,
): void {
  // Aborted changes are superseded, or belong to another user or exam.
  if (wasAborted(error)) return;
  const title = notDoneTitle(error, refusedText);
  const message = failureMessage(error, usual);
  if (!needsSignIn(error)) return dialog.error(title, message);
  const isGuest = currentUserId() === '';
  dialog.confirm({
    title,
    // The service tells a guest that the session has expired, although there was none.
    message: isGuest ? 'Please log in to continue.' : message,
    variant: 'warning',
    confirmLabel: 'Sign in',
    cancelLabel: 'Not now',
    onConfirm() {
      uncover?.();
      // The sign-in screen closes itself while the current user's session counts as valid.
      setSessionExpired(!isGuest);
      navigateTo('Login');
    },
  });
}
