import { WRITES } from '../core/offline/writeRules';
import { tzOffset } from '../core/dates';
import { listOf } from '../core/fields';
import { waitingFor } from '../core/offline/queueStore';
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import type { ApiResult, Ask } from '../core/requests/types';
import { withTime, type Answered } from './answeredAt';
import { amendAnswers } from './optimistic';
import { ON_RETURN, refetchOnMount, refetchStale } from './refetch';
import { sayIfRefused } from './sayIfRefused';
import type {
  RevisionDone,
  RevisionEntry,
  RevisionScheduleAnswers,
  RevisionTouch,
} from './shapes/study';

const ALL = '/revision-schedule/all';
export const COMPLETE_REVISION = WRITES.revision.path;

type Schedule = RevisionScheduleAnswers['getRevisionSchedule'];

/** As it waits on the phone, with when the revision was due; unknown while no list was held. */
type WaitingRevision = RevisionDone & { wasDueAt?: string; name?: string };

const entriesIn = ({ data }: Schedule) => [
  ...listOf(data?.due),
  ...listOf(data?.upcoming),
  ...listOf(data?.retained),
];

/** What the phone knows of a subtopic on the ladder. */
function heldEntry(state: unknown, subTopicId: string): RevisionEntry | undefined {
  const { getRevisionSchedule, getDueRevisions } = revisionScheduleApi.endpoints;
  return [getRevisionSchedule, getDueRevisions]
    .flatMap((list) => entriesIn(list.select()(state as never).data ?? {}))
    .find((listed) => listed.subTopicId === subTopicId);
}

/**
 * Sends a waiting revision. The service may have recorded it although no answer came: once more, the
 * subtopic would skip a stage.
 */
export async function sendWaitingRevision(waiting: WaitingRevision, ask: Ask): Promise<ApiResult> {
  const { wasDueAt } = waiting;
  if (wasDueAt) {
    const list = await ask({ url: ALL, params: { tzOffset: tzOffset() } });
    const entry = entriesIn((list.data ?? {}) as Schedule).find(
      ({ subTopicId }) => subTopicId === waiting.subTopicId,
    );
    if (entry && (entry.completedAt || entry.nextRevisionAt !== wasDueAt)) return list;
  }
  const revision = { ...waiting, wasDueAt: undefined, name: undefined };
  return ask({ url: COMPLETE_REVISION, method: 'POST', body: revision });
}

// What is due today is decided by the user's local day, so every request says where that begins.
export const revisionScheduleApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getDueRevisions: build.query<Schedule & Answered, void>({
      query: () => ({ url: '/revision-schedule/due', params: { tzOffset: tzOffset() } }),
      transformResponse: withTime,
      providesTags: ['RevisionSchedule'],
    }),
    getRevisionSchedule: build.query<Schedule, void>({
      query: () => ({ url: ALL, params: { tzOffset: tzOffset() } }),
      providesTags: ['RevisionSchedule'],
    }),
    touchRevision: build.mutation<RevisionScheduleAnswers['touchRevision'], RevisionTouch>({
      query: (studied) => ({
        url: WRITES.studied.path,
        method: 'POST',
        body: { ...studied, tzOffset: tzOffset() },
      }),
      invalidatesTags: ['RevisionSchedule'],
    }),
    completeRevision: build.mutation<RevisionScheduleAnswers['completeRevision'], RevisionDone>({
      async queryFn({ subTopicId, quality }, { getState }, _extra, request) {
        const body = { subTopicId, quality, tzOffset: tzOffset() };
        const entry = heldEntry(getState(), subTopicId);
        const name = entry?.subTopic || entry?.topic;
        const waitingBody: WaitingRevision = { ...body, wasDueAt: entry?.nextRevisionAt, name };
        const result = await request({
          url: COMPLETE_REVISION,
          method: 'POST',
          body,
          waitingBody,
        });
        return result as { data: RevisionScheduleAnswers['completeRevision'] };
      },
      invalidatesTags: ['RevisionSchedule', 'StudyReport'],
      async onQueryStarted({ subTopicId }, { dispatch, getState, queryFulfilled }) {
        const entry = heldEntry(getState(), subTopicId);
        const isRecorded = await queryFulfilled.then(
          () => true,
          () => false,
        );
        if (!isRecorded) return;
        if (entry) revised.add(passOf(entry));
        // The next answer may be long in coming, or fail.
        for (const name of ['getRevisionSchedule', 'getDueRevisions'] as const) {
          dispatch(revisionScheduleApi.util.updateQueryData(name, undefined, hideRevised));
        }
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
      onQueryStarted({ subTopicId }, call) {
        const entry = heldEntry(call.getState(), subTopicId);
        void sayIfRefused(call, entry?.subTopic || entry?.topic);
      },
    }),
  }),
});

/** One revision of a subtopic: the next one is due at another time. */
const passOf = ({
  subTopicId,
  nextRevisionAt,
}: Pick<RevisionEntry, 'subTopicId' | 'nextRevisionAt'>) => `${subTopicId} ${nextRevisionAt}`;

/** What was revised in this run. Late answers and the phone's own copy don't know of it. */
const revised = new Set<string>();

/** The service has refused a revision that had waited. */
export function showRevisionAgain({ subTopicId, wasDueAt }: WaitingRevision): void {
  if (wasDueAt) revised.delete(passOf({ subTopicId, nextRevisionAt: wasDueAt }));
}

/** Listed as it was, what has been revised would be revised again and skip a stage. */
function hideRevised({ data }: Schedule) {
  if (!data) return;
  const waiting = waitingFor<RevisionDone>(COMPLETE_REVISION).map(({ subTopicId }) => subTopicId);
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

export const useGetDueRevisionsQuery = refetchStale(
  refetchOnMount(revisionScheduleApi.useGetDueRevisionsQuery),
  ON_RETURN,
);

export const {
  useGetRevisionScheduleQuery,
  useTouchRevisionMutation,
  useCompleteRevisionMutation,
  useRemoveRevisionMutation,
} = revisionScheduleApi;
