import { baseApi } from '../core/requests/baseApi';
import { refetchOnMount } from './refetch';
import type { SyllabusPlan, SyllabusPlanAnswers, SyllabusPlanChange } from './shapes/study';

export const syllabusPlanApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getSyllabusPlan: build.query<SyllabusPlanAnswers['getSyllabusPlan'], void>({
      query: () => '/syllabus-plan',
      providesTags: ['SyllabusPlan'],
    }),
    createSyllabusPlan: build.mutation<SyllabusPlanAnswers['createSyllabusPlan'], SyllabusPlan>({
      query: (plan) => ({ url: '/syllabus-plan', method: 'POST', body: plan }),
      invalidatesTags: ['SyllabusPlan'],
    }),
    updateSyllabusPlan: build.mutation<
      SyllabusPlanAnswers['updateSyllabusPlan'],
      SyllabusPlanChange
    >({
      query: (change) => ({ url: '/syllabus-plan', method: 'PATCH', body: change }),
      invalidatesTags: ['SyllabusPlan'],
    }),
    deleteSyllabusPlan: build.mutation<SyllabusPlanAnswers['deleteSyllabusPlan'], void>({
      query: () => ({ url: '/syllabus-plan', method: 'DELETE' }),
      invalidatesTags: ['SyllabusPlan'],
    }),
  }),
});

export const useGetSyllabusPlanQuery = refetchOnMount(syllabusPlanApi.useGetSyllabusPlanQuery);

export const {
  useCreateSyllabusPlanMutation,
  useUpdateSyllabusPlanMutation,
  useDeleteSyllabusPlanMutation,
} = syllabusPlanApi;
