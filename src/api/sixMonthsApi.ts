import { baseApi } from '../core/requests/baseApi';
import { refetchOnMount } from './refetch';
import type {
  Commitments,
  NewSixMonthsRun,
  SixMonthsAnswers,
  SixMonthsData,
} from './shapes/sixMonths';

export const sixMonthsApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getSixMonthChallenge: build.query<SixMonthsData | null, void>({
      query: () => '/six-month-challenge',
      transformResponse: ({ data }: SixMonthsAnswers['getSixMonthChallenge']) => data ?? null,
      providesTags: ['SixMonthChallenge'],
      extraOptions: { needsData: false },
    }),
    startSixMonthChallenge: build.mutation<
      SixMonthsAnswers['startSixMonthChallenge'],
      NewSixMonthsRun | void
    >({
      query: (run) => ({ url: '/six-month-challenge/start', method: 'POST', body: run ?? {} }),
      invalidatesTags: ['SixMonthChallenge'],
    }),
    restartSixMonthChallenge: build.mutation<
      SixMonthsAnswers['restartSixMonthChallenge'],
      NewSixMonthsRun | void
    >({
      query: (run) => ({ url: '/six-month-challenge/restart', method: 'POST', body: run ?? {} }),
      invalidatesTags: ['SixMonthChallenge'],
    }),
    abandonSixMonthChallenge: build.mutation<SixMonthsAnswers['abandonSixMonthChallenge'], void>({
      query: () => ({ url: '/six-month-challenge', method: 'DELETE' }),
      invalidatesTags: ['SixMonthChallenge'],
    }),
    updateSixMonthChallengeGoal: build.mutation<
      SixMonthsAnswers['updateSixMonthChallengeGoal'],
      string
    >({
      query: (goal) => ({ url: '/six-month-challenge/goal', method: 'PATCH', body: { goal } }),
      invalidatesTags: ['SixMonthChallenge'],
    }),
    updateSixMonthChallengeCommitments: build.mutation<
      SixMonthsAnswers['updateSixMonthChallengeCommitments'],
      Commitments
    >({
      query: (body) => ({ url: '/six-month-challenge/commitments', method: 'PATCH', body }),
      invalidatesTags: ['SixMonthChallenge'],
    }),
  }),
});

export const useGetSixMonthChallengeQuery = refetchOnMount(
  sixMonthsApi.useGetSixMonthChallengeQuery,
);
export const {
  useStartSixMonthChallengeMutation,
  useRestartSixMonthChallengeMutation,
  useAbandonSixMonthChallengeMutation,
  useUpdateSixMonthChallengeGoalMutation,
  useUpdateSixMonthChallengeCommitmentsMutation,
} = sixMonthsApi;
