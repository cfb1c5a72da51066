import { EXAM_KEYS } from '../core/examKeys';
import { readSessionDataName } from '../core/examScope';
import { kv } from '../core/kv';
import { currentOwner, isCurrent } from '../core/offline/queueStore';
import { baseApi } from '../core/requests/baseApi';
import { saveQuerySnapshot } from '../core/requests/querySnapshots';
import { recordKey } from '../core/session/ownRecords';
import { showAtOnce } from './optimistic';
import { DAILY, refetchOnMount, refetchStale } from './refetch';
import type { SyllabusPlan, SyllabusPlanAnswers, SyllabusPlanChange } from './shapes/study';

type Plan = SyllabusPlan | null;
type Call = Parameters<typeof showAtOnce<never, unknown>>[0];

/**
 * Puts a change that the service has taken into the plan that is held, here and on the phone: until
 * the new one has been fetched, the next change would be made to the old plan and bring it back.
 */
async function keep(call: Call, change: (held: Plan) => Plan) {
  const { getSyllabusPlan } = syllabusPlanApi.endpoints;
  const owner = currentOwner();
  const cachedPlan = () => getSyllabusPlan.select()(call.getState() as never).data;
  const store = (answer: unknown) => {
    if (isCurrent(owner)) saveQuerySnapshot('getSyllabusPlan', undefined, answer);
  };
  const held = cachedPlan();
  const shown = showAtOnce(call, getSyllabusPlan, undefined, (cached, answer) => {
    if (answer) cached.data = change(cached.data ?? null);
  });
  const isTaken = await call.queryFulfilled.then(
    () => true,
    () => false,
  );
  if (!isTaken) return;
  store({ ...held, data: change(held?.data ?? null) });
  // A read that was under way has been stored since as it came: without the change.
  if (await shown) store(cachedPlan());
}

/** Where the phone notes how many chapters the days of the plan have: each exam has a plan of its own. */
export const plannedDaysKey = () => recordKey(`pl-planned-days:${readSessionDataName()}`);

/** What the phone has noted of a plan goes with it; called first, so before another one is shown. */
function forgetPlannedDays({ queryFulfilled }: Call) {
  const owner = currentOwner();
  queryFulfilled.then(
    () => isCurrent(owner) && [plannedDaysKey(), EXAM_KEYS.plannedDays].forEach(kv.delete),
    () => {},
  );
}

export const syllabusPlanApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getSyllabusPlan: build.query<SyllabusPlanAnswers['getSyllabusPlan'], void>({
      query: () => '/syllabus-plan',
      providesTags: ['SyllabusPlan'],
      // Without a connection it can't be fetched again: the planner would open without a plan.
      keepUnusedDataFor: Infinity,
      extraOptions: { needsData: false },
    }),
    createSyllabusPlan: build.mutation<SyllabusPlanAnswers['createSyllabusPlan'], SyllabusPlan>({
      query: (plan) => ({ url: '/syllabus-plan', method: 'POST', body: plan, findAnswer: 'again' }),
      invalidatesTags: ['SyllabusPlan'],
      onQueryStarted(plan, call) {
        forgetPlannedDays(call);
        return keep(call, () => plan);
      },
    }),
    updateSyllabusPlan: build.mutation<
      SyllabusPlanAnswers['updateSyllabusPlan'],
      SyllabusPlanChange
    >({
      query: (change) => ({
        url: '/syllabus-plan',
        method: 'PATCH',
        body: change,
        findAnswer: 'again',
      }),
      invalidatesTags: ['SyllabusPlan'],
      onQueryStarted: (change, call) => keep(call, (held) => held && { ...held, ...change }),
    }),
    deleteSyllabusPlan: build.mutation<SyllabusPlanAnswers['deleteSyllabusPlan'], void>({
      query: () => ({ url: '/syllabus-plan', method: 'DELETE' }),
      invalidatesTags: ['SyllabusPlan'],
      onQueryStarted(_nothing, call) {
        forgetPlannedDays(call);
        return keep(call, () => null);
      },
    }),
  }),
});

export const useGetSyllabusPlanQuery = refetchStale(
  refetchOnMount(syllabusPlanApi.useGetSyllabusPlanQuery),
  DAILY,
);

export const {
  useCreateSyllabusPlanMutation,
  useUpdateSyllabusPlanMutation,
  useDeleteSyllabusPlanMutation,
} = syllabusPlanApi;
