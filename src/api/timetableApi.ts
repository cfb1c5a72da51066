import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { setParams } from '../core/requests/query';
import { refetchOnMount } from './refetch';
import type {
  BlockDay,
  DaysAsked,
  NewTimeBlock,
  TimerAction,
  TimetableAnswers,
} from './shapes/organisers';

export const timetableApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getBlocks: build.query<TimetableAnswers['getBlocks'], void>({
      query: () => '/timetable',
      providesTags: ['TimetableBlocks'],
    }),
    createBlock: build.mutation<TimetableAnswers['createBlock'], NewTimeBlock>({
      query: (body) => ({ url: '/timetable', method: 'POST', body }),
      invalidatesTags: ['TimetableBlocks'],
    }),
    updateBlock: build.mutation<
      TimetableAnswers['updateBlock'],
      Partial<NewTimeBlock> & { id: string }
    >({
      query: ({ id, ...body }) => ({ url: path`/timetable/${id}`, method: 'PUT', body }),
      invalidatesTags: ['TimetableBlocks'],
    }),
    deleteBlock: build.mutation<TimetableAnswers['deleteBlock'], string>({
      query: (id) => ({ url: path`/timetable/${id}`, method: 'DELETE' }),
      invalidatesTags: ['TimetableBlocks', 'TimetableLogs'],
    }),
    getLogs: build.query<TimetableAnswers['getLogs'], DaysAsked | void>({
      query: (asked) => ({ url: '/timetable/logs', params: setParams(asked) }),
      providesTags: ['TimetableLogs'],
    }),
    toggleLog: build.mutation<TimetableAnswers['toggleLog'], BlockDay>({
      query: (body) => ({ url: '/timetable/logs/toggle', method: 'POST', body }),
      invalidatesTags: ['TimetableLogs'],
    }),
    updateTimer: build.mutation<TimetableAnswers['updateTimer'], TimerAction>({
      query: (body) => ({ url: '/timetable/logs/timer', method: 'POST', body }),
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
