import { useGetBookmarkedQuestionsQuery } from '../../api/bookmarkApi';
import { useGetAllHighlightsQuery } from '../../api/booksApi';
import { useGetFocusLogsQuery } from '../../api/focusApi';
import { useGetHabitsQuery } from '../../api/habitApi';
import { useGetNotesTreeQuery } from '../../api/notesApi';
import { useGetDueReviewQuestionsQuery, useGetPowerCheckQuestionsQuery } from '../../api/reviewApi';
import { useGetDueRevisionsQuery } from '../../api/revisionScheduleApi';
import type { BookmarkItemType } from '../../api/shapes/bookmarks';
import type { NoteNode } from '../../api/shapes/notes';
import type { TimeBlock } from '../../api/shapes/organisers';
import { useGetStickyNotesQuery } from '../../api/stickyNotesApi';
import { useGetBlocksQuery } from '../../api/timetableApi';
import { useGetTodosQuery } from '../../api/todoApi';
import { localDateKey } from '../../core/dates';
import { listOf } from '../../core/fields';
import { useNow } from '../../core/useNow';
import { liveSeconds, todayLogFrom } from '../../organisers/focusTimer';
import { useAskAgain, type Asked } from '../../questions/useAskAgain';
import { unlessAnswersWait } from '../../questions/waitingAnswers';

export interface ToolCount {
  /** Undefined while it isn't known. */
  count?: number;
  isLoading: boolean;
}

/** Takes the signed-in user's id, which is empty for a record without one. */
export type UseToolCount = (userId: string) => ToolCount;

interface Query<Answer> extends Asked {
  currentData?: Answer;
  isLoading: boolean;
  isError: boolean;
}

type CountIn<Answer> = (answer: Answer) => number | undefined;

/** A count that changes with what the user does: the request cache follows it. */
function useCount<Answer>(query: Query<Answer>, countIn: CountIn<Answer>): ToolCount {
  const { currentData, isLoading } = query;
  return { count: currentData && (countIn(currentData) ?? 0), isLoading };
}

/** A count that also changes as time goes by. */
function useDueCount<Answer>(query: Query<Answer>, countIn: CountIn<Answer>): ToolCount {
  useAskAgain(query);
  return useCount(query, countIn);
}

const forUser = (userId: string) => ({ skip: !userId });

export const useDueRevisions: UseToolCount = (userId) =>
  useDueCount(
    useGetDueRevisionsQuery(undefined, forUser(userId)),
    ({ data }) => data?.stats?.dueCount,
  );

export const useDueMistakes: UseToolCount = () =>
  useDueCount(
    // Home has asked for the same: maybe hours ago, maybe just now.
    useGetDueReviewQuestionsQuery({ limit: 1 }, { refetchOnMountOrArgChange: 30 }),
    ({ stats }) => unlessAnswersWait(stats?.dueNow),
  );

export const useFadingAnswers: UseToolCount = () =>
  useDueCount(useGetPowerCheckQuestionsQuery({ limit: 1 }), ({ stats }) =>
    unlessAnswersWait(stats?.fading),
  );

const useBookmarks = (userId: string, itemType: BookmarkItemType) =>
  useCount(
    useGetBookmarkedQuestionsQuery({ userId, page: 1, limit: 1, itemType }, forUser(userId)),
    ({ total }) => total,
  );
export const useSavedQuestions: UseToolCount = (userId) => useBookmarks(userId, 'mcq');
export const useSavedCards: UseToolCount = (userId) => useBookmarks(userId, 'flashcard');

export const useHighlights: UseToolCount = (userId) =>
  useCount(
    useGetAllHighlightsQuery({ page: 1, limit: 1, order: 'desc' }, forUser(userId)),
    ({ pagination }) => pagination?.total,
  );

/** The notes of a tree, in folders and below other notes too. */
const countNoteNodes = (nodes: NoteNode[] | undefined): number =>
  listOf(nodes).reduce(
    (count, { type, children }) => count + Number(type === 'note') + countNoteNodes(children),
    0,
  );

export const useNotes: UseToolCount = (userId) =>
  useCount(useGetNotesTreeQuery(undefined, forUser(userId)), ({ tree }) => countNoteNodes(tree));

export const useStickyNotes: UseToolCount = (userId) =>
  useCount(
    useGetStickyNotesQuery(undefined, forUser(userId)),
    ({ total, notes }) => total ?? listOf(notes).length,
  );

const ALL_TASKS = { page: 1, limit: 1, search: '', status: 'all', priority: 'all' } as const;

export const useTasks: UseToolCount = (userId) =>
  useCount(useGetTodosQuery(ALL_TASKS, forUser(userId)), ({ total }) => total);

export const useHabits: UseToolCount = (userId) =>
  useCount(useGetHabitsQuery(undefined, forUser(userId)), ({ habits }) => listOf(habits).length);

export const useTimeBlocks: UseToolCount = (userId) =>
  useCount(
    useGetBlocksQuery(undefined, forUser(userId)),
    (answer: TimeBlock[] | { blocks?: TimeBlock[] }) =>
      listOf('blocks' in answer ? answer.blocks : answer).length,
  );

/** Today by the phone's calendar, in minutes. */
export const useFocusMinutes: UseToolCount = (userId) => {
  const now = useNow();
  return useCount(useGetFocusLogsQuery(undefined, forUser(userId)), (answer) =>
    Math.floor(liveSeconds(todayLogFrom(answer, localDateKey(new Date(now))), now) / 60),
  );
};
