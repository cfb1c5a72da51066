/*
 * Reads study reports and decides for each use when a cached one is too old. Answers pass through
 * `withAnsweredAt` with the response's `meta`; the hooks at the end add the refetch rules. Both
 * month hooks read one endpoint, so they share its cached answers and differ only in their rule.
 */
import { baseApi } from '../core/requests/baseApi';
import { withAnsweredAt, type Answered } from './answeredAt';
import { AFTER_ANSWERS, DAILY, refetchOnMount, refetchStale } from './refetch';
import type { ReportAnswers, ReportAsked } from './shapes/study';
import { wholeFigures } from './wholeFigures';

export const reportApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getStudyReport: build.query<ReportAnswers['getStudyReport'] & Answered, ReportAsked>({
      query: ({ period = 'day', date, tzOffset }) => ({
        url: '/report',
        params: { period, date, tzOffset },
      }),
      transformResponse: (answer, meta) =>
        withAnsweredAt<ReportAnswers['getStudyReport']>(wholeFigures(answer), meta),
      providesTags: ['DailyProgress', 'StudyReport'],
    }),
    /** A month's report, for how much was answered on each day: only new answers outdate it. */
    getMonthReport: build.query<
      ReportAnswers['getMonthReport'] & Answered,
      Omit<ReportAsked, 'period'>
    >({
      query: (asked) => ({ url: '/report', params: { period: 'month', ...asked } }),
      transformResponse: withAnsweredAt,
      providesTags: ['DailyProgress'],
    }),
  }),
});

export const useGetStudyReportQuery = refetchStale(
  refetchOnMount(reportApi.useGetStudyReportQuery),
  AFTER_ANSWERS,
);
/**
 * Has no `refetchOnMount`, unlike the study report: a newly opened screen takes the cached month
 * unless answers were saved after it was requested or the day has changed.
 */
export const useGetMonthReportQuery = refetchStale(reportApi.useGetMonthReportQuery, AFTER_ANSWERS);
/** For a month that is over: refetched only on another day. */
export const usePastMonthQuery = refetchStale(reportApi.useGetMonthReportQuery, DAILY);
