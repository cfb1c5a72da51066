/*
 * Reads and changes the timetable's blocks and the logs that say, per block and day, whether it
 * was done and how its timer stands. Mutations invalidate the tags of what they touch, and the
 * lists are then read again. A toggle doesn't wait for that: it alters the cached log lists whose
 * range contains its day while the request is under way. Toggles and timer actions also pass a
 * check by which the day's log tells whether they have arrived.
 */
import { listOf, recordsOf } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { nonEmpty } from '../core/requests/query';
import { findIn } from './findIn';
import { findNew } from './findNew';
import { showAtOnce } from './optimistic';
import { refetchOnMount } from './refetch';
import type {
  BlockDay,
  BlockMark,
  DaysAsked,
  NewTimeBlock,
  TimeBlock,
  TimeBlockLog,
  TimerAction,
  TimetableAnswers,
} from './shapes/organisers';

/**
 * Given as the result when the day's log shows that a change has arrived.
 */
const DONE = { success: true };
/**
 * The status that a log has once the action has worked; `updateTimer` compares the log with it.
 */
const STATUS_AFTER = { start: 'in_progress', pause: 'paused', end: 'completed' } as const;

/**
 * Fills up a log that is made in the cache, because the block had none on that day.
 */
const NEW_LOG = { status: 'not_started', actualDuration: 0, lastStartTime: null } as const;

/** If a block has several logs of a day, the last counts. */
const logOf = (logs: TimetableAnswers['getLogs'], { blockId, date }: BlockDay) =>
  recordsOf(logs).findLast((log) => log.blockId === blockId && log.date === date);

/** The service may send the timetable as a field of its answer. */
const blocksOf = (answer: TimeBlock[] | { blocks?: TimeBlock[] }) =>
  recordsOf(Array.isArray(answer) ? answer : answer.blocks);

/**
 * Both ends belong to the range, and an absent end leaves it open. Days are compared as strings,
 * which works when the year comes first: from 2026-12-01 to 2026-12-03 includes 2026-12-03 but not
 * 2026-12-04.
 */
const isAsked = (asked: DaysAsked | void, date: string) =>
  !(asked?.from && date < asked.from) && !(asked?.to && date > asked.to);

/** Finds out whether a change of a block's log has arrived, by the log of that day. */
const findLogChange = (blockDay: BlockDay, isWanted: (log: TimeBlockLog | undefined) => boolean) =>
  findIn(
    { url: '/timetable/logs', params: { from: blockDay.date, to: blockDay.date } },
    (logs: TimetableAnswers['getLogs']) => isWanted(logOf(logs, blockDay)) && DONE,
  );

export const timetableApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getBlocks: build.query<TimetableAnswers['getBlocks'], void>({
      query: () => '/timetable',
      transformResponse: blocksOf,
      providesTags: ['TimetableBlocks'],
    }),
    createBlock: build.mutation<TimetableAnswers['createBlock'], NewTimeBlock>({
      // `blocksOf` goes along because the timetable may come as a list or in a field.
      query: (body) => ({
        url: '/timetable',
        method: 'POST',
        body,
        findNew: findNew('/timetable', 'getBlocks', blocksOf, body),
      }),
      invalidatesTags: ['TimetableBlocks'],
    }),
    updateBlock: build.mutation<
      TimetableAnswers['updateBlock'],
      Partial<NewTimeBlock> & { id: string }
    >({
      // The id goes into the address only and is left out of the body.
      query: ({ id, ...body }) => ({ url: path`/timetable/${id}`, method: 'PUT', body }),
      invalidatesTags: ['TimetableBlocks'],
    }),
    deleteBlock: build.mutation<TimetableAnswers['deleteBlock'], string>({
      // Logs refer to blocks by `blockId`, so they are read again together with the blocks.
      query: (id) => ({ url: path`/timetable/${id}`, method: 'DELETE' }),
      invalidatesTags: ['TimetableBlocks', 'TimetableLogs'],
    }),
    getLogs: build.query<TimetableAnswers['getLogs'], DaysAsked | void>({
      query: (asked) => ({ url: '/timetable/logs', params: nonEmpty(asked) }),
      // While there are none, the service may send something else in place of a list.
      transformResponse: (logs: TimeBlockLog[]) => listOf(logs),
      providesTags: ['TimetableLogs'],
    }),
    toggleLog: build.mutation<TimetableAnswers['toggleLog'], BlockMark>({
      // `isCompleted` is split off: the request names only block and day, and the wanted state
      // serves the check and the cache. A day without a log counts as not done, so an untick is
      // confirmed by an absent log, too.
      async queryFn({ isCompleted, ...body }, api, _extra, request) {
        // Not awaited, so that the lists below change while the request is in flight.
        const sent = request({
          url: '/timetable/logs/toggle',
          method: 'POST',
          body,
          ifInDoubt: findLogChange(body, (log) => Boolean(log?.isCompleted) === isCompleted),
        }) as Promise<{ data: TimetableAnswers['toggleLog'] }>;
        const { endpoints, util } = timetableApi;
        // Each range that was asked for has a cache entry of its own, and a day can lie in several
        // of them.
        for (const asked of util.selectCachedArgsForQuery(api.getState() as never, 'getLogs')) {
          if (!isAsked(asked, body.date)) continue;
          // The `api` of a `queryFn` has no `queryFulfilled`, which `showAtOnce` takes from the
          // call; the request's promise stands in for it.
          void showAtOnce({ ...api, queryFulfilled: sent }, endpoints.getLogs, asked, (logs) => {
            // The log found is changed in place, so it must be the entry of the cached list and
            // not a copy.
            const log = logOf(logs, body);
            if (log) log.isCompleted = isCompleted;
            else logs.push({ ...body, ...NEW_LOG, isCompleted });
          });
        }
        return sent;
      },
      invalidatesTags: ['TimetableLogs'],
    }),
    updateTimer: build.mutation<TimetableAnswers['updateTimer'], TimerAction>({
      // Nothing is shown ahead here; the new status comes with the refetch. In doubt, a pause
      // counts as arrived if the day's log is "paused".
      query: (body) => ({
        url: '/timetable/logs/timer',
        method: 'POST',
        body,
        ifInDoubt: findLogChange(body, (log) => log?.status === STATUS_AFTER[body.action]),
      }),
      invalidatesTags: ['TimetableLogs'],
    }),
  }),
});

export const useGetBlocksQuery = refetchOnMount(timetableApi.useGetBlocksQuery);
export const {
  useCreateBlockMutation,
  useUpdateBlockMutation,
  useDeleteBlockMutation,
  useGetLogsQuery,
  useToggleLogMutation,
  useUpdateTimerMutation,
} = timetableApi;
