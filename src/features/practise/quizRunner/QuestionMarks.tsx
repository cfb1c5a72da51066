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
  /** Drawn at the end of the row. */
  children?: ReactNode;
}

/** The row above a question: number, format, earlier attempts, result and bookmark. */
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
      {/* Always as wide as two marks: otherwise a new mark could wrap the row, and move the options under
          a second tap. */}
      <View className="min-w-12 flex-row justify-end gap-2">
        {status !== 'unseen' && <StatusMark status={status} isFaded={!isPicked} />}
        {isBookmarked && <BookmarkMark />}
      </View>
      {children}
    </View>
  );
}
