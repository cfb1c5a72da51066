import type { NewTodo, TodoItem } from '../../api/shapes/organisers';
import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { displayText } from '../../core/displayText';
import { comparableText, listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { kv } from '../../core/kv';
import type { AuthUser } from '../../core/session/authSlice';
import { dueDayOf } from '../../organisers/tasks';
import { isUnitDone, unitKeyOf, type StudiedSet } from '../plan/planUnits';
import { unitTitle } from '../unitTitle';

/** The exam that a chapter's task names. */
export const todoExamOf = (user: AuthUser | null): string =>
  user?.selectedExam?.title || user?.selectedExam?.name || '';

export const todoOf = (item: PlanItem, exam: string) =>
  ({ text: `${unitTitle(item)} — ${displayText(item.mainTopic)}`, exam }) satisfies NewTodo;

const keyOf = ({ text, exam }: Pick<NewTodo, 'text' | 'exam'>) =>
  comparableText([displayText(text), exam || '']);

/**
 * The chapters without a task on the to-do list. A completed task doesn't count if it was due before
 * the chapter's planned day: the chapter was planned again since. Chapters with the same title need a
 * task each.
 */
export function withoutTodo(due: PlanItem[], listed: TodoItem[], exam: string): PlanItem[] {
  const tasks = groupBy(listed, keyOf);
  return due.filter((item) => {
    const same = tasks.get(keyOf(todoOf(item, exam))) ?? [];
    const match = same.findIndex((todo) => !todo.isCompleted || dueDayOf(todo) >= item.plannedDate);
    return match < 0 || !same.splice(match, 1);
  });
}

/**
 * The tasks of chapters that have been studied since. `exam` is the plan's. If several chapters have the same title,
 * all must be studied. Goes through the plan once for all tasks: it can have thousands of chapters.
 */
export function studiedTodos(
  todos: TodoItem[],
  exam: string,
  { items }: SyllabusPlan,
  studied: StudiedSet,
): TodoItem[] {
  const own = todos.filter((todo) => todo.exam === exam.trim());
  if (!own.length) return own;
  const texts = new Set(own.map(({ text }) => displayText(text)));
  const chapters = groupBy(listOf(items), (item) => {
    const { text } = todoOf(item, exam);
    return texts.has(text) ? text : undefined;
  });
  return own.filter(({ text }) =>
    chapters.get(displayText(text))?.every((item) => isUnitDone(item, studied)),
  );
}

interface Added {
  day: string;
  units: string[];
}

/**
 * The id is included because a chapter can have two subtopics with the same title. Without one, a new plan has null
 * there, and the service's answer nothing.
 */
const idOf = (item: PlanItem) => `${unitKeyOf(item)}|${item.subTopicId || null}`;

/** Tells whether a chapter was added to the list today: if its task is missing now, the user has deleted it. */
export function wasAddedOn(today: string): (item: PlanItem) => boolean {
  const units = new Set(readAdded(today));
  return (item) => units.has(idOf(item));
}

function readAdded(today: string): string[] {
  const stored = kv.getJSON<Partial<Added>>('pl-plan-todos-v1');
  return stored?.day === today ? listOf(stored.units) : [];
}

export function saveAdded(items: PlanItem[], today: string): void {
  const units = [...readAdded(today), ...items.map(idOf)];
  kv.setJSON('pl-plan-todos-v1', { day: today, units } satisfies Added);
}
