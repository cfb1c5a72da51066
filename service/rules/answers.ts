import { DAY_MS } from '../days';

/** One answer as the service keeps it. Phones send no time: it is the time of arrival. */
export interface Answer {
  questionId: string;
  at: number;
  isCorrect: boolean;
  isGuess?: true;
  isTimedOut?: true;
  timeSpentMs: number;
  selectedAnswer: number | null;
  correctAnswer: number | null;
  source: string;
  /** The daily quiz it was given in; an empty filter is the set of all subjects. */
  daily?: { periodIndex: number; filter: string };
}

/** What all answers to one question add up to. */
export interface QuestionRecord {
  answers: number;
  right: number;
  wrong: number;
  firstAt: number;
  /** Right at the first attempt, without a guess. */
  firstWasClean: boolean;
  last: Answer;
  /** Set while the question is on the list of mistakes. */
  review?: Review;
  /** Left that list by right answers, and no mistake since. */
  masteredAt?: number;
}

interface Review {
  nextReviewAt: number;
  waitDays: number;
  /** Right answers in a row, each given when due. */
  run: number;
}

export interface AnswerBook {
  answers: Answer[];
  questions: Record<string, QuestionRecord>;
}

const RIGHT_TO_MASTER = 2;

export function addAnswer(book: AnswerBook, answer: Answer): void {
  book.answers.push(answer);
  const isSure = answer.isCorrect && !answer.isGuess;
  const record = (book.questions[answer.questionId] ??= {
    answers: 0,
    right: 0,
    wrong: 0,
    firstAt: answer.at,
    firstWasClean: isSure,
    last: answer,
  });
  record.answers += 1;
  record[answer.isCorrect ? 'right' : 'wrong'] += 1;
  record.last = answer;

  const { review } = record;
  if (!isSure) {
    record.review = { nextReviewAt: answer.at + DAY_MS, waitDays: 1, run: 0 };
    delete record.masteredAt;
  } else if (review && isDue(record, answer.at)) {
    // Before it is due a right answer proves nothing: it may be seconds after the mistake.
    const run = review.run + 1;
    const waitDays = 2 * review.waitDays;
    record.review = { nextReviewAt: answer.at + waitDays * DAY_MS, waitDays, run };
    if (run === RIGHT_TO_MASTER) {
      delete record.review;
      record.masteredAt = answer.at;
    }
  }
}

/** What the last answer says of a question. */
export function statusOf(record: QuestionRecord | undefined) {
  if (!record) return 'unsolved';
  return record.last.isCorrect ? 'correct' : 'wrong';
}

export const isDue = ({ review }: QuestionRecord, now: number) =>
  review !== undefined && review.nextReviewAt <= now;

export const isKnown = ({ last, review }: QuestionRecord) => last.isCorrect && !review;

/** Known, and answered within so many days; the other known ones are fading. */
export const isFresh = (record: QuestionRecord, now: number, days: number) =>
  isKnown(record) && record.last.at > now - days * DAY_MS;
