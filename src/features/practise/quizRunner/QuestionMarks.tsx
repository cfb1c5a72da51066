import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { Question } from '../../../api/shapes/questions';
import { BookmarkMark } from '../../../questions/BookmarkMark';
import { KindChips, QuestionChip } from '../../../questions/QuestionChips';
import type { QuestionStatus } from './deckStats';
import { StatusMark } from './StatusMark';

interface QuestionMarksProps {
  question: Question;
  number: number;
  status: QuestionStatus;
  isPicked: boolean;
  isBookmarked: boolean;
  /** Stands at the end of the row. */
  children?: ReactNode;
}

/** What there is to know of a question, in one row over it. */
export function QuestionMarks({
  question,
  number,
  status,
  isPicked,
  isBookmarked,
  children,
}: QuestionMarksProps) {
  const { attemptCount = 0, correctCount = 0, wrongCount = 0 } = question._userStatus ?? {};
  return (
    <View className="flex-row items-center">
      <View className="flex-1 flex-row flex-wrap items-center gap-2 py-1">
        <QuestionChip label={`Q.${number}`} />
        <KindChips question={question} />
        {attemptCount > 0 && (
          <QuestionChip label={`${attemptCount}× · ✓${correctCount} ✗${wrongCount}`} />
        )}
      </View>
      {/* Their place is kept: what comes below must not move under a finger that taps again. */}
      <View className="min-w-12 flex-row justify-end gap-2">
        {status !== 'unseen' && <StatusMark status={status} isFaded={!isPicked} />}
        {isBookmarked && <BookmarkMark />}
      </View>
      {children}
    </View>
  );
}
