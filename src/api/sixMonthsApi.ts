import { baseApi } from '../core/requests/baseApi';
import { refetchOnMount } from './refetch';
import type {
  ChallengeCommitments,
  NewChallengeRun,
  SixMonthChallenge,
  SixMonthChallengeAnswers,
} from './shapes/sixMonths';

export const sixMonthChallengeApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getSixMonthChallenge: build.query<SixMonthChallenge | null, void>({
      query: () => '/six-month-challenge',
      transformResponse: ({ data }: SixMonthChallengeAnswers['getSixMonthChallenge']) =>
        data ?? null,
      providesTags: ['SixMonthChallenge'],
    }),
    startSixMonthChallenge: build.mutation<
      SixMonthChallengeAnswers['startSixMonthChallenge'],
      NewChallengeRun | void
    >({
      query: (run) => ({ url: '/six-month-challenge/start', method: 'POST', body: run ?? {} }),
      invalidatesTags: ['SixMonthChallenge'],
    }),
    restartSixMonthChallenge: build.mutation<
      SixMonthChallengeAnswers['restartSixMonthChallenge'],
      NewChallengeRun | void
    >({
      query: (run) => ({ url: '/six-month-challenge/restart', method: 'POST', body: run ?? {} }),
      invalidatesTags: ['SixMonthChallenge'],
    }),
    abandonSixMonthChallenge: build.mutation<
      SixMonthChallengeAnswers['abandonSixMonthChallenge'],
      void
    >({
      query: () => ({ url: '/six-month-challenge', method: 'DELETE' }),
      invalidatesTags: ['SixMonthChallenge'],
    }),
    updateSixMonthChallengeGoal: build.mutation<
      SixMonthChallengeAnswers['updateSixMonthChallengeGoal'],
      string
    >({
      query: (goal) => ({ url: '/six-month-challenge/goal', method: 'PATCH', body: { goal } }),
      invalidatesTags: ['SixMonthChallenge'],
    }),
    updateSixMonthChallengeCommitments: build.mutation<
      SixMonthChallengeAnswers['updateSixMonthChallengeCommitments'],
      ChallengeCommitments
    >({
      query: (body) => ({ url: '/six-month-challenge/commitments', method: 'PATCH', body }),
      invalidatesTags: ['SixMonthChallenge'],
    }),
  }),
});

export const useGetSixMonthChallengeQuery = refetchOnMount(
  sixMonthChallengeApi.useGetSixMonthChallengeQuery,
);
export const {
  useStartSixMonthChallengeMutation,
  useRestartSixMonthChallengeMutation,
  useAbandonSixMonthChallengeMutation,
  useUpdateSixMonthChallengeGoalMutation,
  useUpdateSixMonthChallengeCommitmentsMutation,
} = sixMonthChallengeApi;
