import { guestExamContext, ownExam, type ExamContext } from '../core/examScope';
import { listOf } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import type { ApiError, ApiRequest, Ask } from '../core/requests/types';
import { currentUser } from '../core/session/session';
import { otherExamError } from './otherExam';
import { refetchOnFocus, refetchOnMount } from './refetch';
import type { AuthAnswers, CategoryTree, Feedback, Login, Registration } from './shapes/auth';

type LoginAnswer = AuthAnswers['loginUser'];
/** The user and the token stand at the top, or else under `data`. */
type SignInAnswer = LoginAnswer & { data?: Omit<LoginAnswer, 'success'> };

type SignInResult =
  { data: SignInAnswer; error?: undefined } | { error: ApiError; data?: undefined };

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

/**
 * Signs a user in, and chooses the guest's exam for a new one if the service hasn't: they would have to choose again.
 * `mayExist`: the user may have signed up long ago. Then an exam of their own holds, also one that only /auth/me names.
 */
async function withExam(request: ApiRequest, ask: Ask, mayExist = false): Promise<SignInResult> {
  const result = (await ask(request)) as SignInResult;
  const answer = result.data;
  const user = answer?.user ?? answer?.data?.user;
  const accessToken = answer?.accessToken || answer?.data?.accessToken;
  // After an expired session, its user is still the current one: these requests would carry that user's token.
  const exam = currentUser() ? null : (guestExamContext() as ExamContext | null);
  if (!user || !accessToken || ownExam(user) || !exam?.dataName) return result;
  const headers = { Authorization: `Bearer ${accessToken}` };
  if (mayExist) {
    const { data } = await ask({ url: '/auth/me', headers });
    const known = (data as Partial<AuthAnswers['getCurrentUser']> | undefined)?.user;
    if (!known) return result;
    if (ownExam(known)) return { data: { user: known, accessToken } };
  }
  const { error } = await ask({
    url: '/auth/update-context',
    method: 'PUT',
    headers,
    body: exam,
    ifInDoubt: null,
  });
  return error ? result : { data: { user: { ...user, selectedExam: exam }, accessToken } };
}

export const authApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    registerUser: build.mutation<SignInAnswer, Registration>({
      queryFn: (body, _api, _extra, request) =>
        withExam({ url: '/auth/register', method: 'POST', body }, request as Ask),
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
      queryFn(given, _api, _extra, request) {
        const body = { credential: typeof given === 'string' ? given : given.credential };
        return withExam({ url: '/auth/google', method: 'POST', body }, request as Ask, true);
      },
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
