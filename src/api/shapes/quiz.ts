/*
 * Defines the schemas for practising: the attempts and bookmark flips that are sent, the questions
 * and cards that come back, and the reviews, topic rankings and daily quizzes built on them.
 * Attempts and flips travel together in one batch. The map of answers also takes in the weekly,
 * arena and brain endpoints, so one type covers them all. The question schemas come from a shared
 * module, either with a place of their own or with the place beside them.
 */
import { z } from 'zod';
import { arenaAnswers } from './arena';
import { itemType } from './bookmarks';
import { brainAnswers } from './brain';
import {
  answered,
  count,
  counts,
  done,
  enveloped,
  flags,
  iso,
  ms,
  place,
  scope,
  text,
  texts,
  type Answers,
} from './common';
import {
  deckType,
  flashCard,
  optionIndex,
  placedQuestion,
  question,
  questionMeta,
} from './questions';
import { weeklyAnswers } from './weekly';

/** One answer of the user. It has no time of its own: the service dates it by its arrival. */
export const attempt = z.object({
  userId: text,
  questionId: text,
  ...place,
  type: deckType,
  ...texts('exam', 'difficulty', 'questionFormat'),
  isSolved: z.boolean(),
  isCorrect: z.boolean(),
  isPyq: z.boolean(),
  isGuess: z.boolean().optional(),
  isTimedOut: z.boolean().optional(),
  timeSpentMs: z.number(),
  /** Null after a time-out. */
  selectedAnswer: optionIndex,
  /** -1 when unknown. */
  correctAnswer: optionIndex,
  source: z.enum([
    'practice',
    'daily',
    'drill',
    'test',
    'quickcheck',
    'feed',
    'arena-game',
    'arena-run',
  ]),
  sourceId: text.optional(),
  /** From 0 to 1, in games with parts. */
  partialCredit: z.number().nullable().optional(),
  dailyQuizPeriodIndex: count.optional(),
  dailyQuizFilterCollectionName: text.optional(),
});
/**
 * Both selectedAnswer and correctAnswer are nullable but not optional: after a time-out the key
 * must still be there with null, because leaving it out fails the check. The optional flags, such
 * as isGuess, may simply be absent.
 */
export type Attempt = z.infer<typeof attempt>;

/** Says which item, not whether it is on: the service flips the bookmark. */
export const bookmarkOp = z.object({
  userId: text,
  questionId: text,
  ...place,
  type: text.optional(),
  itemType,
  exam: text.optional(),
  isPyq: z.boolean().optional(),
});
export type BookmarkOp = z.infer<typeof bookmarkOp>;

/** A flip that waits to be sent. */
export interface WaitingFlip extends BookmarkOp {
  /** The wanted state: if the service has it already, the flip has arrived. */
  isSaved?: boolean;
  /** The service's state was unknown at the tap: the service is asked before the flip is sent. */
  isUnsure?: boolean;
}

/**
 * A flip names no target state, so sending the same one twice puts the bookmark back where it was.
 * That is why waiting flips carry isSaved and isUnsure. Neither is a field of bookmarkOp, so
 * parsing a flip with that schema drops both; read them before parsing.
 */
export interface AttemptsBatch {
  attempts?: Attempt[];
  bookmarkOps?: WaitingFlip[];
}

/**
 * The question has no place fields of its own, so its place comes in meta. The question schema is
 * strict: a placed question, with keys such as _mainTopic, would fail here.
 */
const dueReviewItem = z.strictObject({
  question,
  meta: questionMeta,
  srs: z.strictObject({ nextReviewAt: iso, ...counts('wrongCount', 'srsConsecutiveCorrect') }),
  lastAttempt: z.strictObject({
    selectedAnswer: optionIndex,
    correctAnswer: optionIndex,
    isTimedOut: z.boolean(),
    source: text,
  }),
});
export type DueReviewItem = z.infer<typeof dueReviewItem>;

const powerCheckItem = z.strictObject({
  question,
  meta: questionMeta,
  power: z.strictObject({ mastered: z.boolean(), correctCount: count, lastAttemptedAt: iso }),
});
export type PowerCheckItem = z.infer<typeof powerCheckItem>;

const weakTopic = z.strictObject({
  ...texts('mainTopic', 'topic'),
  ...counts('mistakes', 'mastered', 'dueNow'),
});
export type WeakTopicRow = z.infer<typeof weakTopic>;

const strongTopic = z.strictObject({
  ...texts('mainTopic', 'topic'),
  ...counts('known', 'mastered', 'fading', 'fresh'),
});
export type StrongTopicRow = z.infer<typeof strongTopic>;

/**
 * The service's own time comes in the same form as the two period bounds, so they can be compared
 * with each other without relying on the clock of the device.
 */
const dailyQuizStatus = z.strictObject({
  ...flags('enabled', 'configured', 'hasSelectedExamDb', 'hasQuestionPool'),
  title: text,
  ...counts('questionCount', 'durationMinutes', 'intervalMinutes', 'intervalHours', 'periodIndex'),
  periodStart: ms,
  nextPeriodStart: ms,
  serverTime: ms,
  availableSubjects: z.array(z.strictObject(texts('collectionName', 'label'))),
});

/**
 * Serves both the current quiz and one of an earlier period, so the two can be shown by the same
 * code; periodIndex tells which period the set belongs to.
 */
const dailySet = enveloped(
  z.strictObject({
    subTopicData: z.array(placedQuestion),
    title: text,
    periodIndex: count,
    /** Empty for the set of all subjects. */
    filterCollectionName: text,
  }),
);

const dailyPeriod = z.strictObject({
  periodIndex: count,
  quizTitle: text,
  periodStart: ms,
  nextPeriodStart: ms,
  hasSnapshot: z.boolean(),
  periodAttemptStatus: z.enum(['completed', 'in_progress', 'not_started']),
  ...counts('questionCount', 'attemptedQuestionCount', 'correctCount'),
});
export type DailyPeriod = z.infer<typeof dailyPeriod>;

/**
 * The three spreads come last, so an endpoint name that is repeated in one of them would silently
 * replace the schema given above it. Keep the names unique across these maps.
 */
export const quizAnswers = {
  getQuestionsById: enveloped(
    z.strictObject({
      subTopicData: z.array(question),
      flashCards: z.array(flashCard),
      ...texts('mainTopic', 'topic', 'subTopic'),
      type: z.union([scope, z.literal('')]),
    }),
  ),
  getBatchFlashCards: enveloped(z.strictObject({ cards: z.array(flashCard) })),
  saveAttemptsBatch: done,
  getDailyQuizStatus: enveloped(dailyQuizStatus),
  getDailyQuizQuestions: dailySet,
  updateDailyQuizPlan: done,
  getDailyQuizPeriodHistory: enveloped(
    z.strictObject({
      items: z.array(dailyPeriod),
      hasMore: z.boolean(),
      ...counts('nextOffset', 'totalQuiz'),
    }),
  ),
  getDailyQuizQuestionsForPeriod: dailySet,
  getTotalQuestionCounts: enveloped(z.strictObject(counts('total', 'exam', 'subject'))),
  getDueReviewQuestions: answered({
    data: z.array(dueReviewItem),
    stats: z.strictObject(counts('dueNow', 'upcoming', 'mastered')),
  }),
  getPowerCheckQuestions: answered({
    data: z.array(powerCheckItem),
    stats: z.strictObject(counts('strong', 'fading', 'fresh')),
  }),
  getWeakTopics: enveloped(z.array(weakTopic)),
  getStrongTopics: enveloped(z.array(strongTopic)),
  getMemoryStats: answered({
    stats: z.strictObject(counts('solved', 'solid', 'fading', 'learning', 'mastered', 'days')),
  }),
  ...weeklyAnswers,
  ...arenaAnswers,
  ...brainAnswers,
};

type Sent = Answers<typeof quizAnswers>;
type MaybeUnwrapped = 'getQuestionsById' | 'getDailyQuizPeriodHistory' | 'getTotalQuestionCounts';
/**
 * The listed endpoints are first taken out and then put back with both positions allowed, so
 * answer.data.total and answer.total both compile for the question counts. This is a matter of
 * types alone: nothing is moved at run time, and a reader must find out which position is filled.
 */
export type QuizAnswers = Omit<Sent, MaybeUnwrapped> & {
  /** The content can also stand at the top of the answer. */
  [Endpoint in MaybeUnwrapped]: Sent[Endpoint] & NonNullable<Sent[Endpoint]['data']>;
};

/** Which questions of a subtopic are asked for. */
export const questionFilter = z.enum(['all', 'unsolved', 'wrong', 'correct']);
/**
 * These words differ from the questionStatus of the profile: here it is 'unsolved', there
 * 'undone', and 'weak' has no counterpart. Don't pass one for the other.
 */
export type QuestionFilter = z.infer<typeof questionFilter>;

export interface SubtopicAsked {
  collectionName: string;
  /** The subtopic's identifier. */
  id: string;
  userId?: string;
  limit?: number;
  filter?: QuestionFilter;
  dataName?: string;
  paginate?: boolean;
  questionOffset?: number;
  pyqOnly?: boolean;
}

/**
 * The offset, limit and seed may be numbers, texts or null, so whoever reads them has to convert
 * them first. An offset of 0 is a real value and must not be treated as missing.
 */
export interface FlashCardsAsked {
  dataName?: string | null;
  /** Wins over `refs`. */
  scope?: string;
  refs?: { subTopicId: string }[];
  cardOffset?: number | string | null;
  limit?: number | string | null;
  shuffleSeed?: number | string | null;
  orderMode?: string;
  bookmarkOrder?: string[];
  skipBookmarked?: boolean;
  onlyBookmarked?: boolean;
}

export interface DailyQuestionsAsked {
  userId?: string;
  dataName?: string;
  filterCollectionName?: string;
}
