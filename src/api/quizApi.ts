/*
 * Adds the quiz requests to the shared API: decks, daily and weekly tests, reviews, games,
 * challenges and brain levels. Queries carry tags, and a finished mutation names the tags whose
 * cached answers are to be asked for again. Attempts that have not reached the service are found
 * by the path in SAVE_ATTEMPTS, and the amendAnswers calls below the endpoints use them to correct
 * reviews and topic rows. A challenge result is treated likewise: it goes into the cached answer
 * at once and into later answers too. The amendments are registered when the module loads, after
 * the endpoints exist.
 */
import { recordsOf } from '../core/fields';
import { unsentFor } from '../core/offline/unsentWrites';
import { waitingFor } from '../core/offline/writeQueue';
import { baseApi } from '../core/requests/baseApi';
import { setParams } from '../core/requests/query';
import { withTime, type Answered } from './answeredAt';
import {
  addOwnResult,
  addWaitingResult,
  challengePath,
  resultPath,
  storeOwnResult,
} from './challengeResults';
import { amendAnswers } from './optimistic';
import { refetchOnMount } from './refetch';
import type {
  ArenaProgressUpdate,
  ArenaResult,
  ArenaSession,
  GameQuestionsAsked,
  NewChallenge,
} from './shapes/arena';
import type { BrainResult } from './shapes/brain';
import type { Question } from './shapes/questions';
import type {
  Attempt,
  AttemptsBatch,
  DailyQuestionsAsked,
  FlashCardsAsked,
  QuizAnswers,
  SubtopicAsked,
} from './shapes/quiz';
import type { WeeklyPaperAsked, WeeklySubmission } from './shapes/weekly';

/**
 * Part of a longer list. The queries spread it into their params, and spreading undefined gives an
 * empty object, so a call without an argument works too.
 */
interface Slice {
  limit?: number;
  offset?: number;
}

interface TopicsAsked {
  mainTopic?: string;
  topic?: string;
}

/**
 * Figures may come as text: '50' becomes 50. An empty string becomes 0, and a word becomes NaN,
 * which JSON writes as null. A missing value stays undefined, so its key isn't sent.
 */
const numberOf = (value: number | string | null | undefined) =>
  value === null || value === undefined ? undefined : Number(value);
/**
 * An empty list becomes undefined, so its key drops out of the JSON body.
 */
const filled = <Item>(list: Item[] | undefined) => (list?.length ? list : undefined);
const oneOf = (value: string | undefined, known: string[]) =>
  value && known.includes(value) ? value : undefined;

/**
 * Either scope or refs is sent, not both: a known scope such as 'exam' drops the refs, and an
 * unknown one such as 'chapter' is dropped itself, so that the refs say what is wanted.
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

export function gameQuestionsBody(asked: GameQuestionsAsked) {
  // A missing limit gives NaN and null gives 0; neither is above 0, so both are left out, like a
  // word or a negative figure. '120' goes as 120. count has no such check, so a 0 is sent.
  const maxChars = Number(asked.maxChars);
  return {
    format: asked.format,
    count: numberOf(asked.count),
    difficulty: asked.difficulty || undefined,
    maxChars: maxChars > 0 ? maxChars : undefined,
    excludeFormats: filled(asked.excludeFormats),
    collectionNames: filled(asked.collectionNames),
    topics: filled(asked.topics),
  };
}

/** Takes all answers and bookmark flips. */
export const SAVE_ATTEMPTS = '/quiz/save-attempts-batch';
/** Takes a weekly paper as a whole. */
export const SUBMIT_PAPER = '/quiz/weekly/submit';
/** Takes a finished or left game of the Arena. */
export const SAVE_GAME = '/quiz/games/session';
/** Takes new bests and the points of this week, which the service adds up. */
export const SAVE_GAME_PROGRESS = '/quiz/games/progress';

/** Takes a finished level of a brain game. */
export const SAVE_BRAIN_RESULT = '/quiz/brain/result';

export const quizApi = baseApi.injectEndpoints({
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
      // Calls that differ just in limit or dataName share a cached deck, and so do offsets without
      // paginate. pyqOnly and the page have parts of their own: History, s and offset 20 with
      // paginate give History-s-anonymous-all-p20.
      serializeQueryArgs: ({ queryArgs: asked }) =>
        [
          asked.collectionName,
          asked.id,
          asked.userId || 'anonymous',
          asked.filter || 'all',
          ...(asked.pyqOnly ? ['pyq'] : []),
          ...(asked.paginate === true ? [`p${asked.questionOffset || 0}`] : []),
        ].join('-'),
      // An answer without questions doesn't take a full deck away.
      merge: (cached, answer) => (answer.data?.subTopicData ? answer : cached),
    }),
    getBatchFlashCards: build.mutation<QuizAnswers['getBatchFlashCards'], FlashCardsAsked | void>({
      query: (asked) => ({
        url: '/quiz/flash-cards-batch',
        method: 'POST',
        body: flashCardsBody(asked ?? {}),
      }),
    }),
    saveAttemptsBatch: build.mutation<QuizAnswers['saveAttemptsBatch'], AttemptsBatch>({
      // Waiting batches are looked up by this same path, so the request and unsavedBatches must
      // both use SAVE_ATTEMPTS.
      query: ({ attempts, bookmarkOps }) => ({
        url: SAVE_ATTEMPTS,
        method: 'POST',
        body: { attempts, bookmarkOps },
      }),
      invalidatesTags: ['Bookmarks', 'DailyQuizPeriods', 'DueReview', 'PowerCheck'],
    }),

    getDailyQuizStatus: build.query<QuizAnswers['getDailyQuizStatus'] & Answered, void>({
      // no-store keeps the HTTP cache from giving an old status, whose time stamp would then be
      // wrong.
      query: () => ({ url: '/quiz/daily/status', cache: 'no-store' }),
      transformResponse: withTime,
      providesTags: ['DailyQuiz'],
      // Equal answers are new ones too: what counts down to the next window starts again from each.
      structuralSharing: false,
    }),
    getDailyQuizQuestions: build.mutation<
      QuizAnswers['getDailyQuizQuestions'],
      DailyQuestionsAsked | void
    >({
      query: (asked) => ({ url: '/quiz/daily/questions', method: 'POST', body: asked ?? {} }),
    }),
    updateDailyQuizPlan: build.mutation<QuizAnswers['updateDailyQuizPlan'], object>({
      query: (plan) => ({ url: '/quiz/daily/plan', method: 'PUT', body: plan }),
      invalidatesTags: ['DailyQuiz', 'DailyQuizPeriods'],
    }),
    getDailyQuizPeriodHistory: build.query<
      QuizAnswers['getDailyQuizPeriodHistory'],
      (Slice & { filterCollectionName?: string }) | void
    >({
      query: (asked) => ({ url: '/quiz/daily/periods', params: { ...asked } }),
      // Equal lists must get equal keys: a limit of 20 gives dailyPeriods-20--, with an offset of
      // 0 or with none, so both share one cached answer.
      serializeQueryArgs: ({ queryArgs: asked }) =>
        `dailyPeriods-${asked?.limit || ''}-${asked?.offset || ''}-${asked?.filterCollectionName || ''}`,
      providesTags: ['DailyQuizPeriods'],
    }),
    getDailyQuizQuestionsForPeriod: build.mutation<
      QuizAnswers['getDailyQuizQuestionsForPeriod'],
      { periodIndex: number; dataName?: string; filterCollectionName?: string }
    >({
      // A mutation, though it just reads: questions are fetched anew at each call and not shared
      // through the query cache.
      query: (asked) => ({ url: '/quiz/daily/periods/questions', method: 'POST', body: asked }),
    }),

    getWeeklyTestStatus: build.query<QuizAnswers['getWeeklyTestStatus'] & Answered, void>({
      query: () => ({ url: '/quiz/weekly/status', cache: 'no-store' }),
      transformResponse: withTime,
      providesTags: ['WeeklyTest'],
      structuralSharing: false,
    }),
    getWeeklyTestQuestions: build.mutation<
      QuizAnswers['getWeeklyTestQuestions'],
      WeeklyPaperAsked | void
    >({
      query: (asked) => ({ url: '/quiz/weekly/questions', method: 'POST', body: asked ?? {} }),
      invalidatesTags: ['WeeklyTest'],
    }),
    submitWeeklyTest: build.mutation<QuizAnswers['submitWeeklyTest'], WeeklySubmission>({
      // WeeklyTestProgress stands for both the progress and the history query, so a submitted
      // paper refreshes the two together.
      query: (paper) => ({ url: SUBMIT_PAPER, method: 'POST', body: paper }),
      invalidatesTags: [
        'WeeklyTest',
        'WeeklyTestProgress',
        'TestHistory',
        'UserStats',
        'Analytics',
      ],
    }),
    getWeeklyTestProgress: build.query<
      QuizAnswers['getWeeklyTestProgress'],
      { weeks?: number } | void
    >({
      query: (asked) => ({ url: '/quiz/weekly/progress', params: { ...asked } }),
      providesTags: ['WeeklyTestProgress'],
      keepUnusedDataFor: 120,
    }),
    getWeeklyTestHistory: build.query<QuizAnswers['getWeeklyTestHistory'], Slice | void>({
      query: (asked) => ({ url: '/quiz/weekly/history', params: { ...asked } }),
      serializeQueryArgs: ({ queryArgs: asked }) =>
        `weeklyHistory-${asked?.limit || ''}-${asked?.offset || ''}`,
      providesTags: ['WeeklyTestProgress'],
    }),

    getTotalQuestionCounts: build.query<QuizAnswers['getTotalQuestionCounts'], void>({
      query: () => '/quiz/question-counts',
      providesTags: ['QuestionCounts'],
      keepUnusedDataFor: 300,
    }),
    getDueReviewQuestions: build.query<
      QuizAnswers['getDueReviewQuestions'] & Answered,
      (TopicsAsked & { limit?: number; overdueDays?: number }) | void
    >({
      query: (asked) => ({
        url: '/quiz/due-review',
        params: {
          limit: asked?.limit ?? 20,
          ...setParams({
            mainTopic: asked?.mainTopic,
            topic: asked?.topic,
            overdueDays: asked?.overdueDays,
          }),
        },
      }),
      transformResponse: withTime,
      providesTags: ['DueReview'],
    }),
    getPowerCheckQuestions: build.query<
      QuizAnswers['getPowerCheckQuestions'] & Answered,
      (TopicsAsked & { limit?: number; days?: number | null }) | void
    >({
      query: (asked) => ({
        url: '/quiz/power-check',
        params: {
          limit: asked?.limit ?? 20,
          days: asked?.days ?? undefined,
          ...setParams({ mainTopic: asked?.mainTopic, topic: asked?.topic }),
        },
      }),
      transformResponse: withTime,
      providesTags: ['PowerCheck'],
    }),
    getWeakTopics: build.query<QuizAnswers['getWeakTopics'], { limit?: number } | void>({
      query: (asked) => ({ url: '/quiz/weak-topics', params: { limit: asked?.limit ?? 8 } }),
      providesTags: ['DueReview'],
      keepUnusedDataFor: 120,
    }),
    getStrongTopics: build.query<
      QuizAnswers['getStrongTopics'],
      { limit?: number; days?: number | null } | void
    >({
      query: (asked) => ({
        url: '/quiz/strong-topics',
        params: { limit: asked?.limit ?? 8, days: asked?.days ?? undefined },
      }),
      providesTags: ['PowerCheck'],
      keepUnusedDataFor: 120,
    }),
    getMemoryStats: build.query<QuizAnswers['getMemoryStats'], { days?: number | null } | void>({
      // Two tags: a write that makes either review stale also makes these figures stale.
      query: (asked) => ({ url: '/quiz/memory-stats', params: { days: asked?.days ?? undefined } }),
      providesTags: ['DueReview', 'PowerCheck'],
      keepUnusedDataFor: 120,
    }),

    getGameScopes: build.query<QuizAnswers['getGameScopes'], void>({
      // No tag here, so no mutation makes the scopes stale; unused, they stay cached for ten
      // minutes.
      query: () => '/quiz/games/scopes',
      keepUnusedDataFor: 600,
    }),
    getGameQuestions: build.mutation<QuizAnswers['getGameQuestions'], GameQuestionsAsked | void>({
      query: (asked) => ({
        url: '/quiz/games/questions',
        method: 'POST',
        body: gameQuestionsBody(asked ?? {}),
      }),
    }),
    getGameProgress: build.query<QuizAnswers['getGameProgress'] & Answered, void>({
      query: () => '/quiz/games/progress',
      transformResponse: withTime,
      providesTags: ['GameProgress'],
    }),
    saveGameProgress: build.mutation<QuizAnswers['saveGameProgress'], ArenaProgressUpdate>({
      query: (update) => ({ url: SAVE_GAME_PROGRESS, method: 'POST', body: update }),
      invalidatesTags: ['GameProgress'],
    }),
    saveGameSession: build.mutation<QuizAnswers['saveGameSession'], ArenaSession>({
      query: (session) => ({ url: SAVE_GAME, method: 'POST', body: session }),
      invalidatesTags: ['GameProgress'],
    }),
    getGameSessions: build.query<QuizAnswers['getGameSessions'], Slice | void>({
      query: (asked) => ({ url: '/quiz/games/sessions', params: { ...asked } }),
      providesTags: ['GameProgress'],
    }),
    createChallenge: build.mutation<QuizAnswers['createChallenge'], NewChallenge>({
      // A tag without an id stands for its whole type: the list of challenges and each cached
      // challenge become stale.
      query: (challenge) => ({ url: '/quiz/games/challenge', method: 'POST', body: challenge }),
      invalidatesTags: ['ArenaChallenge'],
    }),
    getChallenge: build.query<QuizAnswers['getChallenge'] & Answered, string>({
      query: challengePath,
      transformResponse: withTime,
      // The id lets a single challenge be named by its code; a bare ArenaChallenge still reaches
      // it.
      providesTags: (_answer, _error, code) => [{ type: 'ArenaChallenge', id: code }],
      keepUnusedDataFor: 30,
    }),
    submitChallengeResult: build.mutation<
      QuizAnswers['submitChallengeResult'],
      ArenaResult & { code: string }
    >({
      query: ({ code, ...result }) => ({
        url: resultPath(code),
        method: 'POST',
        body: result,
      }),
      invalidatesTags: ['ArenaChallenge'],
      // Runs when the request starts and doesn't wait for its outcome, so the patch is not undone
      // if sending fails. It changes an answer only if one is cached for this code.
      onQueryStarted({ code, ...result }, { dispatch }) {
        // Whatever becomes of it, the challenge is then asked for again.
        dispatch(
          quizApi.util.updateQueryData('getChallenge', code, (answer) =>
            addOwnResult(answer, result),
          ),
        );
        // Kept apart from the cache, because the next answer replaces the patched one and may come
        // before the service has the result; addWaitingResult below puts it in again.
        storeOwnResult(code, result);
      },
    }),
    getMyChallenges: build.query<QuizAnswers['getMyChallenges'], Slice | void>({
      query: (asked) => ({ url: '/quiz/games/challenges', params: { ...asked } }),
      providesTags: ['ArenaChallenge'],
    }),

    getBrainProgress: build.query<QuizAnswers['getBrainProgress'], void>({
      query: () => '/quiz/brain/progress',
      providesTags: ['BrainProgress'],
    }),
    getBrainProfile: build.query<QuizAnswers['getBrainProfile'], void>({
      query: () => '/quiz/brain/profile',
      providesTags: ['BrainProgress'],
    }),
    saveBrainResult: build.mutation<QuizAnswers['saveBrainResult'], BrainResult>({
      query: (result) => ({ url: SAVE_BRAIN_RESULT, method: 'POST', body: result }),
      invalidatesTags: ['BrainProgress'],
    }),
  }),
});

/** The answers and bookmark flips that the service hasn't got yet. */
export const unsavedBatches = (): AttemptsBatch[] => [
  ...waitingFor<AttemptsBatch>(SAVE_ATTEMPTS),
  ...unsentFor<AttemptsBatch>(SAVE_ATTEMPTS),
];

/** The answers among them; the last one to each question. */
export const unsavedAnswers = (): Map<string, Attempt> => {
  // Waiting batches come first and unsent ones after them; the Map below relies on this order.
  const attempts = unsavedBatches().flatMap((batch) => recordsOf(batch.attempts));
  // Later entries replace earlier ones with the same questionId: a wrong answer followed by a
  // right one leaves the right one.
  return new Map(attempts.map((attempt) => [attempt.questionId, attempt]));
};

/** Takes out of a review what has just been answered, or it would be asked for again; says how many. */
function takeAnswered(answer: { data?: { question: Question }[] }): number {
  // Read afresh for each answer, since the unsaved attempts change between two fetches.
  const answered = unsavedAnswers();
  const all = recordsOf(answer.data);
  const left = all.filter(({ question }) => !answered.has(question._id));
  // The list is replaced only when something was taken out; otherwise the answer stays untouched.
  if (left.length < all.length) answer.data = left;
  // A second pass over the same answer finds nothing more and returns 0, so the counts aren't
  // lowered twice.
  return all.length - left.length;
}

/** While answers to a chapter wait, nobody knows how many of its questions are left to review. */
function inDoubt<Row extends { mainTopic: string; topic: string }>(rows: Row[] | undefined): Row[] {
  // The main topic must match as well as the topic, since two main topics may use one name. The
  // callers write to the rows returned, so they have to be those of the answer, not copies.
  const answers = [...unsavedAnswers().values()];
  return recordsOf(rows).filter(({ mainTopic, topic }) =>
    answers.some((answer) => answer.mainTopic === mainTopic && answer.topic === topic),
  );
}

amendAnswers(quizApi.endpoints.getDueReviewQuestions, (answer) => {
  const { stats } = answer;
  const taken = takeAnswered(answer);
  // dueNow may count more than the questions fetched, so it is lowered by what was taken instead
  // of being set to the length: 7 due with two of three answered leaves 5. It doesn't fall below
  // 0, and a missing figure stays missing.
  if (stats?.dueNow) stats.dueNow = Math.max(0, stats.dueNow - taken);
});
amendAnswers(quizApi.endpoints.getPowerCheckQuestions, (answer) => {
  const { stats } = answer;
  const taken = takeAnswered(answer);
  if (stats?.fading) stats.fading = Math.max(0, stats.fading - taken);
});
amendAnswers(quizApi.endpoints.getWeakTopics, ({ data }) => {
  // The attempts that wait don't tell how many questions remain, so the row shows none until the
  // service has them and counts again.
  for (const row of inDoubt(data)) row.dueNow = 0;
});
amendAnswers(quizApi.endpoints.getStrongTopics, ({ data }) => {
  for (const row of inDoubt(data)) row.fading = 0;
});
// Fetched while the result still waits, a challenge would offer itself again; this puts the own
// result back in.
amendAnswers(quizApi.endpoints.getChallenge, addWaitingResult);

/**
 * Hooks wrapped in refetchOnMount are exported on their own and stay out of the list below, or
 * they would be declared twice.
 */
export const useGetTotalQuestionCountsQuery = refetchOnMount(
  quizApi.useGetTotalQuestionCountsQuery,
);
export const useGetMemoryStatsQuery = refetchOnMount(quizApi.useGetMemoryStatsQuery);

export const {
  useGetQuestionsByIdQuery,
  useLazyGetQuestionsByIdQuery,
  useGetBatchFlashCardsMutation,
  useGetDailyQuizStatusQuery,
  useGetDailyQuizQuestionsMutation,
  useGetDailyQuizQuestionsForPeriodMutation,
  useGetWeeklyTestStatusQuery,
  useGetWeeklyTestQuestionsMutation,
  useSubmitWeeklyTestMutation,
  useGetWeeklyTestProgressQuery,
  useGetDueReviewQuestionsQuery,
  useGetPowerCheckQuestionsQuery,
  useGetWeakTopicsQuery,
  useGetStrongTopicsQuery,
  useGetGameScopesQuery,
  useGetGameProgressQuery,
  useCreateChallengeMutation,
  useGetChallengeQuery,
  useGetBrainProgressQuery,
  useGetBrainProfileQuery,
} = quizApi;
