import { useEffect } from 'react';
import { useSelector, useStore } from 'react-redux';
import { bookmarkApi } from '../../../api/bookmarkApi';
import { unsavedAnswers } from '../../../api/questionsApi';
import type { BookmarkAnswers, BookmarkItemType } from '../../../api/shapes/bookmarks';
import type { Question } from '../../../api/shapes/questions';
import type { Attempt } from '../../../api/shapes/quiz';
import { isRecord, recordsOf } from '../../../core/fields';
import { FORCE_REFETCH } from '../../../core/requests/baseApi';
import { nonEmpty } from '../../../core/requests/query';
import { useThunkDispatch, type AppThunk } from '../../../core/requests/useThunkDispatch';
import { useCurrentUserId, useDataName } from '../../../core/session/useCurrentUser';
import { isUnsaved, type WithMarks } from '../../../questions/bookmarkMarks';
import { useFlipSaves } from '../../../api/savedAnswers';
import type { Page, PageRequest } from './listReading';
import { isRemoved, useRemoving } from './removing';
import { usePagedRows } from './usePagedRows';

type Answer = BookmarkAnswers['getBookmarkedQuestions'];
export type BookmarkEntry = NonNullable<Answer['data']>[number];

/** The service's filters. Empty texts are not sent. */
interface BookmarkFilters {
  order: 'asc' | 'desc';
  status?: string;
  type?: string;
  mainTopic?: string;
  topic?: string;
  subTopic?: string;
}

/** The identifier by which the service flips a bookmark: the question's, not the bookmark's own. */
export const itemIdOf = ({ question, _id }: BookmarkEntry): string => String(question._id || _id);

/** The entries of an answer whose question or card still exists. */
export const entriesOf = ({ data }: Pick<Answer, 'data'>): BookmarkEntry[] =>
  recordsOf(data).filter(({ question }) => isRecord(question));

function pageOf(answer: Answer, asked: number): Page<BookmarkEntry> {
  const { total, limit, resolvedTotal } = answer;
  const rows = entriesOf(answer);
  if (!total || resolvedTotal === undefined) return { rows, total: total ?? rows.length, limit };
  // Some bookmarked items were deleted. The first page shows roughly how many.
  return { rows, total, limit, share: resolvedTotal / Math.min(total, limit ?? asked) };
}

export interface SavedRequest extends BookmarkFilters {
  userId: string;
  itemType: BookmarkItemType;
}

export type SavedThunk<Answer> = AppThunk<Promise<Answer>, WithMarks>;

/** Loads one page of the saved items. */
export const fetchSaved =
  (
    { userId, itemType, order, ...set }: SavedRequest,
    { page, limit, isFresh }: PageRequest,
  ): SavedThunk<Page<BookmarkEntry>> =>
  async (dispatch) => {
    if (!userId) return { rows: [], total: 0 };
    const request = bookmarkApi.endpoints.getBookmarkedQuestions.initiate(
      { userId, itemType, order, ...nonEmpty(set), page, limit },
      isFresh ? FORCE_REFETCH : { subscribe: false },
    );
    return pageOf(await dispatch(request).unwrap(), limit);
  };

/** Adds the results of answers that the service may not know yet. */
const withAnswers = (entries: BookmarkEntry[], answers: Map<string, Attempt>) =>
  entries.map((entry) => {
    const attempt = answers.get(itemIdOf(entry));
    if (!attempt) return entry;
    const question = entry.question as Question;
    const { isSolved, isCorrect } = attempt;
    const _userStatus = { ...question._userStatus, isSolved, isCorrect };
    return { ...entry, question: { ...question, _userStatus } as typeof entry.question };
  });

/**
 * The saved questions or flash cards. An item that is unsaved anywhere in the app disappears from the list at once,
 * by its mark (`bookmarkMarks`): removing it again would flip its bookmark back. So does one whose removal is in
 * flight; if that fails, it is there again.
 */
export function useBookmarkedRows(itemType: BookmarkItemType, filters: BookmarkFilters) {
  'use memo'; // New `rows` would be filtered again at each key in a search.
  const dispatch = useThunkDispatch<WithMarks>();
  const store = useStore<WithMarks>();
  const dataName = useDataName();
  const { order, ...set } = filters;
  const saved = { userId: useCurrentUserId(), itemType, order, ...nonEmpty(set) };

  const isGone = (id: string) => isUnsaved(store.getState(), id);
  async function loadPage(asked: PageRequest) {
    // Read before the request: answers that are saved meanwhile can still be missing in the list.
    const answers = unsavedAnswers();
    const found = await dispatch(fetchSaved(saved, asked));
    return { ...found, rows: withAnswers(found.rows, answers) };
  }

  const key = JSON.stringify([dataName, saved]);
  const amend = (entries: BookmarkEntry[]) => withAnswers(entries, unsavedAnswers());
  // The list is reloaded once the service has received new bookmarks.
  const arrivals = useFlipSaves();
  const paged = usePagedRows(key, { loadPage, idOf: itemIdOf, isGone, amend }, arrivals);

  const { list, rows } = paged;
  const bookmarkMarks = useSelector((state: WithMarks) => state.bookmarkMarks);
  const removing = useRemoving();
  const unsaved = rows.map(itemIdOf).filter((id) => isUnsaved({ bookmarkMarks }, id));
  useEffect(() => list.drop(new Set(unsaved)), [list, unsaved]);

  const hidden = new Set([...removing, ...unsaved]);
  const shown = rows.filter((row) => !hidden.has(itemIdOf(row)));
  return {
    ...paged,
    rows: shown,
    total: paged.total - (rows.length - shown.length),
    /** See `whole` in `pagedRows`. */
    loadAll: async () =>
      (await list.whole()).filter((entry) => !isRemoved(store.getState(), itemIdOf(entry))),
  };
}
