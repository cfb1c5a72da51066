/*
 * Holds the rules for reading, labelling, filtering, sorting and grouping tasks. The functions are
 * given the current day or moment instead of reading the clock. Due days are compared as
 * year-month-day texts, and `parseDueDate` keeps other texts out of the labels, the date ranges
 * and the sort keys. Filtering, sorting and adding pinned tasks leave the given arrays unchanged,
 * though the same array may be returned.
 */
import type { TodoItem } from '../../../api/shapes/organisers';
import { addDays, daysBetween, formatYMD } from '../../../core/dates';
import { groupBy } from '../../../core/groupBy';
import { dueDayOf, priorityRankOf } from '../../../organisers/tasks';
import { tints } from '../../../ui/theme';

type Priority = TodoItem['priority'];

export interface TaskFilters {
  status: string;
  priority: string;
  dueDate: string;
  sort: string;
}

/**
 * The `Record` type demands an entry for each priority, and `priorityOf` uses the same keys to
 * recognise valid values at run time.
 */
export const PRIORITY_STYLES: Record<Priority, { border: string; label: string }> = {
  high: { border: '#ef4444', label: 'High' },
  medium: { border: tints.indigo, label: 'Medium' },
  low: { border: tints.emerald, label: 'Low' },
};

export const priorityOf = ({ priority }: Partial<TodoItem>): Priority =>
  priority && priority in PRIORITY_STYLES ? priority : 'medium';

export const isOpen = ({ isCompleted }: TodoItem): boolean => !isCompleted;

export const STATUS_FILTERS = [
  { value: 'all', label: 'All' },
  { value: 'active', label: 'Active' },
  { value: 'completed', label: 'Completed' },
] as const;

export const PRIORITY_FILTERS = [
  { value: 'all', label: 'All' },
  { value: 'low', label: 'Low' },
  { value: 'medium', label: 'Medium' },
  { value: 'high', label: 'High' },
] as const;

export const DUE_DATE_FILTERS = [
  { value: 'all', label: 'All' },
  { value: 'overdue', label: 'Overdue' },
  { value: 'today', label: 'Today' },
  { value: 'week', label: 'This Week' },
  { value: 'none', label: 'No Date' },
] as const;

export const SORT_OPTIONS = [
  { value: 'newest', label: 'Newest first' },
  { value: 'oldest', label: 'Oldest first' },
  { value: 'priority', label: 'Priority (high→low)' },
  { value: 'due_asc', label: 'Due date (earliest)' },
  { value: 'due_desc', label: 'Due date (latest)' },
] as const;

/**
 * Fixed widths with leading zeros are what make string order equal to date order in the
 * comparisons below.
 */
const DAY = /^\d{4}-(0[1-9]|1[0-2])-(0[1-9]|[12]\d|3[01])$/;

/** The day on which a task is due; null without one, or if the stored text is no date. */
function parseDueDate(dueDate: string | null | undefined): string | null {
  const day = dueDayOf({ dueDate: dueDate ?? null });
  return DAY.test(day) ? day : null;
}

interface DueDateStatus {
  label: string;
  tint: string;
  icon: 'alert' | 'clock' | null;
}

export function getDueDateStatus(
  { dueDate, isCompleted }: Pick<TodoItem, 'dueDate' | 'isCompleted'>,
  today: string,
): DueDateStatus | null {
  const day = parseDueDate(dueDate);
  if (!day) return null;
  const date = formatYMD(day, 'long');
  // Counts from today to the due day: from 2026-03-05, the 12th is 7 and reads "Due in 7d", the
  // 13th is 8 and shows the date alone.
  const ahead = daysBetween(today, day);
  // Must come before the check for overdue, or a task finished in the past would be flagged.
  if (isCompleted) return { label: date, tint: tints.emerald, icon: null };
  if (ahead < 0) return { label: `Overdue · ${date}`, tint: '#ef4444', icon: 'alert' };
  if (ahead === 0) return { label: 'Due Today', tint: tints.amber, icon: 'clock' };
  if (ahead <= 7) return { label: `Due in ${ahead}d · ${date}`, tint: tints.blue, icon: 'clock' };
  return { label: date, tint: tints.slate, icon: null };
}

/** How long ago a moment was, in the two largest units. */
export function getElapsedTime(time: string, now: number): string {
  // A future time gives negative minutes and an unreadable one NaN; neither passes a `> 0` check
  // below, so both end as "just now".
  const minutes = Math.floor((now - Date.parse(time)) / 60_000);
  const hours = Math.floor(minutes / 60);
  const days = Math.floor(hours / 24);
  // Months count as 30 days and years as 365, so 360 days read "12mo 0d ago" and 400 days "1y
  // ago".
  const months = Math.floor(days / 30);
  const years = Math.floor(days / 365);
  if (years > 0) return `${years}y ago`;
  if (months > 0) return `${months}mo ${days % 30}d ago`;
  if (days > 0) return `${days}d ${hours % 24}h ago`;
  if (hours > 0) return `${hours}h ${minutes % 60}m ago`;
  return minutes > 0 ? `${minutes}m ago` : 'just now';
}

export function filterByDueDate(tasks: TodoItem[], filter: string, today: string): TodoItem[] {
  if (filter === 'all') return tasks;
  // Handled before any parsing, because the filter below drops tasks without a readable due day.
  if (filter === 'none') return tasks.filter(({ dueDate }) => !dueDate);
  // Seven days from today with both ends included, not a calendar week: 2026-03-05 to 2026-03-12.
  const weekEnd = addDays(today, 7);
  return tasks.filter(({ dueDate, isCompleted }) => {
    const day = parseDueDate(dueDate);
    if (!day) return false;
    if (filter === 'overdue') return day < today && !isCompleted;
    if (filter === 'today') return day === today;
    // An unknown filter lets through every task with a readable due day.
    return filter !== 'week' || (day >= today && day <= weekEnd);
  });
}

/** What tasks are sorted by, parsed once for each task instead of at each comparison. */
function sortKeys(task: TodoItem) {
  // Unpinned tasks get Infinity and so follow the pinned ones; a pin without a readable time gets
  // 0 and leads. `|| 0` also replaces NaN, which would make the comparisons inconsistent.
  return {
    task,
    pinnedAt: task.isPinned ? Date.parse(task.pinnedAt ?? '') || 0 : Infinity,
    createdAt: Date.parse(task.createdAt) || 0,
    rank: priorityRankOf(task),
    due: parseDueDate(task.dueDate) ?? '',
  };
}
type SortKeys = ReturnType<typeof sortKeys>;

/** Tasks without a due day come last in both directions. */
const byDue = (direction: 1 | -1) => (a: SortKeys, b: SortKeys) => {
  if (a.due === b.due) return 0;
  // Decided before `direction` is applied, so turning the order round doesn't bring undated tasks
  // to the top.
  if (!a.due || !b.due) return a.due ? -1 : 1;
  return a.due < b.due ? -direction : direction;
};

const newestFirst = (a: SortKeys, b: SortKeys) => b.createdAt - a.createdAt;

/**
 * `newest` has no entry here: `sortTodos` falls back to `newestFirst`, and `isNewestFirst` takes a
 * missing entry as its answer. Adding one would make that function return false for it.
 */
const orders: Record<string, (a: SortKeys, b: SortKeys) => number> = {
  oldest: (a, b) => a.createdAt - b.createdAt,
  priority: (a, b) => a.rank - b.rank,
  due_asc: byDue(1),
  due_desc: byDue(-1),
};

/** Pinned tasks come first, the earliest pin on top. */
export function sortTodos(tasks: TodoItem[], sort: string): TodoItem[] {
  const order = orders[sort] ?? newestFirst;
  // `map` makes a new array, so `sort` doesn't reorder the caller's. Equal pin times are tested
  // first because Infinity - Infinity is NaN; such pairs, including any two unpinned tasks, go by
  // the chosen order.
  return tasks
    .map(sortKeys)
    .sort((a, b) => (a.pinnedAt === b.pinnedAt ? order(a, b) : a.pinnedAt - b.pinnedAt))
    .map(({ task }) => task);
}

export const isNewestFirst = (sort: string): boolean => !orders[sort];

/** Adds the open pinned tasks of pages that aren't loaded yet, because pinned tasks come first. */
export function withPinned(
  tasks: TodoItem[],
  pinned: TodoItem[],
  { status, priority }: Pick<TaskFilters, 'status' | 'priority'>,
  search: string,
): TodoItem[] {
  const known = new Set(tasks.map(({ _id }) => _id));
  const words = search.trim().toLowerCase();
  // The pinned list has its own copies, so tasks already loaded are skipped by id, and status,
  // priority and search are applied to the rest.
  const missing = pinned.filter(
    (task) =>
      !known.has(task._id) &&
      task.isPinned &&
      status !== 'completed' &&
      (priority === 'all' || task.priority === priority) &&
      task.text.toLowerCase().includes(words),
  );
  // With nothing to add, the same array is returned, so its identity doesn't change.
  return missing.length ? [...missing, ...tasks] : tasks;
}

/**
 * Undated tasks are left out first, or they would form a group that belongs to no day.
 */
export const groupByDate = (tasks: TodoItem[]): ReadonlyMap<string, TodoItem[]> =>
  groupBy(
    tasks.filter(({ dueDate }) => dueDate),
    dueDayOf,
  );
