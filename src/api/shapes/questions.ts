import { z } from 'zod';
import { count, counts, flags, id, place, scope, text, texts } from './common';

export const difficulty = z.enum(['EASY', 'MEDIUM', 'HARD']);
export type Difficulty = z.infer<typeof difficulty>;

export const questionFormat = z.enum([
  'FILL_BLANK',
  'DIRECT_FACT',
  'STATEMENT',
  'MATCH',
  'CHRONOLOGY',
  'ODD_ONE_OUT',
  'ASSERTION_REASON',
  'NUMERICAL',
]);
export type QuestionFormat = z.infer<typeof questionFormat>;

/** Questions of past papers only, or all others. */
export const pyqFilter = z.enum(['pyq', 'practice']);

/** The position of an option; null when none was chosen. */
export const optionIndex = z.int().nullable();

/** What the signed-in user has done with a question. */
const userStatus = z.strictObject({
  ...flags('isSolved', 'isCorrect', 'isBookmarked'),
  ...counts('attemptCount', 'correctCount', 'wrongCount'),
});

export const question = z.strictObject({
  _id: id,
  question: text,
  options: z.array(text).min(2),
  answerIndex: count,
  explanation: text,
  difficulty,
  type: questionFormat,
  exam: text,
  /** The past paper it was asked in. */
  _pyq: z.strictObject({ exam: text, year: count }).optional(),
  _userStatus: userStatus.optional(),
});

/** On questions of mixed lists, where each one must name its own place. */
const ownPlace = {
  _subTopicId: id,
  ...texts('_collectionName', '_mainTopic', '_topic', '_subTopic'),
  _type: scope,
};
export const placedQuestion = question.extend(ownPlace);

type SentQuestion = z.infer<typeof question>;

/**
 * A question as it may arrive: other content words its options, answer and difficulty differently.
 * Screens read those through the practice readers, which know every form.
 */
export interface Question extends Partial<
  Omit<SentQuestion, 'answerIndex' | 'difficulty' | 'type' | '_userStatus'>
> {
  _id: string;
  answerIndex?: number | string | null;
  /** A position from 1, or the option's text. */
  answer?: number | string | null;
  correctAnswer?: number | string | null;
  option1?: string;
  option2?: string;
  option3?: string;
  option4?: string;
  difficulty?: string;
  type?: string;
  /** What is missing is unknown: not every list tells it. */
  _userStatus?: Partial<z.infer<typeof userStatus>>;
  _exam?: string;
  _subTopicId?: string;
  _collectionName?: string;
  _mainTopic?: string;
  _topic?: string;
  _subTopic?: string;
  _type?: QuizMeta['type'];
}

export const flashCard = z.strictObject({
  _id: id,
  concept: text,
  detail: text,
  /** The back of some cards whose `detail` is empty. */
  answer: text.optional(),
  difficulty: difficulty.optional(),
  exam: text.optional(),
  category: text.optional(),
});

/** Where a flash card belongs; on cards of mixed decks, put there by the screen that opens one. */
export interface FlashMeta {
  subTopicId: string;
  collectionName: string;
  mainTopic: string;
  topicTitle: string;
  subTopicTitle: string;
  type: string;
  /** The user's own, on a saved card. */
  note?: string;
}
export type FlashCard = z.infer<typeof flashCard> & { _flashMeta?: FlashMeta };

/** The place of a question that doesn't carry its own. It is sent beside the question. */
export const questionMeta = z.strictObject({ ...place, type: scope });

export const deckType = z.enum(['subject', 'exam', 'daily', '']);

/** Where in the syllabus a deck of questions belongs. */
export interface QuizMeta {
  mainTopic: string;
  topic: string;
  subTopic: string;
  /** 24 hexadecimal digits for one real subtopic; other decks carry a label of their own. */
  subTopicId: string;
  collectionName: string;
  type: z.infer<typeof deckType>;
}
