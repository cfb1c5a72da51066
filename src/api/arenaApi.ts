import { DAILY, refetchStale } from './refetch';
import { WRITES } from '../core/offline/writeRules';
import { baseApi } from '../core/requests/baseApi';
import { filled, numberOf, type Slice } from '../core/requests/query';
import { withAnsweredAt, type Answered } from './answeredAt';
import {
  addOwnResult,
  addWaitingResult,
  challengePath,
  resultPath,
  storeOwnResult,
} from './challengeResults';
import { amendAnswers } from './optimistic';
import type {
  ArenaProgressUpdate,
  ArenaResult,
  ArenaSession,
  GameQuestionsAsked,
  NewChallenge,
} from './shapes/arena';
import type { QuizAnswers } from './shapes/quiz';

export function gameQuestionsBody(asked: GameQuestionsAsked) {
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

/** Saves a game of the Arena, finished or left early. */
export const SAVE_GAME = WRITES.gameSession.path;
/** Saves new bests and this week's points. The service adds the points up. */
export const SAVE_GAME_PROGRESS = WRITES.gameProgress.path;

export const arenaApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getGameScopes: build.query<QuizAnswers['getGameScopes'], void>({
      query: () => '/quiz/games/scopes',
      keepUnusedDataFor: 600,
    }),
    getGameQuestions: build.mutation<QuizAnswers['getGameQuestions'], GameQuestionsAsked | void>({
      query: (asked) => ({
        url: '/quiz/games/questions',
        method: 'POST',
        body: gameQuestionsBody(asked ?? {}),
      }),
      extraOptions: { needsData: true },
    }),
    getGameProgress: build.query<QuizAnswers['getGameProgress'] & Answered, void>({
      query: () => '/quiz/games/progress',
      transformResponse: withAnsweredAt,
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
      // Resent, it may make two challenges: only the second one's code is ever shared.
      query: (challenge) => ({
        url: '/quiz/games/challenge',
        method: 'POST',
        body: challenge,
        ifInDoubt: 'again',
      }),
      invalidatesTags: ['ArenaChallenge'],
    }),
    getChallenge: build.query<QuizAnswers['getChallenge'] & Answered, string>({
      query: challengePath,
      transformResponse: withAnsweredAt,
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
      onQueryStarted({ code, ...result }, { dispatch }) {
        // Needs no undo: the challenge is refetched afterwards, also if the result is refused.
        dispatch(
          arenaApi.util.updateQueryData('getChallenge', code, (answer) =>
            addOwnResult(answer, result),
          ),
        );
        storeOwnResult(code, result);
      },
    }),
    getMyChallenges: build.query<QuizAnswers['getMyChallenges'], Slice | void>({
      query: (asked) => ({ url: '/quiz/games/challenges', params: { ...asked } }),
      providesTags: ['ArenaChallenge'],
    }),
  }),
});

amendAnswers(arenaApi.endpoints.getChallenge, addWaitingResult);

export const useGetGameProgressQuery = refetchStale(arenaApi.useGetGameProgressQuery, DAILY);
export const { useGetGameScopesQuery, useCreateChallengeMutation, useGetChallengeQuery } = arenaApi;
