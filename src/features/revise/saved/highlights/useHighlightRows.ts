import { booksApi } from '../../../../api/booksApi';
import type { BookAnswers, StudyHighlight } from '../../../../api/shapes/books';
import { highlightId } from '../../../../components/study/highlights';
import { recordsOf } from '../../../../core/fields';
import { FORCE_REFETCH } from '../../../../core/requests/baseApi';
import { useThunkDispatch } from '../../../../core/requests/useThunkDispatch';
import { useCurrentUserId, useDataName } from '../../../../core/session/useCurrentUser';
import type { Page, PageRequest } from '../listReading';
import { usePagedRows } from '../usePagedRows';
import type { HighlightFilters } from './highlightFilters';

/** Deleted highlights. Answers that the phone keeps for offline use still list them; identifiers are never reused. */
const removed = new Set<string>();
export const markRemoved = (id: string) => removed.add(id);

/** The highlights of all materials. They are filtered on the phone, so that the filters know all options. */
export function useHighlightRows(order: HighlightFilters['order']) {
  const dispatch = useThunkDispatch();
  const user = useCurrentUserId();
  const dataName = useDataName();

  async function loadPage({ page, limit, isFresh }: PageRequest): Promise<Page<StudyHighlight>> {
    const request = booksApi.endpoints.getAllHighlights.initiate(
      { order, page, limit },
      isFresh ? FORCE_REFETCH : { subscribe: false },
    );
    const answer: Partial<BookAnswers['getAllHighlights']> = await dispatch(request).unwrap();
    const rows = recordsOf(answer.data);
    return { rows, total: answer.pagination?.total ?? rows.length };
  }

  const key = JSON.stringify([user, dataName, order]);
  const source = { loadPage, idOf: highlightId, isGone: (id: string) => removed.has(id) };
  return usePagedRows(key, source);
}
