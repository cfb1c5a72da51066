import { readSessionDataName } from '../core/examScope';
import { kv } from '../core/kv';
import { currentOwner, isCurrent } from '../core/offline/queueStore';
import { baseApi } from '../core/requests/baseApi';
import { saveQuerySnapshot } from '../core/requests/querySnapshots';
import { recordKey } from '../core/session/ownRecords';
import { showAtOnce, type Call } from './optimistic';
import { DAILY, refetchOnMount, refetchStale } from './refetch';
import type {
  PlanItem,
  SyllabusPlan,
  SyllabusPlanAnswers,
  SyllabusPlanChange,
} from './shapes/study';

type Plan = SyllabusPlan | null;

/** Answers lack what is empty, but the service gets each chapter whole. */
const wholeItem = (item: Partial<PlanItem>) => ({ subTopic: '', subTopicId: null, ...item });

/**
 * Applies a saved change to the cached plan and to its snapshot. Until the refetch, the next change would
 * otherwise be based on the old plan, and restore it.
 */
async function applySaved(call: Call, change: (oldPlan: Plan) => Plan) {
  const { getSyllabusPlan } = syllabusPlanApi.endpoints;
  const owner = currentOwner();
  const cachedPlan = () => getSyllabusPlan.select()(call.getState() as never).data;
  const store = (answer: unknown) => {
    if (isCurrent(owner)) saveQuerySnapshot('getSyllabusPlan', undefined, answer);
  };
  const oldPlan = cachedPlan();
  const shown = showAtOnce(call, getSyllabusPlan, undefined, (cached, answer) => {
    if (answer) cached.data = change(cached.data ?? null);
  });
  const isSaved = await call.queryFulfilled.then(
    () => true,
    () => false,
  );
  if (!isSaved) return;
  store({ ...oldPlan, data: change(oldPlan?.data ?? null) });
  // A read that was in flight has overwritten the snapshot with a plan without the change.
  if (await shown) store(cachedPlan());
}

/** The key under which the phone notes how many chapters each day of the plan has: each exam has its own plan. */
export const plannedDaysKey = () => recordKey(`pl-planned-days:${readSessionDataName()}`);

/** Deletes the old plan's numbers once the change is saved. Call it before `applySaved`, which shows the new plan. */
function forgetPlannedDays({ queryFulfilled }: Call) {
  const owner = currentOwner();
  queryFulfilled.then(
    () => isCurrent(owner) && kv.delete(plannedDaysKey()),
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
      query: (plan) => ({ url: '/syllabus-plan', method: 'POST', body: plan, ifInDoubt: 'again' }),
      invalidatesTags: ['SyllabusPlan'],
      onQueryStarted(plan, call) {
        forgetPlannedDays(call);
        return applySaved(call, () => plan);
      },
    }),
    updateSyllabusPlan: build.mutation<
      SyllabusPlanAnswers['updateSyllabusPlan'],
      SyllabusPlanChange
    >({
      query: (change) => ({
        url: '/syllabus-plan',
        method: 'PATCH',
        body: { ...change, items: change.items?.map(wholeItem) },
        ifInDoubt: 'again',
      }),
      invalidatesTags: ['SyllabusPlan'],
      onQueryStarted: (change, call) =>
        applySaved(call, (oldPlan) => oldPlan && { ...oldPlan, ...change }),
    }),
    deleteSyllabusPlan: build.mutation<SyllabusPlanAnswers['deleteSyllabusPlan'], void>({
      query: () => ({ url: '/syllabus-plan', method: 'DELETE' }),
      invalidatesTags: ['SyllabusPlan'],
      onQueryStarted(_nothing, call) {
        forgetPlannedDays(call);
        return applySaved(call, () => null);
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
