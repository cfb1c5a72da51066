import { baseApi } from '../core/requests/baseApi';
import type { AuthUser } from '../core/session/authSlice';

export interface CurrentUserAnswer {
  success: true;
  user?: AuthUser;
  /** Sent when the request had no valid token of its own. */
  accessToken?: string;
}

export interface CategorySubTopic {
  subTopicTitle: string;
  subTopicId?: string;
  questionCount?: number;
  pyqCount?: number;
  pyqYears?: number[];
}

/** A chapter of a subject, or a paper of an exam. Without subtopics it is itself the unit of study. */
export interface CategoryTopic {
  topicTitle: string;
  subTopics?: CategorySubTopic[];
  questionCount?: number;
}

export interface CategoryMain {
  mainTopic: string;
  topics?: CategoryTopic[];
  questionCount?: number;
}

/** The syllabus of one content set. */
export interface CategoryTree {
  dataName?: string;
  categories: { subject: CategoryMain[]; exam: CategoryMain[] };
}

export const authApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getCurrentUser: build.query<CurrentUserAnswer, void>({
      query: () => '/auth/me',
      providesTags: ['User'],
    }),
    /** The argument is the session's data name: it keys the entry and is not sent. */
    getCategories: build.query<CategoryTree, string>({
      async queryFn(dataName, _api, _extra, request) {
        const { data, error, meta } = await request('/auth/categories');
        if (error) return { error, meta };
        const answered = (data as CategoryTree | null)?.dataName;
        if (!dataName || !answered || answered === dataName) {
          return { data: data as CategoryTree, meta };
        }
        const message = `Categories came back for "${answered}" but this session studies "${dataName}"`;
        return { error: { status: 'CUSTOM_ERROR', error: message, data: { message } }, meta };
      },
      providesTags: (_answer, _error, dataName) => [
        { type: 'Categories', id: dataName || 'default' },
        'Categories',
      ],
      keepUnusedDataFor: 600,
    }),
  }),
});

export const { useGetCurrentUserQuery } = authApi;
