/*
 * Fits the shared question drawer to a running test. From the answers and flags it builds two
 * checks by question id, and uses them for the filters as well as for the marks on each row, so a
 * row and the filter that keeps it agree. Choosing or bookmarking a question goes straight to the
 * callbacks.
 */
import { View } from 'react-native';
import type { Question } from '../../../api/shapes/questions';
import type { TestProgress } from '../../../questions/testResume';
import type { QuestionBookmarks } from '../../../questions/useQuestionBookmarks';
import { QuestionDrawer } from '../../../questions/QuestionDrawer';
import { Icon } from '../../../ui/icons';
import { tints } from '../../../ui/theme';

interface TestQuestionNavigatorProps {
  visible: boolean;
  onClose: () => void;
  questions: Question[];
  /**
   * Only the three fields that are read, so a caller may pass the whole progress.
   */
  progress: Pick<TestProgress, 'answers' | 'flags' | 'index'>;
  bookmarks: QuestionBookmarks;
  onJump: (index: number) => void;
}

/** All questions of the test, to filter by answered, left and flagged. */
export function TestQuestionNavigator({
  visible,
  onClose,
  questions,
  progress: { answers, flags, index },
  bookmarks,
  onJump,
}: TestQuestionNavigatorProps) {
  // An answer of 0 is the first option and counts as answered; only a missing entry is left. With
  // answers { a: 0 }, question a is under Answered and b under Left.
  const isAnswered = ({ _id }: Question) => answers[_id] !== undefined;
  // Independent of answering: a flagged question is also listed under Answered or Left.
  const isFlagged = ({ _id }: Question) => flags.has(_id);

  return (
    <QuestionDrawer
      visible={visible}
      onClose={onClose}
      questions={questions}
      currentIndex={index}
      filters={[
        { label: 'All', keeps: () => true },
        { label: 'Answered', keeps: isAnswered },
        { label: 'Left', keeps: (question) => !isAnswered(question) },
        { label: 'Flagged', keeps: isFlagged },
      ]}
      isBookmarked={bookmarks.isBookmarked}
      mark={(question) => <AnsweredDot isAnswered={isAnswered(question)} />}
      afterText={(question) =>
        isFlagged(question) && (
          <View role="img" aria-label="Flagged" collapsable={false}>
            <Icon name="flag" size={15} color={tints.amber} />
          </View>
        )
      }
      onJump={onJump}
      onBookmark={bookmarks.toggle}
    />
  );
}

/**
 * Filled when answered, an outline when not. The label says the same, since the difference is
 * otherwise only visual.
 */
function AnsweredDot({ isAnswered }: { isAnswered: boolean }) {
  return (
    <View
      role="img"
      aria-label={isAnswered ? 'Answered' : 'Not answered'}
      collapsable={false}
      className={`size-3 rounded-full border-2 ${isAnswered ? 'border-accent bg-accent' : 'border-muted'}`}
    />
  );
}
