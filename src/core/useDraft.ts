import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { isRecord } from './fields';
import { discardDraft, draftRestored, markSending, openDraft, saveDraft } from './drafts';
import { isSameContent } from './mergeField';
import { useFocusCheck } from './navigation/useFocusCheck';
import { reportFailure } from './failureDialogs';
import { isInDoubt, needsSignIn, notDoneMessage } from './requests/failureMessage';
import { outcomeOf, type Outcome } from './requests/outcome';
import { currentUserId } from './session/session';
import { useCurrentUserId } from './session/useCurrentUser';
import { confirmDiscard } from './confirmDiscard';

interface Text<Words> {
  initial: Words;
  words: Words;
  /** The words that were sent, while a save is in flight. */
  sent?: Words;
  /** Saved or discarded: the form reopens its draft when it is next shown. */
  isOver?: true;
}

interface Form<Words> {
  userId: string;
  /** By `formKey`: a form for questions stays mounted from one question to the next. */
  opened: Record<string, Text<Words>>;
}

interface Options<Words> {
  /** The typed part: other choices alone make no draft, and closing the form doesn't ask about them. */
  textOf?: (words: Words) => unknown;
  /** The form changes something that the service has: of several versions, only the newest counts. */
  isEdit?: boolean;
  /** False while the form is mounted but hidden: its draft isn't opened, so that nobody is asked about it. */
  isShown?: boolean;
  /** After a sign-out, the form shows its text until somebody else signs in. */
  outlastsSignOut?: boolean;
  /** Closes a form that lies over its screen. Also called before a sign-in, which the form would cover. */
  onClose?: () => void;
}

type Failure = NonNullable<Outcome['error']>;
export type Saving = PromiseLike<Outcome>;

interface SaveOptions {
  /** The dialog's title if the service refuses. */
  refusedText: string;
  /** The dialog's message if the service gives no reason. */
  usual?: string;
  /** Replaces the message if no answer came, and nobody can find out whether the change has arrived. */
  inDoubtText?: string;
  /** Shows a failure in the form. If the form isn't in front, or only a sign-in helps, a dialog opens instead. */
  tell?: (message: string, error: Failure) => void;
  /** Delays the end of the save, for example until a list has been fetched again. */
  until?: () => Promise<void>;
  staysOpen?: true;
}

/** `useState` for a form, stored as a draft until it is saved. `formKey` names the form and what it is about. */
export function useDraft<Words>(formKey: string, initial: Words, options: Options<Words> = {}) {
  const {
    textOf = (words: Words): unknown => words,
    isEdit,
    isShown = true,
    outlastsSignOut,
    onClose,
  } = options;
  const signedIn = useCurrentUserId();
  const openForm = (userId: string, opened: Form<Words>['opened'] = {}): Form<Words> => ({
    userId,
    opened: isShown
      ? { ...opened, [formKey]: { initial, words: openDraft(userId, formKey, initial) } }
      : opened,
  });
  const [held, setForm] = useState(() => openForm(signedIn));
  const userId = signedIn || !outlastsSignOut ? signedIn : held.userId;
  let form = held;
  const shown = held.opened[formKey];
  // The next user must never see what the last one wrote.
  if (form.userId !== userId) form = openForm(userId);
  else if (isShown && (!shown || shown.isOver)) form = openForm(userId, form.opened);
  if (form !== held) setForm(form);

  const hasUnsavedText = (text: Text<Words>) =>
    !text.isOver && !isSameContent(textOf(text.words), textOf(text.sent ?? text.initial));
  const stored = useRef(form);
  const storeChanges = useEffectEvent(() => {
    for (const [at, text] of Object.entries(form.opened)) {
      const last = stored.current.opened[at];
      if (!last || last === text || text.isOver) continue;
      saveDraft(form.userId, at, text.initial, hasUnsavedText(text) ? text.words : text.initial);
    }
    stored.current = form;
  });
  useEffect(() => storeChanges(), [form]);

  const change = (at: string, next: (text: Text<Words>) => Text<Words>) =>
    setForm((last) => {
      const text = last.userId === userId ? last.opened[at] : undefined;
      return text ? { ...last, opened: { ...last.opened, [at]: next(text) } } : last;
    });
  const end = (at: string) => change(at, (text) => ({ ...text, isOver: true }));
  const reopen = useEffectEvent((owner: string, at: string) => {
    // A form that is saving gets the restored text when it next opens its draft.
    if (owner === userId && form.opened[at]?.sent === undefined) end(at);
  });
  useEffect(() => draftRestored.add((owner, at) => reopen(owner, at)), []);

  const isInFront = useFocusCheck();
  const openAt = useRef('');
  useEffect(() => {
    openAt.current = isShown ? formKey : '';
    return () => {
      openAt.current = '';
    };
  }, [isShown, formKey]);
  const isOpen = () => openAt.current === formKey;

  const text = form.opened[formKey] ?? { initial, words: initial };
  const { words } = text;
  const isSaving = text.sent !== undefined;
  const savedTexts = useRef(new WeakSet<Text<Words>>());
  const isUnsaved = Object.values(form.opened).some(hasUnsavedText);
  function discard(): void {
    for (const at of Object.keys(form.opened)) {
      discardDraft(userId, at);
      end(at);
    }
  }

  /** Goes on at once, or after the user has agreed to discard unsaved text. */
  function leave(then: () => void): void {
    confirmDiscard(isUnsaved, () => {
      discard();
      then();
    });
  }

  const isSameUser = () => currentUserId() === userId || (outlastsSignOut && !currentUserId());

  function showFailure(failure: Failure, options: SaveOptions): void {
    const { refusedText, usual, inDoubtText: message, tell } = options;
    if (!isSameUser()) return;
    const isSeen = isOpen() && isInFront();
    const isDoubtful = message !== undefined && isInDoubt(failure);
    const error = isDoubtful ? { ...failure, data: { message, inDoubt: true as const } } : failure;
    if (tell && isSeen && !needsSignIn(error)) tell(notDoneMessage(error, refusedText), error);
    else reportFailure(error, refusedText, usual ?? 'Please try again.', onClose);
  }

  return {
    words,
    isSaving,
    isUnsaved,
    discard,
    /** Changes some of the fields, or the whole text of a form without fields. */
    write: (update: Update<Words>) =>
      change(formKey, (text) => ({ ...text, words: updated(text.words, update) })),
    leave,
    /** For the form's close button and the system's back action. */
    close: () => isSaving || leave(() => onClose?.()),
    /** True once the service has everything that was written: the form then starts afresh. */
    async save(send: () => Saving, options: SaveOptions): Promise<boolean> {
      // A double tap can arrive before the button is drawn as busy.
      if (isSaving || savedTexts.current.has(text)) return false;
      savedTexts.current.add(text);
      const sending = markSending(userId, formKey, isEdit);
      change(formKey, (held) => ({ ...held, sent: words }));
      const { error } = await outcomeOf(send);
      if (error) {
        const isNewest = sending.keep();
        change(formKey, (held) => (held.sent === words ? { ...held, sent: undefined } : held));
        if (isNewest) showFailure(error, options);
        return false;
      }
      sending.discard();
      await options.until?.();
      const held = stored.current.opened[formKey];
      // After a sign-out and a new sign-in, the form has a new text.
      if (!isSameUser() || held?.sent !== words) return false;
      if (hasUnsavedText(held)) {
        // Text written during the save is still unsaved.
        const known = isEdit ? { initial: words } : {};
        change(formKey, (now) => ({ ...now, ...known, sent: undefined }));
        return false;
      }
      end(formKey);
      // If the form was closed during the save, `onClose` might close another one.
      if (isOpen() && !options.staysOpen) onClose?.();
      return true;
    },
  };
}

type Update<Words> = Partial<Words> | ((words: Words) => Words);

function updated<Words>(words: Words, update: Update<Words>): Words {
  if (update instanceof Function) return update(words);
  return isRecord(update) ? { ...words, ...update } : (update as Words);
}
