import { booksApi } from '../../../../api/booksApi';
import type { BookAnswers, BookmarkedChapter } from '../../../../api/shapes/books';
import { recordsOf } from '../../../../core/fields';
import { ASK_ANEW } from '../../../../core/requests/baseApi';
import { useThunkDispatch } from '../../../../core/requests/useThunkDispatch';
import { userId } from '../../../../core/session/authSlice';
import { useDataName, useCurrentUser } from '../../../../core/session/useCurrentUser';
import type { Page, PageAsked } from '../listReading';
import { usePagedRows } from '../usePagedRows';

export const chapterId = ({ subTopicId }: BookmarkedChapter): string => subTopicId;

/** Those whose bookmark is being removed: an answer may still list them. */
export const removing = new Set<string>();

/** The chapters that the user has bookmarked in the reader. */
export function useChapterRows() {
  const dispatch = useThunkDispatch();
  const user = userId(useCurrentUser());
  const dataName = useDataName();

  async function ask({ page, limit, anew }: PageAsked): Promise<Page<BookmarkedChapter>> {
    const request = booksApi.endpoints.getStudyBookmarks.initiate(
      { page, limit },
      anew ? ASK_ANEW : { subscribe: false },
    );
    const answer: Partial<BookAnswers['getStudyBookmarks']> = await dispatch(request).unwrap();
    // Whatever else a record has isn't the chapter's: by its id, the reader would look for a highlight.
    const rows = recordsOf(answer.data).map((record) => {
      const { subTopicId, collectionName, mainTopic, topic, subTopic } = record;
      return { subTopicId, collectionName, mainTopic, topic, subTopic };
    });
    return { rows, total: answer.pagination?.total ?? rows.length };
  }

  const isGone = (id: string) => removing.has(id);
  return usePagedRows(JSON.stringify([user, dataName]), { ask, idOf: chapterId, isGone });
}
