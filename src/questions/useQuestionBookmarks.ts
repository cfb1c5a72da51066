/*
 * Ties the questions of a deck to the general item bookmarks. Reading passes on a question's id
 * and loaded state; a toggle first builds an operation from the question, its resolved meta and
 * the user, then flips it through the same hook, which holds the queue.
 */
import type { Question, QuizMeta } from '../api/shapes/questions';
import { dialog } from '../core/dialog';
import { useCurrentUserId } from '../core/session/useCurrentUser';
import type { AttemptQueue } from './attemptQueue';
import { createBookmarkOp } from './attempts';
import { OBJECT_ID_RE, resolveMeta } from './question';
import { useItemBookmarks } from './useItemBookmarks';

export interface QuestionBookmarks {
  isBookmarked: (question: Question) => boolean;
  /** Shown at once; the service learns of it with the next batch of answers. */
  toggle: (question: Question | undefined) => void;
}

/** The bookmarks of a deck's questions. */
export function useQuestionBookmarks(deck: QuizMeta, queue: AttemptQueue): QuestionBookmarks {
  const bookmarks = useItemBookmarks(queue);
  const user = useCurrentUserId();

  const isBookmarked = ({ _id, _userStatus }: Question) =>
    bookmarks.isBookmarked(_id, _userStatus?.isBookmarked);

  function toggle(question: Question | undefined) {
    if (!question?._id || !user) return;
    const meta = resolveMeta(question, deck);
    // The resolved id is tested, not the deck's own, as it is the resolved meta that goes into the
    // operation.
    if (!OBJECT_ID_RE.test(meta.subTopicId)) {
      dialog.alert('Not available', 'Bookmarking is not available for this question.');
      return;
    }
    // `flip` gets the same loaded state as `isBookmarked` above, so both start from one value.
    bookmarks.flip(createBookmarkOp(question, meta, user), question._userStatus?.isBookmarked);
  }

  return { isBookmarked, toggle };
}
