import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { useDispatch, useSelector } from 'react-redux';
import type { Question, QuizMeta } from '../api/shapes/questions';
import { dialog } from '../core/dialog';
import { userId } from '../core/session/authSlice';
import { useHeldUser } from '../core/session/useHeldUser';
import type { AttemptQueue } from './attemptQueue';
import { createBookmarkOp } from './attempts';
import { markBookmark, type BookmarkMarks } from './bookmarkMarks';
import { OBJECT_ID_RE, resolveMeta } from './question';

export interface QuestionBookmarks {
  isBookmarked: (question: Question) => boolean;
  /** Shown at once; the service learns of it with the next batch of answers. */
  toggle: (question: Question | undefined) => void;
}

/** The bookmarks of a deck's questions. */
export function useQuestionBookmarks(deck: QuizMeta, queue: AttemptQueue): QuestionBookmarks {
  const dispatch =
    useDispatch<ThunkDispatch<{ bookmarkMarks: BookmarkMarks }, unknown, UnknownAction>>();
  const user = userId(useHeldUser());
  const marks = useSelector((state: { bookmarkMarks: BookmarkMarks }) => state.bookmarkMarks);

  const isBookmarked = ({ _id, _userStatus }: Question) =>
    marks[_id]?.isBookmarked ?? _userStatus?.isBookmarked ?? false;

  function toggle(question: Question | undefined) {
    if (!question?._id || !user) return;
    const meta = resolveMeta(question, deck);
    if (!OBJECT_ID_RE.test(meta.subTopicId)) {
      dialog.alert('Not available', 'Bookmarking is not available for this question.');
      return;
    }
    queue.flipBookmark(createBookmarkOp(question, meta, user));
    dispatch(markBookmark(question._id, !isBookmarked(question)));
  }

  return { isBookmarked, toggle };
}
