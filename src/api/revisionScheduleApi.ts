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
import type { AppDispatch } from '../core/requests/useThunkDispatch';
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

function entryIn(schedule: unknown, subTopicId: string): RevisionEntry | undefined {
  const { data } = Object(schedule) as Schedule;
  const entries = [...listOf(data?.due), ...listOf(data?.upcoming), ...listOf(data?.retained)];
  return entries.find((entry) => entry.subTopicId === subTopicId);
}

/** The revisions done since the app's start: late answers and the phone's copy may still list them as due. */
const finished = new Set<string>();

/** Identifies one revision of a subtopic: the next revision nearly always has a different due time. */
const revisionKey = (subTopicId: string, dueAt: string) => `${subTopicId} ${Date.parse(dueAt)}`;

/** Lets a subtopic be listed as due again, after the service has refused its queued revision. */
export function showRevisionAgain({ subTopicId, wasDueAt }: WaitingRevision): void {
  if (wasDueAt) finished.delete(revisionKey(subTopicId, wasDueAt));
}

/** Call with the service's answer: done twice on one day, a subtopic may be due at the same time as before. */
function showIfDueAgain(subTopicId: string, answer: unknown): void {
  const { data } = Object(answer) as Partial<RevisionScheduleAnswers['completeRevision']>;
  // A subtopic that has had all its revisions keeps its last due date, but is never due again.
  if (!data?.nextRevisionAt || data.completedAt) return;
  finished.delete(revisionKey(subTopicId, data.nextRevisionAt));
}

/** Removes the entries that aren't `isLeft` from a schedule's lists of due and upcoming revisions. */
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

/** Removes finished revisions from a stale schedule: if one were done twice, its subtopic would skip a stage. */
function hideRevised(schedule: Schedule): void {
  const waiting = queuedFor<RevisionDone>(COMPLETE_REVISION).map(({ subTopicId }) => subTopicId);
  const isLeft = ({ subTopicId, nextRevisionAt }: RevisionEntry) =>
    !waiting.includes(subTopicId) && !finished.has(revisionKey(subTopicId, nextRevisionAt));
  keepOnly(schedule, isLeft);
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
    const entry = entryIn(list.data, subTopicId);
    if (entry && (entry.completedAt || entry.nextRevisionAt !== wasDueAt)) return list;
  }
  const revision = { ...waiting, wasDueAt: undefined, name: undefined };
  const answer = await ask({ url: COMPLETE_REVISION, method: 'POST', body: revision });
  showIfDueAgain(subTopicId, answer.data);
  return answer;
}

interface Reading {
  queryFulfilled: Promise<{ meta?: ApiMeta }>;
  getCacheEntry: () => { data?: Schedule };
}

/** Schedules the reminders by each list that arrives, whichever screen has asked for it. */
async function remindBy({ queryFulfilled, getCacheEntry }: Reading): Promise<void> {
  const answer = await queryFulfilled.catch(() => undefined);
  // In the cache, the list lacks what was revised since. After a change of user or exam, it isn't there.
  const { data } = getCacheEntry().data ?? {};
  if (!answer || !data) return;
  // What is due today may have its reminder still to come.
  const revisions = [...listOf(data.due), ...listOf(data.upcoming)];
  void syncRevisionNotifications(revisions, answer.meta?.fromOfflineCache);
}

// The user's local day decides what is due today, so every request sends the time zone.
export const revisionScheduleApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getDueRevisions: build.query<Schedule & Answered, void>({
      query: () => ({ url: '/revision-schedule/due', params: { tzOffset: tzOffset() } }),
      transformResponse: withAnsweredAt,
      providesTags: ['RevisionSchedule'],
      onQueryStarted: (_, reading) => remindBy(reading),
    }),
    getRevisionSchedule: build.query<Schedule, void>({
      query: () => ({ url: ALL, params: { tzOffset: tzOffset() } }),
      providesTags: ['RevisionSchedule'],
      onQueryStarted: (_, reading) => remindBy(reading),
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
        const result = await request({ url: COMPLETE_REVISION, method: 'POST', body, waitingBody });
        return result as { data: RevisionScheduleAnswers['completeRevision'] };
      },
      invalidatesTags: ['RevisionSchedule', 'StudyReport'],
      async onQueryStarted({ subTopicId }, { dispatch, getState, queryFulfilled }) {
        const entry = cachedEntry(getState(), subTopicId);
        const answer = await queryFulfilled.catch(() => undefined);
        if (!answer) return;
        if (entry) finished.add(revisionKey(subTopicId, entry.nextRevisionAt));
        void cancelRevisionNotification(subTopicId);
        showIfDueAgain(subTopicId, answer.data);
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

const { getDueRevisions, getRevisionSchedule } = revisionScheduleApi.endpoints;
amendAnswers(getDueRevisions, hideRevised);
amendAnswers(getRevisionSchedule, hideRevised);

function cachedEntry(state: unknown, subTopicId: string): RevisionEntry | undefined {
  const all = getRevisionSchedule.select()(state as never);
  const due = getDueRevisions.select()(state as never);
  return entryIn(all.data, subTopicId) ?? entryIn(due.data, subTopicId);
}

/**
 * Reads the schedule for the reminders if they are on: perhaps no screen has asked for it. It stays subscribed, so that
 * a failed read is retried, and one that was in flight before a change is followed by another.
 */
export function readForReminders(dispatch: AppDispatch): void {
  if (isReminderEnabled()) {
    void dispatch(getDueRevisions.initiate(undefined, { forceRefetch: true }));
  }
}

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
