import type { ThunkDispatch, UnknownAction } from '@reduxjs/toolkit';
import { WRITES } from '../core/offline/writeRules';
import { tzOffset } from '../core/dates';
import { listOf } from '../core/fields';
import {
  cancelRevisionNotification,
  isReminderEnabled,
  syncRevisionNotifications,
} from '../core/notifications/reminders';
import { queuedFor } from '../core/offline/queueStore';
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import type { ApiMeta, ApiResult, Ask } from '../core/requests/types';
import { withAnsweredAt, type Answered } from './answeredAt';
import { amendAnswers } from './optimistic';
import { ON_RETURN, refetchOnMount, refetchStale } from './refetch';
import type {
  RevisionDone,
  RevisionEntry,
  RevisionScheduleAnswers,
  RevisionTouch,
} from './shapes/study';

const ALL = '/revision-schedule/all';
export const COMPLETE_REVISION = WRITES.revision.path;

type Schedule = RevisionScheduleAnswers['getRevisionSchedule'];

/** A queued revision, with the time at which it was due; undefined if no list was cached. */
type WaitingRevision = RevisionDone & { wasDueAt?: string; name?: string };

const entriesIn = ({ data }: Schedule) => [
  ...listOf(data?.due),
  ...listOf(data?.upcoming),
  ...listOf(data?.retained),
];

/** A subtopic's entry in the cached lists. */
function cachedEntry(state: unknown, subTopicId: string): RevisionEntry | undefined {
  const { getRevisionSchedule, getDueRevisions } = revisionScheduleApi.endpoints;
  return [getRevisionSchedule, getDueRevisions]
    .flatMap((list) => entriesIn(list.select()(state as never).data ?? {}))
    .find((listed) => listed.subTopicId === subTopicId);
}

/**
 * Sends a queued revision, unless it `wasSent` and the service has recorded it although no answer came: recorded twice,
 * the subtopic would skip a stage.
 */
export async function sendWaitingRevision(
  waiting: WaitingRevision,
  ask: Ask,
  wasSent: boolean,
): Promise<ApiResult> {
  const { subTopicId, wasDueAt } = waiting;
  // Reading the chapter to its end may change its date, too.
  if (wasSent && wasDueAt) {
    const list = await ask({ url: ALL, params: { tzOffset: tzOffset() } });
    const entry = entriesIn((list.data ?? {}) as Schedule).find(
      (listed) => listed.subTopicId === subTopicId,
    );
    if (entry && (entry.completedAt || entry.nextRevisionAt !== wasDueAt)) return list;
  }
  const revision = { ...waiting, wasDueAt: undefined, name: undefined };
  const answer = await ask({ url: COMPLETE_REVISION, method: 'POST', body: revision });
  showNext(subTopicId, answer.data);
  return answer;
}

interface Reading {
  queryFulfilled: Promise<{ meta?: ApiMeta }>;
  getState: () => unknown;
}

/** Schedules the reminders by each list that arrives, whichever screen has asked for it. */
async function remindBy(
  name: 'getDueRevisions' | 'getRevisionSchedule',
  { queryFulfilled, getState }: Reading,
): Promise<void> {
  const answer = await queryFulfilled.catch(() => undefined);
  // In the cache, the list lacks what was revised since. After a change of user or exam, it isn't there.
  const { data } = revisionScheduleApi.endpoints[name].select()(getState() as never).data ?? {};
  if (!answer || !data) return;
  // What is due today may have its reminder still to come.
  const revisions = [...listOf(data.due), ...listOf(data.upcoming)];
  void syncRevisionNotifications(revisions, answer.meta?.fromOfflineCache);
}

/**
 * Reads the schedule for the reminders if they are on: perhaps no screen has asked for it. It stays subscribed, so that
 * a failed read is retried, and one that was in flight before a change is followed by another.
 */
export function readForReminders(dispatch: ThunkDispatch<unknown, unknown, UnknownAction>): void {
  if (isReminderEnabled()) {
    void dispatch(getDueRevisions.initiate(undefined, { forceRefetch: true }));
  }
}

// The user's local day decides what is due today, so every request sends the time zone.
export const revisionScheduleApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getDueRevisions: build.query<Schedule & Answered, void>({
      query: () => ({ url: '/revision-schedule/due', params: { tzOffset: tzOffset() } }),
      transformResponse: withAnsweredAt,
      providesTags: ['RevisionSchedule'],
      onQueryStarted: (_, reading) => remindBy('getDueRevisions', reading),
    }),
    getRevisionSchedule: build.query<Schedule, void>({
      query: () => ({ url: ALL, params: { tzOffset: tzOffset() } }),
      providesTags: ['RevisionSchedule'],
      onQueryStarted: (_, reading) => remindBy('getRevisionSchedule', reading),
    }),
    touchRevision: build.mutation<RevisionScheduleAnswers['touchRevision'], RevisionTouch>({
      query: (studied) => ({
        url: WRITES.studied.path,
        method: 'POST',
        body: { ...studied, tzOffset: tzOffset() },
      }),
      invalidatesTags: ['RevisionSchedule'],
      async onQueryStarted(_, { dispatch, queryFulfilled }) {
        if (await queryFulfilled.catch(() => undefined)) readForReminders(dispatch);
      },
    }),
    completeRevision: build.mutation<RevisionScheduleAnswers['completeRevision'], RevisionDone>({
      async queryFn({ subTopicId, quality }, { getState }, _extra, request) {
        const body = { subTopicId, quality, tzOffset: tzOffset() };
        const entry = cachedEntry(getState(), subTopicId);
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
        const entry = cachedEntry(getState(), subTopicId);
        const answer = await queryFulfilled.catch(() => undefined);
        if (!answer) return;
        if (entry) finished.add(revisionKey(entry));
        void cancelRevisionNotification(subTopicId);
        showNext(subTopicId, answer.data);
        // The refetch may take long, or fail.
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
      async onQueryStarted({ subTopicId }, { dispatch, queryFulfilled }) {
        if (!(await queryFulfilled.catch(() => undefined))) return;
        void cancelRevisionNotification(subTopicId);
        // The refetch may fail, and the old list stays.
        const isLeft = (entry: RevisionEntry) => entry.subTopicId !== subTopicId;
        const { updateQueryData } = revisionScheduleApi.util;
        dispatch(
          updateQueryData('getRevisionSchedule', undefined, (list) => {
            keepOnly(list, isLeft);
            if (list.data) list.data.retained = listOf(list.data.retained).filter(isLeft);
          }),
        );
      },
    }),
  }),
});

/** Identifies one revision: the subtopic's next one nearly always has another due time. */
const revisionKey = ({
  subTopicId,
  nextRevisionAt,
}: Pick<RevisionEntry, 'subTopicId' | 'nextRevisionAt'>) =>
  `${subTopicId} ${Date.parse(nextRevisionAt)}`;

/** The revisions done since the app's start: late answers and the phone's copy may still list them as due. */
const finished = new Set<string>();

/** Call when the service has refused a queued revision. */
export function showRevisionAgain({
  subTopicId,
  wasDueAt,
}: Pick<WaitingRevision, 'subTopicId' | 'wasDueAt'>): void {
  if (wasDueAt) finished.delete(revisionKey({ subTopicId, nextRevisionAt: wasDueAt }));
}

/** Done twice on one day, a subtopic may be due at the same time as before. `answer`: the service's, to the revision. */
function showNext(subTopicId: string, answer: unknown): void {
  const { data } = Object(answer) as Partial<RevisionScheduleAnswers['completeRevision']>;
  // After its last revision, a subtopic keeps its old date, but is never due again.
  if (data?.completedAt) return;
  showRevisionAgain({ subTopicId, wasDueAt: data?.nextRevisionAt });
}

/** Removes all other entries from what is due or upcoming. */
function keepOnly({ data }: Schedule, isLeft: (entry: RevisionEntry) => boolean): void {
  if (!data) return;
  const { stats } = data;
  const [due, upcoming] = [listOf(data.due), listOf(data.upcoming)];
  const dueLeft = due.filter(isLeft);
  const hidden = due.length - dueLeft.length;
  if (hidden) data.due = dueLeft;
  if (stats?.dueCount) stats.dueCount = Math.max(0, stats.dueCount - hidden);
  if (!upcoming.every(isLeft)) data.upcoming = upcoming.filter(isLeft);
}

/** Hides finished revisions from an old list: done again, the subtopic would skip a stage. */
function hideRevised(schedule: Schedule): void {
  const waiting = queuedFor<RevisionDone>(COMPLETE_REVISION).map(({ subTopicId }) => subTopicId);
  keepOnly(
    schedule,
    (entry) => !waiting.includes(entry.subTopicId) && !finished.has(revisionKey(entry)),
  );
}

const { getDueRevisions, getRevisionSchedule } = revisionScheduleApi.endpoints;
amendAnswers(getDueRevisions, hideRevised);
amendAnswers(getRevisionSchedule, hideRevised);

export const useGetDueRevisionsQuery = refetchStale(
  refetchOnMount(revisionScheduleApi.useGetDueRevisionsQuery),
  ON_RETURN,
);

export const useGetRevisionScheduleQuery = refetchStale(
  revisionScheduleApi.useGetRevisionScheduleQuery,
  ON_RETURN,
);

export const { useTouchRevisionMutation, useCompleteRevisionMutation, useRemoveRevisionMutation } =
  revisionScheduleApi;
