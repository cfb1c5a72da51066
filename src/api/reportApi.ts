import { baseApi } from '../core/requests/baseApi';
import { withTime, type Answered } from './answeredAt';
import { AFTER_ANSWERS, DAILY, refetchOnMount, refetchStale } from './refetch';
import type { ReportAnswers, ReportAsked } from './shapes/study';

export const reportApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getStudyReport: build.query<ReportAnswers['getStudyReport'] & Answered, ReportAsked>({
      query: ({ period = 'day', date, tzOffset }) => ({
        url: '/report',
        params: { period, date, tzOffset },
      }),
      transformResponse: withTime,
      providesTags: ['DailyProgress', 'StudyReport'],
    }),
  }),
});

export const useGetStudyReportQuery = refetchStale(
  refetchOnMount(reportApi.useGetStudyReportQuery),
  AFTER_ANSWERS,
);
/** Of a period that is over: only a new day can make it another one. */
export const usePastReportQuery = refetchStale(reportApi.useGetStudyReportQuery, DAILY);
