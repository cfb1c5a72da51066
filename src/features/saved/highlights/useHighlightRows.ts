/*
 * Loads study highlights in pages for the chosen filters and leaves out those noted as removed.
 * Order, main topic, topic and colour go into the request; type and subtopic are applied on the
 * phone, and only by askAll, so the paged rows come without them. Both ways fetch through ask and
 * look into the same module-wide set of removed ids.
 */
import { booksApi } from '../../../api/booksApi';
import type { BookAnswers, StudyHighlight } from '../../../api/shapes/books';
import { highlightId } from '../../../components/study/highlights';
import { recordsOf } from '../../../core/fields';
import { ASK_ANEW } from '../../../core/requests/baseApi';
import { setParams } from '../../../core/requests/query';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { userId } from '../../../core/session/authSlice';
import { useDataName, useHeldUser } from '../../../core/session/useHeldUser';
import { MOST_AT_ONCE, type Page, type PageAsked } from '../pagedRows';
import { usePagedRows } from '../usePagedRows';
import { filterHere, type HighlightFilters } from './highlightFilters';

/** An id is never given again, but the answers that the phone keeps for offline use still list it. */
const removed = new Set<string>();
/**
 * The set is no React state, so noting an id draws nothing again by itself.
 */
export const noteRemoved = (id: string) => removed.add(id);

/** The highlights of all materials, as the service filters and orders them. */
export function useHighlightRows(filters: HighlightFilters) {
  const dispatch = useThunkDispatch();
  const user = userId(useHeldUser());
  const dataName = useDataName();
  const { order, mainTopic, topic, color } = filters;
  const asked = { order, ...setParams({ mainTopic, topic, color }) };

  async function ask({ page, limit, anew }: PageAsked): Promise<Page<StudyHighlight>> {
    const request = booksApi.endpoints.getAllHighlights.initiate(
      { ...asked, page, limit },
      anew ? ASK_ANEW : { subscribe: false },
    );
    // A failed request throws here, so it can't pass for an empty page.
    const answer: Partial<BookAnswers['getAllHighlights']> = await dispatch(request).unwrap();
    const rows = recordsOf(answer.data);
    // If the answer has no total, the rows of this page are taken as all there are.
    return { rows, total: answer.pagination?.total ?? rows.length };
  }

  // Type and subtopic are not in the key, as they don't change what is requested.
  const key = JSON.stringify([user, dataName, asked]);
  const paged = usePagedRows(key, { ask, idOf: highlightId, isGone: (id) => removed.has(id) });

  async function askAll() {
    const { rows } = await ask({ page: 1, limit: MOST_AT_ONCE, anew: false });
    return filterHere(rows, filters).filter((row) => !removed.has(highlightId(row)));
  }
  return { paged, askAll };
}
