import type { ThunkAction, UnknownAction } from '@reduxjs/toolkit';
import { useEffect } from 'react';
import { useSelector, useStore } from 'react-redux';
import { bookmarkApi } from '../../../api/bookmarkApi';
import { unsavedAnswers } from '../../../api/questionsApi';
import type { BookmarkAnswers, BookmarkItemType } from '../../../api/shapes/bookmarks';
import type { Question } from '../../../api/shapes/questions';
import type { Attempt } from '../../../api/shapes/quiz';
import { isRecord, recordsOf } from '../../../core/fields';
import { ASK_ANEW } from '../../../core/requests/baseApi';
import { setParams } from '../../../core/requests/query';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { userId } from '../../../core/session/authSlice';
import { useDataName, useCurrentUser } from '../../../core/session/useCurrentUser';
import { isUnsaved, type WithMarks } from '../../../questions/bookmarkMarks';
import { useSavedFlips } from '../../../api/savedAnswers';
import type { Page, PageAsked } from './listReading';
import { usePagedRows } from './usePagedRows';

type Answer = BookmarkAnswers['getBookmarkedQuestions'];
export type BookmarkEntry = NonNullable<Answer['data']>[number];

/** What the service filters by; empty texts are not sent. */
export interface BookmarkFilters {
  order: 'asc' | 'desc';
  status?: string;
  type?: string;
  mainTopic?: string;
  topic?: string;
  subTopic?: string;
}

/** The bookmark flips the item: whatever lists or removes an entry names it so. */
export const itemIdOf = ({ question, _id }: BookmarkEntry): string => String(question._id || _id);

/** The entries of an answer whose items are still there. */
export const entriesOf = ({ data }: Pick<Answer, 'data'>): BookmarkEntry[] =>
  recordsOf(data).filter(({ question }) => isRecord(question));

function pageOf(answer: Answer, asked: number): Page<BookmarkEntry> {
  const { total, limit, resolvedTotal } = answer;
  const rows = entriesOf(answer);
  if (!total || resolvedTotal === undefined) return { rows, total: total ?? rows.length, limit };
  // Of some bookmarks the item is gone: the first page tells how many, about.
  return { rows, total, limit, share: resolvedTotal / Math.min(total, limit ?? asked) };
}

export interface SavedAsked extends BookmarkFilters {
  userId: string;
  itemType: BookmarkItemType;
}

export type SavedThunk<Answer> = ThunkAction<Promise<Answer>, WithMarks, unknown, UnknownAction>;

/** A part of the saved items, as the service lists them. */
export const askForSaved =
  (
    { userId, itemType, order, ...set }: SavedAsked,
    { page, limit, anew }: PageAsked,
  ): SavedThunk<Page<BookmarkEntry>> =>
  async (dispatch) => {
    if (!userId) return { rows: [], total: 0 };
    const request = bookmarkApi.endpoints.getBookmarkedQuestions.initiate(
      { userId, itemType, order, ...setParams(set), page, limit },
      anew ? ASK_ANEW : { subscribe: false },
    );
    return pageOf(await dispatch(request).unwrap(), limit);
  };

/** The entries as they stand since their questions were answered. */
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
 * The saved questions or flash cards. The service only flips bookmarks, so whatever was unsaved
 * anywhere in the app leaves the list at once: whoever removes one dispatches `markBookmark`.
 */
export function useBookmarkedRows(itemType: BookmarkItemType, filters: BookmarkFilters) {
  const dispatch = useThunkDispatch<WithMarks>();
  const store = useStore<WithMarks>();
  const dataName = useDataName();
  const { order, ...set } = filters;
  const saved = { userId: userId(useCurrentUser()), itemType, order, ...setParams(set) };

  const isGone = (id: string) => isUnsaved(store.getState(), id);
  async function ask(asked: PageAsked) {
    // As of now: when the list comes, they may be saved, and yet be missing in it.
    const answers = unsavedAnswers();
    const found = await dispatch(askForSaved(saved, asked));
    return { ...found, rows: withAnswers(found.rows, answers) };
  }

  const key = JSON.stringify([dataName, saved]);
  const amend = (entries: BookmarkEntry[]) => withAnswers(entries, unsavedAnswers());
  // What was saved a moment ago is missing in the list until the service has learnt of it.
  const arrivals = useSavedFlips();
  const paged = usePagedRows(key, { ask, idOf: itemIdOf, isGone, amend }, arrivals);

  const { list, rows } = paged;
  const bookmarkMarks = useSelector((state: WithMarks) => state.bookmarkMarks);
  useEffect(() => {
    const gone = rows.map(itemIdOf).filter((id) => isUnsaved({ bookmarkMarks }, id));
    list.drop(new Set(gone));
  }, [list, rows, bookmarkMarks]);
  return paged;
}
