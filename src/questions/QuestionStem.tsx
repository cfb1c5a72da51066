import type { Question } from '../api/shapes/questions';

interface QuestionStemProps {
  question: Question;
  /** The size of the content; the stem itself is drawn `larger` than that. */
  fontPx: number;
  larger: number;
  /** A double tap or a long press on the text. */
  onBookmark: () => void;
}

/** The question's text, with its two lists as a table when pairs are to be matched. */
export function QuestionStem(_: QuestionStemProps) {
  return null;
}
