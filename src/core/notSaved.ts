import type { SerializedError } from '@reduxjs/toolkit';
import { currentDialog, dialog, onceUncovered } from './dialog';
import { navigateTo } from './navigation/navigationRef';
import { failureMessage, needsSignIn, notDoneTitle, wasAborted } from './requests/failureMessage';
import type { ApiError } from './requests/types';
import { noteRunOut } from './session/runOut';
import { currentUserId } from './session/session';

interface Notice {
  what?: string;
  why?: string;
  /** The service couldn't be asked whether it has the change. */
  isInDoubt?: boolean;
  /** Somebody else may have signed in before there was room for it. */
  isFor: () => boolean;
}

const MOST_NAMED = 4;

let notices: Notice[] = [];
/** The dialog that has named them. */
let openId: number | undefined;

function show(): void {
  notices = notices.filter(({ isFor }) => isFor());
  if (!notices.length) return;
  const named = [...new Set(notices.map(({ what }) => what))].filter(Boolean);
  const lines = named.slice(0, MOST_NAMED);
  const others = named.length - lines.length;
  if (others) lines.push(`And ${others} more.`);
  const reasons = [...new Set(notices.map(({ why }) => why))].filter(Boolean);
  const texts = [lines.join('\n'), reasons.join(' ')].filter(Boolean);
  const title = notices.every(({ isInDoubt }) => isInDoubt) ? 'No answer' : 'Not saved';
  dialog.error(title, texts.join(lines.length > 1 ? '\n' : ' '));
  openId = currentDialog()?.id;
}

/** Says which change jumps back, and why. What comes while people read it is added. */
export function sayNotSaved(notice: Notice): void {
  const isOpen = openId !== undefined && currentDialog()?.id === openId;
  if (!isOpen && openId !== undefined) [notices, openId] = [[], undefined];
  notices.push(notice);
  if (isOpen) show();
  else if (notices.length === 1) onceUncovered(show);
}

/**
 * Of a change that a form or a button has waited for. `refused` is the title if the service has said no.
 * `uncover` closes what would lie over the sign-in, if only that helps.
 */
export function sayNotDone(
  error: ApiError | SerializedError,
  refused: string,
  usual?: string,
  uncover?: () => void,
): void {
  // By now somebody else may be signed in.
  if (wasAborted(error)) return;
  const title = notDoneTitle(error, refused);
  const message = failureMessage(error, usual);
  if (!needsSignIn(error)) return dialog.error(title, message);
  const isGuest = currentUserId() === '';
  dialog.confirm({
    title,
    // Of a guest, the service says that a session has expired which there never was.
    message: isGuest ? 'Please log in to continue.' : message,
    variant: 'warning',
    confirmLabel: 'Sign in',
    cancelLabel: 'Not now',
    onConfirm() {
      uncover?.();
      // The sign-in closes as long as a user is held whose session counts.
      noteRunOut(!isGuest);
      navigateTo('Login');
    },
  });
}
