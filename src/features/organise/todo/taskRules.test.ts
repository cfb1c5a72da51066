/*
 * Checks the task rules against tables of cases, with a fixed day or moment passed in, so the
 * results don't depend on the clock. Lists are compared as ids joined by spaces, which checks
 * membership and order at once.
 */
import type { TodoItem } from '../../../api/shapes/organisers';
import {
  filterByDueDate,
  getDueDateStatus,
  getElapsedTime,
  groupByDate,
  sortTodos,
  withPinned,
} from './taskRules';

const today = '2026-03-05';
const MINUTE = 60_000;
const DAY = 1440 * MINUTE;

/**
 * Tasks share a creation time and have no due date unless a case says otherwise, so each case
 * names just the fields it is about.
 */
const task = (name: string, fields: Partial<TodoItem> = {}) =>
  ({ _id: name, createdAt: '2026-03-01T00:00:00Z', dueDate: null, ...fields }) as TodoItem;
const names = (tasks: TodoItem[]) => tasks.map(({ _id }) => _id).join(' ');

// The first row is a moment in the future. 360 days make twelve months of 30 days but not yet a
// year of 365.
test.each([
  [-DAY, 'just now'],
  [59_000, 'just now'],
  [7 * MINUTE, '7m ago'],
  [61 * MINUTE, '1h 1m ago'],
  [DAY + 60 * MINUTE, '1d 1h ago'],
  [360 * DAY, '12mo 0d ago'],
  [365 * DAY, '1y ago'],
  [NaN, 'just now'],
])('%d ms ago reads "%s"', (ago, text) => {
  const now = Date.parse('2026-03-05T12:00:00Z');
  // `toISOString` throws on an invalid date, so the NaN row passes an unreadable text instead.
  expect(getElapsedTime(Number.isNaN(ago) ? '?' : new Date(now - ago).toISOString(), now)).toBe(
    text,
  );
});

// Seven days ahead is the last day that reads "Due in"; the eighth shows the date alone.
test.each([
  ['2026-03-04', false, 'Overdue · Mar 4, 2026'],
  ['2026-03-04', true, 'Mar 4, 2026'],
  // The date as it was written, not the day in the phone's time zone.
  ['2026-03-05T23:30:00.000Z', false, 'Due Today'],
  ['2026-03-06', false, 'Due in 1d · Mar 6, 2026'],
  ['2026-03-12', false, 'Due in 7d · Mar 12, 2026'],
  ['2026-03-13', false, 'Mar 13, 2026'],
  ['soon', false, undefined],
  [null, false, undefined],
])('due %s, done: %s, reads %s', (dueDate, isCompleted, label) => {
  expect(getDueDateStatus({ dueDate, isCompleted }, today)?.label).toBe(label);
});

// A completed task is never overdue but still counts for today. An unknown filter drops the tasks
// without a readable due day.
test.each([
  ['all', 'late done now week later never odd'],
  ['overdue', 'late'],
  ['today', 'now'],
  ['week', 'now week'],
  ['none', 'never'],
  ['unheard of', 'late done now week later'],
])('"%s" leaves %s', (filter, left) => {
  const tasks = [
    task('late', { dueDate: '2026-03-04' }),
    task('done', { dueDate: '2026-03-04', isCompleted: true }),
    task('now', { dueDate: today, isCompleted: true }),
    task('week', { dueDate: '2026-03-12' }),
    task('later', { dueDate: '2026-03-13' }),
    task('never'),
    task('odd', { dueDate: 'soon' }),
  ];
  expect(names(filterByDueDate(tasks, filter, today))).toBe(left);
  expect([...groupByDate(tasks).keys()]).not.toContain('');
});

// `old-pin` has no pin time and leads. Among equal keys the input order stays: by priority, `a`
// without one and `d` with an unknown one share the middle rank.
test.each([
  ['newest', 'old-pin new-pin b c d a'],
  ['oldest', 'old-pin new-pin a b c d'],
  ['priority', 'old-pin new-pin b a d c'],
  ['due_asc', 'old-pin new-pin c a b d'],
  ['due_desc', 'old-pin new-pin a c b d'],
  ['unheard of', 'old-pin new-pin b c d a'],
])('sorted by "%s": %s', (sort, order) => {
  const later = '2026-03-02T00:00:00Z';
  const tasks = [
    task('new-pin', { isPinned: true, pinnedAt: later }),
    task('a', { dueDate: '2026-03-09', createdAt: '2026-02-01T00:00:00Z' }),
    task('b', { priority: 'high' }),
    task('c', { priority: 'low', dueDate: '2026-03-06' }),
    task('d', { priority: 'odd' as never }),
    task('old-pin', { isPinned: true }),
  ];
  expect(names(sortTodos(tasks, sort))).toBe(order);
  // Sorting must leave the given array as it was.
  expect(names(tasks)).toBe('new-pin a b c d old-pin');
});

// `new` is both loaded and in the dock, and must appear once. It also survives the search for
// "law", because loaded tasks aren't filtered here.
test.each([
  ['all', 'all', '', 'old law new'],
  ['active', 'high', '', 'law new'],
  ['active', 'all', ' LAW ', 'law new'],
  ['completed', 'all', '', 'new'],
])('status %s, priority %s, search "%s": pinned ones of later pages lead', (...asked) => {
  const [status, priority, search, listed] = asked;
  const pinned = (name: string, fields: Partial<TodoItem> = {}) =>
    task(name, { text: name, isPinned: true, priority: 'low', ...fields });
  const dock = [
    pinned('old'),
    pinned('law', { priority: 'high' }),
    pinned('new'),
    pinned('unpinned since', { isPinned: false }),
  ];
  const tasks = withPinned([pinned('new')], dock, { status, priority }, search);
  expect(names(tasks)).toBe(listed);
});
