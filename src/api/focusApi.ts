import { AppState } from 'react-native';
import { recordsOf } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { isRetryableTransportError } from '../core/requests/describeRequest';
import { path } from '../core/requests/path';
import { nonEmpty } from '../core/requests/query';
import { findIn } from './findIn';
import { findNew } from './findNew';
import { forgetTimer, holdWhileStopping } from './knownTimer';
import { showAtOnce } from './optimistic';
import { DAILY, refetchStale } from './refetch';
import type { DaysAsked, FocusAnswers, FocusTime, NewFocusCountdown } from './shapes/organisers';

type FocusDay = Pick<FocusTime, 'date'>;

const DONE = { success: true } as const;
const requestTimeChange = (url: string, body: FocusDay) =>
  ({
    url,
    method: 'POST',
    body,
    ifInDoubt: 'again',
    about: `focus time of ${body.date}`,
  }) as const;

/** Finds out whether a start or stop of the day's timer has arrived. */
const findTimerChange = (shouldRun: boolean, { date }: FocusDay) =>
  findIn('/focus', ({ logs }: FocusAnswers['getFocusLogs']) => {
    const log = recordsOf(logs).findLast((other) => other.date === date);
    return Boolean(log?.activeSince) === shouldRun && DONE;
  });

const requestTimer = (shouldRun: boolean) => (body: FocusDay) =>
  ({
    url: shouldRun ? '/focus/start' : '/focus/stop',
    method: 'POST',
    body,
    ifInDoubt: findTimerChange(shouldRun, body),
  }) as const;

/** When this phone last told the service that a timer runs. */
let heardAt = 0;
/** After a longer silence, the service may end the timer just after the logs were read. Heartbeats come every 25 s. */
const GAP_MS = 40_000;

export const focusApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getFocusLogs: build.query<FocusAnswers['getFocusLogs'], DaysAsked | void>({
      query: (asked) => ({ url: '/focus', params: nonEmpty(asked) }),
      providesTags: ['FocusLogs'],
    }),
    startFocus: build.mutation<FocusAnswers['startFocus'], FocusDay>({
      query: requestTimer(true),
      invalidatesTags: ['FocusLogs'],
      onQueryStarted() {
        heardAt = Date.now();
      },
    }),
    stopFocus: build.mutation<FocusAnswers['stopFocus'], FocusDay>({
      query: requestTimer(false),
      invalidatesTags: ['FocusLogs', 'StudyReport'],
      onQueryStarted: forgetTimer,
    }),
    /** Ends a day whose timer still runs, and goes on under the next one. Each day comes with its time until now. */
    continueFocus: build.mutation<
      FocusAnswers['continueFocus'],
      Record<'ended' | 'next', FocusTime>
    >({
      async queryFn({ ended, next }, _api, _extra, request) {
        // In this order, a failure leaves no time out, and none is added again by another try. The timer starts again at
        // once: if the connection fails after that, it runs on.
        for (const change of [
          requestTimer(false)({ date: ended.date }),
          requestTimer(true)({ date: next.date }),
          requestTimeChange('/focus/set', next),
          requestTimeChange('/focus/set', ended),
        ]) {
          const { error } = await request(change);
          if (error) return { error };
        }
        return { data: DONE };
      },
      invalidatesTags: ['FocusLogs', 'StudyReport'],
      // The day stays known: if the timer can't start again, the user is told that it has ended.
      onQueryStarted: holdWhileStopping,
    }),
    /** Sent every 25 s: the logs are only refetched after a gap. */
    heartbeatFocus: build.mutation<FocusAnswers['heartbeatFocus'], FocusDay>({
      query: (body) => ({ url: '/focus/heartbeat', method: 'POST', body }),
      async onQueryStarted(_day, { dispatch, queryFulfilled }) {
        const sentAt = Date.now();
        // A refusal counts as an answer: perhaps the service has ended the timer.
        const isLost = await queryFulfilled.then(
          () => false,
          ({ error, isUnhandledError }) => isUnhandledError || isRetryableTransportError(error),
        );
        // A browser's hidden tab sends heartbeats, too, but nobody would see there that the timer has ended.
        if (isLost || AppState.currentState === 'background') return;
        if (sentAt - heardAt > GAP_MS) dispatch(focusApi.util.invalidateTags(['FocusLogs']));
        heardAt = sentAt;
      },
    }),
    setFocus: build.mutation<FocusAnswers['setFocus'], FocusTime>({
      query: (time) => requestTimeChange('/focus/set', time),
      invalidatesTags: ['FocusLogs', 'StudyReport'],
    }),
    resetFocus: build.mutation<FocusAnswers['resetFocus'], FocusDay>({
      query: (day) => requestTimeChange('/focus/reset', day),
      invalidatesTags: ['FocusLogs', 'StudyReport'],
      onQueryStarted: forgetTimer,
    }),
    getCountdowns: build.query<FocusAnswers['getCountdowns'], void>({
      query: () => '/focus/countdowns',
      providesTags: ['FocusCountdowns'],
    }),
    createCountdown: build.mutation<FocusAnswers['createCountdown'], NewFocusCountdown>({
      query: (body) => ({
        url: '/focus/countdowns',
        method: 'POST',
        body,
        findNew: findNew(
          '/focus/countdowns',
          'getCountdowns',
          ({ countdowns }: FocusAnswers['getCountdowns']) => countdowns,
          body,
        ),
      }),
      invalidatesTags: ['FocusCountdowns'],
    }),
    updateCountdown: build.mutation<
      FocusAnswers['updateCountdown'],
      NewFocusCountdown & { id: string }
    >({
      query: ({ id, ...body }) => ({ url: path`/focus/countdowns/${id}`, method: 'PUT', body }),
      invalidatesTags: ['FocusCountdowns'],
      // An editor that is opened before the list is refetched shows what was saved.
      async onQueryStarted({ id, ...change }, call) {
        await showAtOnce(call, focusApi.endpoints.getCountdowns, undefined, ({ countdowns }) => {
          Object.assign(recordsOf(countdowns).find(({ _id }) => _id === id) ?? {}, change);
        });
      },
    }),
    deleteCountdown: build.mutation<FocusAnswers['deleteCountdown'], string>({
      query: (id) => ({ url: path`/focus/countdowns/${id}`, method: 'DELETE' }),
      invalidatesTags: ['FocusCountdowns'],
    }),
  }),
});

export const useGetFocusLogsQuery = refetchStale(focusApi.useGetFocusLogsQuery, DAILY);
export const {
  useStartFocusMutation,
  useStopFocusMutation,
  useContinueFocusMutation,
  useHeartbeatFocusMutation,
  useSetFocusMutation,
  useResetFocusMutation,
  useGetCountdownsQuery,
  useCreateCountdownMutation,
  useUpdateCountdownMutation,
  useDeleteCountdownMutation,
} = focusApi;
