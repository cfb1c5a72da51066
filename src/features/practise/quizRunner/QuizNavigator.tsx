/*
 * Adapts the general question drawer to a practice deck by giving it filters, marks and bookmarks.
 * Results are read from `statuses` through `statusOf` and `isWeak`, so a new answer shows in the
 * marks and the filters alike.
 */
import type { Question } from '../../../api/shapes/questions';
import { QuestionDrawer } from '../../../questions/QuestionDrawer';
import type { Statuses } from '../../../questions/quizSessions';
import type { QuestionBookmarks } from '../../../questions/useQuestionBookmarks';
import { isWeak, statusOf } from './deckStats';
import { StatusMark } from './StatusMark';

interface QuizNavigatorProps {
  visible: boolean;
  questions: Question[];
  index: number;
  statuses: Statuses;
  bookmarks: QuestionBookmarks;
  /**
   * Gets a position in the deck, counted from 0 like `index`.
   */
  onJump: (index: number) => void;
  onClose: () => void;
}

/** All questions of the deck, with their results. */
export function QuizNavigator({
  visible,
  questions,
  index,
  statuses,
  bookmarks,
  onJump,
  onClose,
}: QuizNavigatorProps) {
  // `isBookmarked` and `toggle` are passed on as bare functions, so they must work without `this`.
  return (
    <QuestionDrawer
      visible={visible}
      questions={questions}
      currentIndex={index}
      filters={[
        { label: 'All', keeps: () => true },
        { label: 'Weak', keeps: (question) => isWeak(question, statuses) },
        { label: 'Unseen', keeps: (question) => statusOf(question, statuses) === 'unseen' },
        { label: 'Saved', keeps: bookmarks.isBookmarked },
      ]}
      isBookmarked={bookmarks.isBookmarked}
      mark={(question) => <StatusMark status={statusOf(question, statuses)} />}
      onJump={onJump}
      onBookmark={bookmarks.toggle}
      onClose={onClose}
    />
  );
}
