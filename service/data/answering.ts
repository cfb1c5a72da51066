import type { BankQuestion } from '../bank';
import { iso } from '../days';
import { addAnswer, type Answer } from '../rules/answers';
import type { ExamRecords } from '../state';

/** Gives an answer as the app would send it; a wrong one picks the option after the right one. */
export function giveAnswer(
  records: ExamRecords,
  { question: { _id: questionId, answerIndex, options } }: BankQuestion,
  { at, isCorrect, ...more }: Pick<Answer, 'at' | 'isCorrect'> & Partial<Answer>,
): Answer {
  const given: Answer = {
    questionId,
    at,
    isCorrect,
    timeSpentMs: 30_000,
    selectedAnswer: isCorrect ? answerIndex : (answerIndex + 1) % options.length,
    correctAnswer: answerIndex,
    source: 'practice',
    ...more,
  };
  addAnswer(records, given);
  return given;
}

/** The same answer among the results of a test. */
export const resultOf = ({
  questionId,
  selectedAnswer,
  correctAnswer,
  isCorrect,
  timeSpentMs,
}: Answer) => ({
  questionId,
  selectedAnswer,
  correctAnswer: correctAnswer ?? -1,
  isCorrect,
  isUnattempted: false,
  timeSpent: timeSpentMs,
});

export const timesOf = (testStartTime: number, testEndTime: number) => ({
  testStartTime,
  testEndTime,
  totalTimeMs: testEndTime - testStartTime,
  submittedAt: iso(testEndTime),
});
