import { getAnswerIndex } from '../api/questionReaders';
import type { Question } from '../api/shapes/questions';

/** The questions that a drill can ask, each once. Without a known answer, every pick would be wrong. */
export function drillableQuestions(questions: Question[]): Question[] {
  const byId = new Map(questions.map((question) => [question._id, question]));
  return [...byId.values()].filter((question) => question._id && getAnswerIndex(question) >= 0);
}

/** Whether the user's last answer was right. */
export const isMastered = ({ _userStatus }: Question): boolean =>
  Boolean(_userStatus?.isSolved && _userStatus.isCorrect);
