import type { Question } from '../api/shapes/questions';
import { withLineBreaks } from './question';

export interface DrawerRow {
  question: Question;
  /** Its position in the deck. */
  index: number;
  text: string;
}

/** The questions that the filter keeps and whose text contains what is searched for. */
export function drawerRows(
  questions: Question[],
  keeps: (question: Question) => boolean,
  search: string,
): DrawerRow[] {
  const wanted = search.trim().toLowerCase();
  return questions
    .map((question, index) => ({
      question,
      index,
      text: withLineBreaks(question.question).replace(/\r?\n/g, ' '),
    }))
    .filter(({ question, text }) => keeps(question) && text.toLowerCase().includes(wanted));
}
