/*
 * Adds the requests for decks, flash cards, saved attempts and question counts to the shared API,
 * and tells which attempts are still unsaved. A deck is cached under a key made of what was asked,
 * and an answer without questions leaves it as it was. Saving goes out through requestSave to the
 * path in SAVE_ATTEMPTS, and the same path finds the batches that wait, which unsavedAnswers boils
 * down to one attempt for each question.
 */
import { WRITES } from '../core/offline/writeRules';
import { recordsOf } from '../core/fields';
import { unsentFor } from '../core/offline/unsentWrites';
import { queuedFor } from '../core/offline/queueStore';
import { baseApi } from '../core/requests/baseApi';
import { filled, numberOf } from '../core/requests/query';
import { refetchOnFocus, refetchOnMount } from './refetch';
import type {
  Attempt,
  AttemptsBatch,
  FlashCardsAsked,
  QuizAnswers,
  SubtopicAsked,
} from './shapes/quiz';

const oneOf = (value: string | undefined, known: string[]) =>
  value && known.includes(value) ? value : undefined;

/**
 * A known scope and refs exclude each other: with 'all' the refs are left out, while an unknown
 * scope such as 'chapter' is dropped and the refs go instead. The two bookmark flags are sent when
 * true and left out otherwise.
 */
export function flashCardsBody(asked: FlashCardsAsked) {
  const scope = oneOf(asked.scope, ['subject', 'exam', 'all']);
  return {
    dataName: asked.dataName ?? undefined,
    scope,
    refs: scope ? undefined : filled(asked.refs),
    cardOffset: numberOf(asked.cardOffset),
    limit: numberOf(asked.limit),
    shuffleSeed: numberOf(asked.shuffleSeed),
    orderMode: oneOf(asked.orderMode, ['sequential', 'random']),
    bookmarkOrder: filled(asked.bookmarkOrder),
    skipBookmarked: asked.skipBookmarked ? true : undefined,
    onlyBookmarked: asked.onlyBookmarked ? true : undefined,
  };
}

/** Saves answers and bookmark flips. */
export const SAVE_ATTEMPTS = WRITES.answers.path;

/** The service knows no wanted state: only the phone keeps it, with a flip that waits. */
export const requestSave = (batch: AttemptsBatch) => ({
  url: SAVE_ATTEMPTS,
  method: 'POST',
  body: {
    attempts: batch.attempts,
    bookmarkOps: batch.bookmarkOps?.map(({ isSaved, isUnsure, ...flip }) => flip),
  },
  waitingBody: batch,
});

export const questionsApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getQuestionsById: build.query<QuizAnswers['getQuestionsById'], SubtopicAsked>({
      query: (asked) => ({
        url: '/quiz/questions',
        method: 'POST',
        body: {
          collectionName: asked.collectionName,
          id: asked.id,
          userId: asked.userId,
          limit: asked.limit,
          filter: asked.filter,
          dataName: asked.dataName,
          paginate: asked.paginate,
          questionOffset: asked.questionOffset,
          pyqOnly: asked.pyqOnly ? true : undefined,
        },
      }),
      // limit, dataName and, without paginate, questionOffset are not in the key, so such calls
      // share one deck. The collection History with the id s gives History-s-anonymous-all, and
      // its page at offset 20 adds -p20.
      serializeQueryArgs: ({ queryArgs: asked }) =>
        [
          asked.collectionName,
          asked.id,
          asked.userId || 'anonymous',
          asked.filter || 'all',
          ...(asked.pyqOnly ? ['pyq'] : []),
          ...(asked.paginate === true ? [`p${asked.questionOffset || 0}`] : []),
        ].join('-'),
      // An answer without questions must not replace a full deck.
      merge: (cached, answer) => (answer.data?.subTopicData ? answer : cached),
      extraOptions: { needsData: true },
    }),
    getBatchFlashCards: build.mutation<QuizAnswers['getBatchFlashCards'], FlashCardsAsked | void>({
      query: (asked) => ({
        url: '/quiz/flash-cards-batch',
        method: 'POST',
        body: flashCardsBody(asked ?? {}),
      }),
      extraOptions: { needsData: true },
    }),
    saveAttemptsBatch: build.mutation<
      QuizAnswers['saveAttemptsBatch'],
      AttemptsBatch & { waitsIfRefused?: boolean }
    >({
      // waitsIfRefused is taken out first, so it goes along with the request but gets into neither
      // the body nor the batch that waits.
      query: ({ waitsIfRefused, ...batch }) => ({ ...requestSave(batch), waitsIfRefused }),
      invalidatesTags: ['Bookmarks', 'DailyQuizPeriods', 'DueReview', 'PowerCheck'],
    }),
    getTotalQuestionCounts: build.query<QuizAnswers['getTotalQuestionCounts'], void>({
      query: () => '/quiz/question-counts',
      providesTags: ['QuestionCounts'],
      keepUnusedDataFor: 300,
    }),
  }),
});

/** The answers and bookmark flips that the service doesn't have yet. */
export const unsavedBatches = (): AttemptsBatch[] => [
  ...queuedFor<AttemptsBatch>(SAVE_ATTEMPTS),
  ...unsentFor<AttemptsBatch>(SAVE_ATTEMPTS),
];

/** The last unsaved answer to each question. */
export const unsavedAnswers = (): Map<string, Attempt> => {
  // Queued batches come before unsent ones, and this order decides which attempt wins below.
  const attempts = unsavedBatches().flatMap((batch) => recordsOf(batch.attempts));
  // A Map keeps the last value set for a key, so of two attempts at one question the later one in
  // the list stays.
  return new Map(attempts.map((attempt) => [attempt.questionId, attempt]));
};

export const useGetTotalQuestionCountsQuery = refetchOnFocus(
  refetchOnMount(questionsApi.useGetTotalQuestionCountsQuery),
);

export const {
  useGetQuestionsByIdQuery,
  useLazyGetQuestionsByIdQuery,
  useGetBatchFlashCardsMutation,
} = questionsApi;
