/*
 * Gives each study tool a hook that tells how much it holds for the user, all with the same
 * signature, so callers can treat them alike. A hook runs its query and hands the result to a
 * shared helper with a small function that finds the number in the answer. Most queries wait for a
 * user id; those for mistakes and fading answers take none.
 */
import { useGetBookmarkedQuestionsQuery } from '../../api/bookmarkApi';
import { useGetAllHighlightsQuery } from '../../api/booksApi';
import { useGetFocusLogsQuery } from '../../api/focusApi';
import { useGetHabitsQuery } from '../../api/habitApi';
import { useGetNotesTreeQuery, useNotesOutline } from '../../api/notesApi';
import { countNotes } from '../../api/notesOutline';
import { useDueMistakesQuery, useFadingAnswersQuery } from '../../api/reviewApi';
import { useGetDueRevisionsQuery } from '../../api/revisionScheduleApi';
import type { BookmarkItemType } from '../../api/shapes/bookmarks';
import { useGetStickyNotesQuery } from '../../api/stickyNotesApi';
import { useGetBlocksQuery } from '../../api/timetableApi';
import { useTodoCountQuery } from '../../api/todoApi';
import { listOf } from '../../core/fields';
import { useToday } from '../../core/useToday';
import { todayLogFrom } from '../../organisers/focusTimer';
import { useLiveSeconds } from '../../organisers/useLiveSeconds';
import { unlessAnswersQueued } from '../../questions/queuedAnswers';

export interface ToolCount {
  /** Undefined while unknown. */
  count?: number;
  isLoading: boolean;
}

/** `userId` is empty if the stored user record has no identifier. */
export type UseToolCount = (userId: string) => ToolCount;

/**
 * `currentData` belongs to the present arguments, whereas RTK Query's `data` may still hold the
 * answer to earlier ones, such as another user's.
 */
interface Query<Answer> {
  currentData?: Answer;
  isLoading: boolean;
}

type CountIn<Answer> = (answer: Answer) => number | undefined;

/**
 * Keeps "not known" apart from "none": without an answer the count stays undefined, while an
 * answer that lacks the number counts as 0.
 */
function countFrom<Answer>(query: Query<Answer>, countIn: CountIn<Answer>): ToolCount {
  const { currentData, isLoading } = query;
  return { count: currentData && (countIn(currentData) ?? 0), isLoading };
}

/**
 * A skipped query sends no request, so without an id the count stays undefined.
 */
const forUser = (userId: string) => ({ skip: !userId });

export const useDueRevisionCount: UseToolCount = (userId) =>
  countFrom(
    useGetDueRevisionsQuery(undefined, forUser(userId)),
    ({ data }) => data?.stats?.dueCount,
  );

export const useDueMistakeCount: UseToolCount = () =>
  countFrom(useDueMistakesQuery(), ({ stats }) => unlessAnswersQueued(stats?.dueNow));

export const useFadingAnswerCount: UseToolCount = () =>
  countFrom(useFadingAnswersQuery(), ({ stats }) => unlessAnswersQueued(stats?.fading));

/**
 * One row is the least to ask for: only the total beside it is read. The item type is part of the
 * arguments, so questions and cards are cached apart.
 */
const useBookmarkCount = (userId: string, itemType: BookmarkItemType) =>
  countFrom(
    useGetBookmarkedQuestionsQuery({ userId, page: 1, limit: 1, itemType }, forUser(userId)),
    ({ total }) => total,
  );
export const useSavedQuestionCount: UseToolCount = (userId) => useBookmarkCount(userId, 'mcq');
export const useSavedCardCount: UseToolCount = (userId) => useBookmarkCount(userId, 'flashcard');

export const useHighlightCount: UseToolCount = (userId) =>
  countFrom(
    useGetAllHighlightsQuery({ page: 1, limit: 1, order: 'desc' }, forUser(userId)),
    ({ pagination }) => pagination?.total,
  );

/**
 * An outline that is already known gives the count at once. Only while it is null is the whole
 * tree fetched and counted. Both hooks run on every render, as React requires, so the choice is
 * made through `skip`.
 */
export const useNoteCount: UseToolCount = (userId) => {
  const known = useNotesOutline(userId !== '');
  const reading = useGetNotesTreeQuery(undefined, { skip: !userId || known !== null });
  return known
    ? { count: known.count, isLoading: false }
    : countFrom(reading, ({ tree }) => countNotes(tree));
};

/**
 * The service's total comes first; the length of the list stands in where it is missing.
 */
export const useStickyNoteCount: UseToolCount = (userId) =>
  countFrom(
    useGetStickyNotesQuery(undefined, forUser(userId)),
    ({ total, notes }) => total ?? listOf(notes).length,
  );

export const useOpenTaskCount: UseToolCount = (userId) =>
  countFrom(useTodoCountQuery('active', forUser(userId)), ({ total }) => total);

export const useHabitCount: UseToolCount = (userId) =>
  countFrom(useGetHabitsQuery(undefined, forUser(userId)), ({ habits }) => listOf(habits).length);

export const useTimeBlockCount: UseToolCount = (userId) =>
  countFrom(useGetBlocksQuery(undefined, forUser(userId)), (blocks) => listOf(blocks).length);

/**
 * Only full minutes count: 119 seconds give 1.
 */
const inMinutes = (seconds: number) => Math.floor(seconds / 60);

/** Today's focus time, by the phone's calendar. */
export const useFocusMinutes: UseToolCount = (userId) => {
  const logs = useGetFocusLogsQuery(undefined, forUser(userId));
  const minutes = useLiveSeconds(todayLogFrom(logs.currentData, useToday()), inMinutes);
  // The answer itself isn't read here, as the minutes were worked out above. Going through the
  // helper still keeps the count undefined until the logs have come.
  return countFrom(logs, () => minutes);
};
