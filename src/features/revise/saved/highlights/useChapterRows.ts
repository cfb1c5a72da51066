import { booksApi } from '../../../../api/booksApi';
import type { BookAnswers, BookmarkedChapter } from '../../../../api/shapes/books';
import { recordsOf } from '../../../../core/fields';
import { FORCE_REFETCH } from '../../../../core/requests/baseApi';
import { useThunkDispatch } from '../../../../core/requests/useThunkDispatch';
import { useCurrentUserId, useDataName } from '../../../../core/session/useCurrentUser';
import type { Page, PageRequest } from '../listReading';
import { usePagedRows } from '../usePagedRows';

export const chapterId = ({ subTopicId }: BookmarkedChapter): string => subTopicId;

/** The chapters whose removal is in flight: the service can still list them. */
export const removing = new Set<string>();

/** The chapters that the user has bookmarked in the reader. */
export function useChapterRows() {
  const dispatch = useThunkDispatch();
  const user = useCurrentUserId();
  const dataName = useDataName();

  async function loadPage({ page, limit, isFresh }: PageRequest): Promise<Page<BookmarkedChapter>> {
    const request = booksApi.endpoints.getStudyBookmarks.initiate(
      { page, limit },
      isFresh ? FORCE_REFETCH : { subscribe: false },
    );
    const answer: Partial<BookAnswers['getStudyBookmarks']> = await dispatch(request).unwrap();
    // Other fields are dropped: by the record's identifier, the reader would look for a highlight.
    const rows = recordsOf(answer.data).map((record) => {
      const { subTopicId, collectionName, mainTopic, topic, subTopic } = record;
      return { subTopicId, collectionName, mainTopic, topic, subTopic };
    });
    return { rows, total: answer.pagination?.total };
  }

  const isGone = (id: string) => removing.has(id);
  return usePagedRows(JSON.stringify([user, dataName]), { loadPage, idOf: chapterId, isGone });
}
