import { guestExamContext, ownExam, type ExamContext } from '../core/examScope';
import { listOf } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { otherExamError } from './otherExam';
import { refetchOnFocus, refetchOnMount } from './refetch';
import type { AuthAnswers, CategoryTree, Feedback, Login, Registration } from './shapes/auth';

type LoginAnswer = AuthAnswers['loginUser'];
/** The user and the token stand at the top, or else under `data`. */
type SignInAnswer = LoginAnswer & { data?: Omit<LoginAnswer, 'success'> };

type Scopes = Partial<CategoryTree['categories']>;
type SyllabusAnswer = Scopes & { dataName?: string; categories?: Scopes };

/** The two scopes stand under `categories`, or else at the top; either may be missing. */
function syllabusOf(answer: SyllabusAnswer | null): CategoryTree {
  const { subject, exam } = answer?.categories ?? answer ?? {};
  return {
    dataName: answer?.dataName,
    categories: { subject: listOf(subject), exam: listOf(exam) },
  };
}

export const authApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    registerUser: build.mutation<SignInAnswer, Registration>({
      async queryFn(registration, _api, _extra, request) {
        const result = await request({ url: '/auth/register', method: 'POST', body: registration });
        const answer = result.data as SignInAnswer | undefined;
        const user = answer?.user ?? answer?.data?.user;
        const accessToken = answer?.accessToken || answer?.data?.accessToken;
        const exam = guestExamContext() as ExamContext | null;
        if (!user || !accessToken || ownExam(user) || !exam?.dataName) return result as never;
        // The service hasn't read what was chosen as a guest: the new user would have to choose again.
        const { error } = await request({
          url: '/auth/update-context',
          method: 'PUT',
          headers: { Authorization: `Bearer ${accessToken}` },
          body: exam,
          ifInDoubt: null,
        });
        if (error) return result as never;
        return { data: { user: { ...user, selectedExam: exam }, accessToken } };
      },
      invalidatesTags: ['User'],
    }),
    loginUser: build.mutation<SignInAnswer, Login>({
      query: (body) => ({ url: '/auth/login', method: 'POST', body }),
      invalidatesTags: ['User'],
    }),
    getCurrentUser: build.query<AuthAnswers['getCurrentUser'], void>({
      query: () => '/auth/me',
      providesTags: ['User'],
    }),
    logoutUser: build.mutation<AuthAnswers['logoutUser'], void>({
      query: () => ({ url: '/auth/logout', method: 'POST' }),
      invalidatesTags: ['User'],
    }),
    refreshAccessToken: build.mutation<AuthAnswers['refreshAccessToken'], void>({
      query: () => ({ url: '/auth/refresh', method: 'POST' }),
      invalidatesTags: ['User'],
    }),
    /** The argument is the ID token from the sign-in with Google. */
    googleAuth: build.mutation<SignInAnswer, string | { credential: string }>({
      query: (given) => ({
        url: '/auth/google',
        method: 'POST',
        body: { credential: typeof given === 'string' ? given : given.credential },
      }),
      invalidatesTags: ['User'],
    }),
    /** The argument is the session's data name: it keys the entry and is not sent. */
    getCategories: build.query<CategoryTree, string>({
      async queryFn(dataName, api, _extra, request) {
        const { data, error, meta } = await request('/auth/categories');
        if (error) return { error, meta };
        const tree = syllabusOf(data as SyllabusAnswer | null);
        const failure = await otherExamError(api, 'Categories', tree.dataName, dataName);
        return failure ? { error: failure, meta } : { data: tree, meta };
      },
      providesTags: (_answer, _error, dataName) => [
        { type: 'Categories', id: dataName || 'default' },
        'Categories',
      ],
      keepUnusedDataFor: 600,
    }),
    submitFeedback: build.mutation<AuthAnswers['submitFeedback'], Feedback>({
      query: (body) => ({ url: '/feedback', method: 'POST', body }),
    }),
    deleteAccount: build.mutation<AuthAnswers['deleteAccount'], void>({
      query: () => ({
        url: '/auth/account',
        method: 'DELETE',
        body: { confirm: 'DELETE' },
        // Not resent: the service no longer knows a deleted user. The caller finds out what happened.
        ifInDoubt: null,
      }),
      invalidatesTags: ['User'],
    }),
    forgotPassword: build.mutation<AuthAnswers['forgotPassword'], { email: string }>({
      query: (body) => ({ url: '/auth/forgotpassword', method: 'POST', body }),
    }),
    resetPassword: build.mutation<
      AuthAnswers['resetPassword'],
      { resetToken: string; password: string }
    >({
      query: ({ resetToken, password }) => ({
        url: path`/auth/passwordreset/${resetToken}`,
        method: 'PUT',
        body: { password },
        // Not resent: the link works only once.
        ifInDoubt: null,
      }),
    }),
  }),
});

export const useGetCategoriesQuery = refetchOnFocus(
  refetchOnMount(authApi.useGetCategoriesQuery, 300),
);

export const {
  useRegisterUserMutation,
  useLoginUserMutation,
  useGetCurrentUserQuery,
  useGoogleAuthMutation,
  useSubmitFeedbackMutation,
  useForgotPasswordMutation,
  useResetPasswordMutation,
} = authApi;
