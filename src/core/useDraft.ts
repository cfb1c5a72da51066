import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { isRecord } from './fields';
import { draftRestored, discardDraft, saveDraft, openDraft, markSending } from './drafts';
import { useIsInFront } from './navigation/useIsInFront';
import { sayNotDone } from './notSaved';
import { isInDoubt, needsSignIn, notDoneMessage } from './requests/failureMessage';
import { outcomeOf, type Outcome } from './requests/outcome';
import { userId as idOf } from './session/authSlice';
import { currentUserId } from './session/session';
import { useCurrentUser } from './session/useCurrentUser';
import { leaveText } from './unsavedText';
import { isSame } from './mergeField';

interface Text<Words> {
  initial: Words;
  words: Words;
  /** What the service is just told. */
  sent?: Words;
  /** Saved or given up: when it is next shown, the form begins anew. */
  isOver?: true;
}

interface Form<Words> {
  userId: string;
  /** By place: one form may go on from question to question. */
  opened: Record<string, Text<Words>>;
}

interface Options<Words> {
  /** What of it is text: a choice alone is neither kept nor asked about. */
  textOf?: (words: Words) => unknown;
  /** Changes what the service has: then it has one text, of which the newest counts. */
  isEdit?: boolean;
  /**
   * False while the form is mounted, but not shown: it leaves the words where they wait, and nobody is
   * asked about what they haven't seen.
   */
  isShown?: boolean;
  /** Whoever signs out still sees their words, until somebody else signs in. */
  outlastsSignOut?: boolean;
  /** Of a form that lies over its screen, and would over the sign-in. */
  onClose?: () => void;
}

type Failure = NonNullable<Outcome['error']>;
export type Saving = PromiseLike<Outcome>;

/** What a save says. */
interface Says {
  /** If the service says no. */
  refused: string;
  /** Where it doesn't say why. */
  usual?: string;
  /** If no answer came to something of which nobody can look whether it has arrived. */
  inDoubt?: string;
  /** Tells it in the form; a dialog does where nobody would see that, or only a sign-in helps. */
  tell?: (message: string, error: Failure) => void;
  /** What the form still waits for once it is saved. */
  until?: () => Promise<void>;
  staysOpen?: true;
}

/** `useState` for what is written in a form, until it is saved. `place` says which form it is, and of what. */
export function useDraft<Words>(place: string, initial: Words, options: Options<Words> = {}) {
  const {
    textOf = (words: Words): unknown => words,
    isEdit,
    isShown = true,
    outlastsSignOut,
    onClose,
  } = options;
  const signedIn = idOf(useCurrentUser());
  const opening = (userId: string, opened: Form<Words>['opened'] = {}): Form<Words> => ({
    userId,
    opened: isShown
      ? { ...opened, [place]: { initial, words: openDraft(userId, place, initial) } }
      : opened,
  });
  const [held, setForm] = useState(() => opening(signedIn));
  const userId = signedIn || !outlastsSignOut ? signedIn : held.userId;
  let form = held;
  const shown = held.opened[place];
  // The next one must never see what the last one wrote.
  if (form.userId !== userId) form = opening(userId);
  else if (isShown && (!shown || shown.isOver)) form = opening(userId, form.opened);
  if (form !== held) setForm(form);

  /** Whether it holds words that are nowhere else. */
  const isWritten = (text: Text<Words>) =>
    !text.isOver && !isSame(textOf(text.words), textOf(text.sent ?? text.initial));
  const stored = useRef(form);
  const keep = useEffectEvent(() => {
    for (const [at, text] of Object.entries(form.opened)) {
      const last = stored.current.opened[at];
      if (!last || last === text || text.isOver) continue;
      saveDraft(form.userId, at, text.initial, isWritten(text) ? text.words : text.initial);
    }
    stored.current = form;
  });
  useEffect(() => keep(), [form]);

  const change = (at: string, next: (text: Text<Words>) => Text<Words>) =>
    setForm((last) => {
      const text = last.userId === userId ? last.opened[at] : undefined;
      return text ? { ...last, opened: { ...last.opened, [at]: next(text) } } : last;
    });
  const end = (at: string) => change(at, (text) => ({ ...text, isOver: true }));
  const takeBack = useEffectEvent((owner: string, at: string) => {
    // A form whose own words are on their way has the others once it begins anew.
    if (owner === userId && form.opened[at]?.sent === undefined) end(at);
  });
  useEffect(() => draftRestored.add((owner, at) => takeBack(owner, at)), []);

  const isInFront = useIsInFront();
  const openAt = useRef('');
  useEffect(() => {
    openAt.current = isShown ? place : '';
    return () => {
      openAt.current = '';
    };
  }, [isShown, place]);
  const isOpen = () => openAt.current === place;

  const text = form.opened[place] ?? { initial, words: initial };
  const { words } = text;
  const isSaving = text.sent !== undefined;
  const taken = useRef(new WeakSet<Text<Words>>());
  const isUnsaved = Object.values(form.opened).some(isWritten);
  function discard(): void {
    for (const at of Object.keys(form.opened)) {
      discardDraft(userId, at);
      end(at);
    }
  }

  /** Goes on once the user wants nothing more of the words. */
  function leave(then: () => void): void {
    leaveText(isUnsaved, () => {
      discard();
      then();
    });
  }

  const isTheirs = () => currentUserId() === userId || (outlastsSignOut && !currentUserId());

  function sayWhy(failure: Failure, { refused, usual, inDoubt: message, tell }: Says): void {
    // Whoever has signed in since has nothing to do with it.
    if (!isTheirs()) return;
    const isSeen = isOpen() && isInFront();
    const isDoubtful = message !== undefined && isInDoubt(failure);
    const error = isDoubtful ? { ...failure, data: { message, inDoubt: true as const } } : failure;
    if (tell && isSeen && !needsSignIn(error)) tell(notDoneMessage(error, refused), error);
    else sayNotDone(error, refused, usual ?? 'Please try again.', onClose);
  }

  return {
    words,
    isSaving,
    isUnsaved,
    discard,
    /** Takes some of the fields, or a text alone. */
    write: (news: Partial<Words> | ((words: Words) => Words)) =>
      change(place, (text) => ({ ...text, words: written(text.words, news) })),
    leave,
    /** As a button of the form, or the system, closes it. */
    close: () => isSaving || leave(() => onClose?.()),
    /** True once the service has all that is written: then the form begins anew. */
    async save(send: () => Saving, says: Says): Promise<boolean> {
      // A second tap can come before its button is drawn as busy.
      if (isSaving || taken.current.has(text)) return false;
      taken.current.add(text);
      const sent = markSending(userId, place, isEdit);
      change(place, (held) => ({ ...held, sent: words }));
      const { error } = await outcomeOf(send);
      if (error) {
        const isNewest = sent.keep();
        change(place, (held) => (held.sent === words ? { ...held, sent: undefined } : held));
        if (isNewest) sayWhy(error, says);
        return false;
      }
      sent.discard();
      await says.until?.();
      const held = stored.current.opened[place];
      // Whoever has signed out, and is back by now, has begun anew.
      if (!isTheirs() || held?.sent !== words) return false;
      if (isWritten(held)) {
        // What was written meanwhile is still to be saved.
        const known = isEdit ? { initial: words } : {};
        change(place, (now) => ({ ...now, ...known, sent: undefined }));
        return false;
      }
      end(place);
      // Whoever closed it meanwhile may have opened something else in its place.
      if (isOpen() && !says.staysOpen) onClose?.();
      return true;
    },
  };
}

function written<Words>(words: Words, news: Partial<Words> | ((words: Words) => Words)): Words {
  if (news instanceof Function) return news(words);
  return isRecord(news) ? { ...words, ...news } : (news as Words);
}
