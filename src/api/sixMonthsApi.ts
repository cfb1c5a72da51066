/*
 * Reads the six-month challenge through one cached query and changes it through five mutations.
 * These invalidate the query's tag, so the refetched list brings the new state to the screen, not
 * the mutation's own answer. Each change also says how to settle a lost answer: starting,
 * restarting and giving up look at the service's runs, while the two PATCH requests are marked to
 * be sent again.
 */
import { baseApi } from '../core/requests/baseApi';
import type { ApiRequest } from '../core/requests/types';
import { findIn } from './findIn';
import { refetchOnMount } from './refetch';
import type {
  Commitments,
  NewSixMonthsRun,
  SixMonthsAnswers,
  SixMonthsData,
} from './shapes/sixMonths';

type Runs = SixMonthsAnswers['getSixMonthChallenge'];
const RUNS = '/six-month-challenge';

/** The request that starts a run. It has arrived if the service has another active run than the cached one. */
function requestStart(url: string, run: NewSixMonthsRun | void, state: unknown): ApiRequest {
  // The run known before the request is the yardstick, so it is read now and not when the doubt
  // arises. If the cache holds run 1 and a later look finds run 2, that run is the result; finding
  // run 1 again gives undefined.
  const { data: cached } = sixMonthsApi.endpoints.getSixMonthChallenge.select()(state as never);
  const ifInDoubt = findIn(RUNS, ({ data }: Runs) =>
    data?.active?._id === cached?.active?._id ? undefined : data?.active,
  );
  return { url, method: 'POST', body: run ?? {}, ifInDoubt };
}

export const sixMonthsApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getSixMonthChallenge: build.query<SixMonthsData | null, void>({
      query: () => RUNS,
      // Null marks an answer without data, as undefined would look like a query that hasn't
      // loaded.
      transformResponse: ({ data }: Runs) => data ?? null,
      providesTags: ['SixMonthChallenge'],
      extraOptions: { needsData: false },
    }),
    startSixMonthChallenge: build.mutation<
      SixMonthsAnswers['startSixMonthChallenge'],
      NewSixMonthsRun | void
    >({
      // Written as a queryFn because the request depends on the cached run, and a plain query
      // function isn't given the state.
      queryFn: (run, { getState }, _extra, request) =>
        request(requestStart(`${RUNS}/start`, run, getState())) as never,
      invalidatesTags: ['SixMonthChallenge'],
    }),
    restartSixMonthChallenge: build.mutation<
      SixMonthsAnswers['restartSixMonthChallenge'],
      NewSixMonthsRun | void
    >({
      queryFn: (run, { getState }, _extra, request) =>
        request(requestStart(`${RUNS}/restart`, run, getState())) as never,
      invalidatesTags: ['SixMonthChallenge'],
    }),
    abandonSixMonthChallenge: build.mutation<SixMonthsAnswers['abandonSixMonthChallenge'], void>({
      query: () => ({
        url: RUNS,
        method: 'DELETE',
        // Resent, it would fail: there is no run left to give up.
        ifInDoubt: findIn(RUNS, ({ data }: Runs) => !data?.active),
      }),
      invalidatesTags: ['SixMonthChallenge'],
    }),
    updateSixMonthChallengeGoal: build.mutation<
      SixMonthsAnswers['updateSixMonthChallengeGoal'],
      string
    >({
      // The body holds the whole new goal, not a step from the old one, so a repeat asks for the
      // same result.
      query: (goal) => ({
        url: `${RUNS}/goal`,
        method: 'PATCH',
        body: { goal },
        ifInDoubt: 'again',
      }),
      invalidatesTags: ['SixMonthChallenge'],
    }),
    updateSixMonthChallengeCommitments: build.mutation<
      SixMonthsAnswers['updateSixMonthChallengeCommitments'],
      Commitments
    >({
      query: (body) => ({ url: `${RUNS}/commitments`, method: 'PATCH', body, ifInDoubt: 'again' }),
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
