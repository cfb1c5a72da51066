import { tzOffset } from '../core/dates';
import { waitingFor } from '../core/offline/writeQueue';
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { amendAnswers } from './optimistic';
import { refetchOnMount } from './refetch';
import type {
  RevisionDone,
  RevisionEntry,
  RevisionScheduleAnswers,
  RevisionTouch,
} from './shapes/study';

const COMPLETE = '/revision-schedule/complete';

type Schedule = RevisionScheduleAnswers['getRevisionSchedule'];

// What is due today is decided by the user's local day, so every request says where that begins.
export const revisionScheduleApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getDueRevisions: build.query<Schedule, void>({
      query: () => ({ url: '/revision-schedule/due', params: { tzOffset: tzOffset() } }),
      providesTags: ['RevisionSchedule'],
    }),
    getRevisionSchedule: build.query<Schedule, void>({
      query: () => ({ url: '/revision-schedule/all', params: { tzOffset: tzOffset() } }),
      providesTags: ['RevisionSchedule'],
    }),
    touchRevision: build.mutation<RevisionScheduleAnswers['touchRevision'], RevisionTouch>({
      query: (studied) => ({
        url: '/revision-schedule/touch',
        method: 'POST',
        body: { ...studied, tzOffset: tzOffset() },
      }),
      invalidatesTags: ['RevisionSchedule'],
    }),
    completeRevision: build.mutation<RevisionScheduleAnswers['completeRevision'], RevisionDone>({
      query: ({ subTopicId, quality }) => ({
        url: COMPLETE,
        method: 'POST',
        body: { subTopicId, quality, tzOffset: tzOffset() },
      }),
      invalidatesTags: ['RevisionSchedule'],
      async onQueryStarted({ subTopicId }, { dispatch, getState, queryFulfilled }) {
        const { endpoints, util } = revisionScheduleApi;
        const lists = ['getRevisionSchedule', 'getDueRevisions'] as const;
        const entry = lists
          .map((name) => endpoints[name].select()(getState()).data?.data)
          .flatMap((data) => [...(data?.due ?? []), ...(data?.upcoming ?? [])])
          .find((listed) => listed.subTopicId === subTopicId);
        const isRecorded = await queryFulfilled.then(
          () => true,
          () => false,
        );
        if (!isRecorded) return;
        if (entry) revised.add(passOf(entry));
        // The next answer may be long in coming, or fail.
        for (const name of lists) dispatch(util.updateQueryData(name, undefined, hideRevised));
      },
    }),
    removeRevision: build.mutation<
      RevisionScheduleAnswers['removeRevision'],
      { subTopicId: string }
    >({
      query: ({ subTopicId }) => ({
        url: path`/revision-schedule/${subTopicId}`,
        method: 'DELETE',
      }),
      invalidatesTags: ['RevisionSchedule'],
    }),
  }),
});

/** One revision of a subtopic: the next one is due at another time. */
const passOf = ({ subTopicId, nextRevisionAt }: RevisionEntry) => `${subTopicId} ${nextRevisionAt}`;

/** What was revised in this run. Late answers and the phone's own copy don't know of it. */
const revised = new Set<string>();

/** Listed as it was, what has been revised would be revised again and skip a stage. */
function hideRevised({ data }: Schedule) {
  if (!data) return;
  const waiting = waitingFor<RevisionDone>(COMPLETE).map(({ subTopicId }) => subTopicId);
  const isLeft = (entry: RevisionEntry) =>
    !waiting.includes(entry.subTopicId) && !revised.has(passOf(entry));
  const { due = [], upcoming = [], stats } = data;
  const dueLeft = due.filter(isLeft);
  const hidden = due.length - dueLeft.length;
  if (hidden) data.due = dueLeft;
  if (stats?.dueCount) stats.dueCount = Math.max(0, stats.dueCount - hidden);
  if (!upcoming.every(isLeft)) data.upcoming = upcoming.filter(isLeft);
}

const { getDueRevisions, getRevisionSchedule } = revisionScheduleApi.endpoints;
amendAnswers(getDueRevisions, hideRevised);
amendAnswers(getRevisionSchedule, hideRevised);

export const useGetDueRevisionsQuery = refetchOnMount(revisionScheduleApi.useGetDueRevisionsQuery);

export const {
  useGetRevisionScheduleQuery,
  useTouchRevisionMutation,
  useCompleteRevisionMutation,
  useRemoveRevisionMutation,
} = revisionScheduleApi;
