import { recordsOf } from '../core/fields';
import { baseApi } from '../core/requests/baseApi';
import { path } from '../core/requests/path';
import { findIn, hasSentValues } from './findIn';
import { findNew } from './findNew';
import { showAtOnce, type Call } from './optimistic';
import { sayIfRefused } from './sayIfRefused';
import type { WantedBookmark } from './shapes/bookmarks';
import type {
  BookAnswers,
  HighlightChange,
  NewHighlight,
  NewMaterialQuery,
  StudyBookmark,
  StudyHighlight,
  StudyMaterialAsked,
} from './shapes/books';

interface OfSubTopic {
  subTopicId: string;
}

interface HighlightsAsked {
  color?: string;
  mainTopic?: string;
  topic?: string;
  page?: number | string;
  limit?: number | string;
  order?: 'asc' | 'desc';
}

type BookmarksAsked = Pick<HighlightsAsked, 'mainTopic' | 'topic' | 'page' | 'limit'>;

const requestQueries = ({ subTopicId }: OfSubTopic) => ({
  url: '/books/study-material/my-queries',
  params: { subTopicId },
});
const requestHighlights = ({ subTopicId }: OfSubTopic) => ({
  url: '/books/highlights',
  params: { subTopicId },
});
const requestBookmark = ({ subTopicId }: OfSubTopic) => ({
  url: '/books/bookmarks/status',
  params: { subTopicId },
});

interface BookmarkFlag {
  isBookmarked?: boolean;
}

/** The flag stands under `data` or at the top. */
export const isBookmarkedIn = (answer?: BookmarkFlag & { data?: BookmarkFlag }): boolean =>
  Boolean(answer?.data?.isBookmarked ?? answer?.isBookmarked);

export const booksApi = baseApi.injectEndpoints({
  endpoints: (build) => ({
    getStudyMaterial: build.query<BookAnswers['getStudyMaterial'], StudyMaterialAsked>({
      query: ({ collectionName, subTopicId, dataName, mainTopic, topic, subTopic }) => ({
        url: '/books/study-material',
        params: {
          collectionName: collectionName || '',
          subTopicId,
          dataName: dataName || undefined,
          mainTopic: mainTopic || undefined,
          topic: topic ?? undefined,
          subTopic: subTopic ?? undefined,
        },
      }),
      keepUnusedDataFor: 300,
      extraOptions: { needsData: false },
    }),
    createStudyMaterialQuery: build.mutation<
      BookAnswers['createStudyMaterialQuery'],
      NewMaterialQuery
    >({
      query: (body) => ({
        url: '/books/study-material/query',
        method: 'POST',
        body,
        findNew: findNew(
          requestQueries(body),
          'getMyStudyMaterialQueries',
          ({ data }: BookAnswers['getMyStudyMaterialQueries']) => data,
          { query: body.query },
        ),
      }),
      invalidatesTags: ['MyStudyMaterialQueries'],
    }),
    getMyStudyMaterialQueries: build.query<BookAnswers['getMyStudyMaterialQueries'], OfSubTopic>({
      query: requestQueries,
      providesTags: ['MyStudyMaterialQueries'],
    }),
    createHighlight: build.mutation<BookAnswers['createHighlight'], NewHighlight>({
      query: (body) => ({
        url: '/books/highlights',
        method: 'POST',
        body,
        // A highlight with the same values will do: nobody needs a duplicate.
        findNew: () =>
          findIn(requestHighlights(body), ({ data }: BookAnswers['getHighlights']) => {
            const { text, startOffset, endOffset, color, note } = body;
            const mark = { text, startOffset, endOffset, color, note };
            const made = recordsOf(data).find((one) => hasSentValues(one, mark));
            return made && { data: made };
          }),
      }),
      invalidatesTags: ['StudyHighlights'],
      async onQueryStarted({ subTopicId }, call) {
        const { getHighlights } = booksApi.endpoints;
        await showAtOnce(call, getHighlights, { subTopicId }, ({ data }, answer) => {
          const created = answer?.data;
          // The service may answer with another record, such as that of the material.
          const isHighlight = created?._id && created.text;
          if (isHighlight && !data?.some(({ _id }) => _id === created._id)) data?.push(created);
        });
      },
    }),
    getHighlights: build.query<BookAnswers['getHighlights'], OfSubTopic>({
      query: requestHighlights,
      providesTags: ['StudyHighlights'],
      // The phone's own copy can be older than what is shown.
      merge: (shown, answer, { baseQueryMeta }) =>
        baseQueryMeta?.fromOfflineCache ? shown : answer,
    }),
    getAllHighlights: build.query<BookAnswers['getAllHighlights'], HighlightsAsked | void>({
      query: (asked) => ({
        url: '/books/highlights/all',
        params: {
          color: asked?.color || undefined,
          mainTopic: asked?.mainTopic || undefined,
          topic: asked?.topic || undefined,
          page: asked?.page ?? 1,
          limit: asked?.limit ?? 50,
          order: asked?.order ?? 'desc',
        },
      }),
      providesTags: ['StudyHighlights'],
    }),
    updateHighlight: build.mutation<
      BookAnswers['updateHighlight'],
      HighlightChange & { highlightId: string }
    >({
      query: ({ highlightId, ...body }) => ({
        url: path`/books/highlights/${highlightId}`,
        method: 'PUT',
        body,
        supersedes: true,
      }),
      invalidatesTags: ['StudyHighlights'],
      onQueryStarted: ({ highlightId, ...change }, call) =>
        changeHighlights(call, (highlights) => {
          const highlight = highlights.find(({ _id }) => _id === highlightId);
          if (highlight) Object.assign(highlight, change);
        }),
    }),
    deleteHighlight: build.mutation<BookAnswers['deleteHighlight'], string>({
      query: (id) => ({
        url: path`/books/highlights/${id}`,
        method: 'DELETE',
        supersedes: true,
      }),
      invalidatesTags: ['StudyHighlights'],
      onQueryStarted: (id, call) =>
        changeHighlights(call, (highlights) => {
          const at = highlights.findIndex(({ _id }) => _id === id);
          if (at >= 0) highlights.splice(at, 1);
        }),
    }),
    deleteAllHighlights: build.mutation<BookAnswers['deleteAllHighlights'], object>({
      query: (body) => ({ url: '/books/highlights', method: 'DELETE', body }),
      invalidatesTags: ['StudyHighlights'],
    }),
    toggleStudyBookmark: build.mutation<
      BookAnswers['toggleStudyBookmark'],
      StudyBookmark & WantedBookmark
    >({
      query: ({ isSaved, ...body }) => ({
        url: '/books/bookmarks/toggle',
        method: 'POST',
        body,
        ifInDoubt: findIn(
          requestBookmark(body),
          (status: BookAnswers['getStudyBookmarkStatus']) => isBookmarkedIn(status) === isSaved,
        ),
      }),
      invalidatesTags: ['StudyBookmarks'],
      onQueryStarted: ({ subTopic, topic }, call) => sayIfRefused(call, subTopic || topic),
    }),
    getStudyBookmarks: build.query<BookAnswers['getStudyBookmarks'], BookmarksAsked | void>({
      query: (asked) => ({
        url: '/books/bookmarks',
        params: {
          mainTopic: asked?.mainTopic || undefined,
          topic: asked?.topic || undefined,
          page: asked?.page ?? 1,
          limit: asked?.limit ?? 50,
        },
      }),
      providesTags: ['StudyBookmarks'],
    }),
    getStudyBookmarkStatus: build.query<BookAnswers['getStudyBookmarkStatus'], OfSubTopic>({
      query: requestBookmark,
      providesTags: ['StudyBookmarks'],
    }),
  }),
});

/** Changes the highlights at once in every cached list: each subtopic has its own. */
async function changeHighlights(call: Call, change: (highlights: StudyHighlight[]) => void) {
  const { endpoints, util } = booksApi;
  const asked = util.selectCachedArgsForQuery(call.getState() as never, 'getHighlights');
  await Promise.all(
    asked.map((arg) =>
      showAtOnce(call, endpoints.getHighlights, arg, ({ data = [] }) => change(data)),
    ),
  );
}

export const {
  useGetStudyMaterialQuery,
  useCreateStudyMaterialQueryMutation,
  useGetMyStudyMaterialQueriesQuery,
  useCreateHighlightMutation,
  useGetHighlightsQuery,
  useGetAllHighlightsQuery,
  useUpdateHighlightMutation,
  useDeleteHighlightMutation,
  useToggleStudyBookmarkMutation,
  useGetStudyBookmarkStatusQuery,
} = booksApi;
