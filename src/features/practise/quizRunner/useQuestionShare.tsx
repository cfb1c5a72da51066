import { getAnswerIndex, getOptions } from '../../../api/questionReaders';
import type { Question } from '../../../api/shapes/questions';
import { displayText } from '../../../core/displayText';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { parseMatchingQuestion } from '../../../questions/matching';
import { resolveExamLanguage } from '../../../share/language';
import { useCardShare } from '../../../share/useCardShare';
import { QuizShareCard } from './QuizShareCard';

/** Shares a question as a picture. If the share sheet is closed, no message is needed. */
export function useQuestionShare(question: Question, index: number, subject: string) {
  const user = useCurrentUser();
  const { share, isSharing, stage } = useCardShare();

  const shareQuestion = (withAnswer: boolean) =>
    void share([
      {
        title: 'Share question',
        draw: () => (
          <QuizShareCard
            index={index}
            question={question}
            options={getOptions(question)}
            correctIdx={getAnswerIndex(question)}
            matching={parseMatchingQuestion(question)}
            withAnswer={withAnswer}
            subject={displayText(subject)}
            lang={resolveExamLanguage(user)}
          />
        ),
      },
    ]);

  return { shareQuestion, isSharing, stage };
}
