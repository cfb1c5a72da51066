import { recordsOf } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { nonEmpty } from '../core/requests/query';
import { savedIds } from './savedIds';
import type {
  BookmarkAnswers,
  BookmarkItemType,
  BookmarkNote,
  WantedBookmark,
} from './shapes/bookmarks';
import type { BookmarkOp } from './shapes/quiz';
import { withPlace } from './withPlace';

interface BookmarkFilters {
  userId: string;
  type?: string;
  mainTopic?: string;
  topic?: string;
  subTopic?: string;
}

interface BookmarkedAsked extends BookmarkFilters {
  page?: number | string;
  limit?: number | string;
  itemType?: BookmarkItemType;
  /** The outcome of the user's last answer, as a filter. */
  status?: string;
  sortBy?: string;
  order?: 'asc' | 'desc';
}

interface RandomBookmarkedAsked extends BookmarkFilters {
  limit?: number | string;
  status?: string;
  /** Identifiers joined by commas. */
  excludeIds?: string;
}

const requestSaved = ({
  page = 1,
  limit = 20,
  itemType = 'mcq',
  sortBy = 'createdAt',
  order = 'desc',
  ...asked
}: BookmarkedAsked) => ({
  url: '/bookmarks/questions',
  params: { ...asked, page, limit, itemType, sortBy, order },
});

const withPlaces = <Answer extends BookmarkAnswers['getRandomBookmarkedQuestions']>(
  answer: Answer,
): Answer => ({ ...answer, data: recordsOf(answer.data).map(withPlace) });

export const bookmarkApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    toggleBookmark: build.mutation<BookmarkAnswers['toggleBookmark'], BookmarkOp & WantedBookmark>({
      query: ({ isSaved, ...flip }) => ({
        url: '/bookmarks/toggle',
        method: 'POST',
        body: flip,
        async ifInDoubt(ask) {
          const { userId, itemType, questionId } = flip;
          const { data: ids, error } = await savedIds(ask, { userId, itemType });
          return error ? { error } : { data: ids.has(questionId) === isSaved };
        },
      }),
      invalidatesTags: ['Bookmarks'],
    }),
    getBookmarks: build.query<
      BookmarkAnswers['getBookmarks'],
      BookmarkFilters & { distinct?: 'true' }
    >({
      query: ({ userId, distinct, ...filters }) => ({
        url: '/bookmarks/list',
        params: { userId, distinct, ...nonEmpty(filters) },
      }),
      providesTags: ['Bookmarks'],
    }),
    getBookmarkedQuestions: build.query<BookmarkAnswers['getBookmarkedQuestions'], BookmarkedAsked>(
      {
        query: requestSaved,
        transformResponse: withPlaces,
        providesTags: ['Bookmarks'],
      },
    ),
    updateBookmarkNote: build.mutation<BookmarkAnswers['updateBookmarkNote'], BookmarkNote>({
      query: (note) => ({
        url: '/bookmarks/note',
        method: 'PATCH',
        body: note,
        ifInDoubt: 'again',
        about: `note of ${note.questionId}`,
      }),
    }),
    getRandomBookmarkedQuestions: build.query<
      BookmarkAnswers['getRandomBookmarkedQuestions'],
      RandomBookmarkedAsked
    >({
      query: ({ limit = 50, ...asked }) => ({
        url: '/bookmarks/random',
        params: { ...asked, limit },
      }),
      transformResponse: withPlaces,
      providesTags: ['Bookmarks'],
      keepUnusedDataFor: 0,
    }),
  }),
});

export const {
  useUpdateBookmarkNoteMutation,
  useGetBookmarksQuery,
  useGetBookmarkedQuestionsQuery,
} = bookmarkApi;
