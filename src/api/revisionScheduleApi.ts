import { tzOffset } from '../core/dates';
import { waitingFor } from '../core/offline/writeQueue';
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { amendAnswers } from './optimistic';
import { refetchOnMount } from './refetch';
import type { RevisionDone, RevisionScheduleAnswers, RevisionTouch } from './shapes/study';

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

/** Still shown as due, what was revised offline would be revised again and skip a stage. */
function hideRevised({ data }: Schedule) {
  const revised = waitingFor<RevisionDone>(COMPLETE).map(({ subTopicId }) => subTopicId);
  if (!data?.due || !revised.length) return;
  const due = data.due.filter(({ subTopicId }) => !revised.includes(subTopicId));
  const hidden = data.due.length - due.length;
  data.due = due;
  if (data.stats?.dueCount) data.stats.dueCount = Math.max(0, data.stats.dueCount - hidden);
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
