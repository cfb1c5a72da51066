import type { NewTodo, TodoItem } from '../../api/shapes/organisers';
import type { PlanItem } from '../../api/shapes/study';
import { EXAM_KEYS } from '../../core/examKeys';
import { comparableText, listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { kv } from '../../core/kv';
import { dueDayOf } from '../../organisers/tasks';
import { unitKeyOf } from '../plan/planUnits';

export const todoOf = ({ subTopic, topic, mainTopic }: PlanItem, exam: string) =>
  ({ text: `${subTopic || topic} — ${mainTopic}`, exam }) satisfies NewTodo;

const keyOf = ({ text, exam }: Pick<NewTodo, 'text' | 'exam'>) => comparableText([text, exam]);

/**
 * The chapters that have no task on the list. A task that was done before its chapter was planned anew
 * doesn't count; chapters of one title have one each.
 */
export function withoutTodo(due: PlanItem[], listed: TodoItem[], exam: string): PlanItem[] {
  const tasks = groupBy(listed, keyOf);
  return due.filter((item) => {
    const same = tasks.get(keyOf(todoOf(item, exam))) ?? [];
    const at = same.findIndex((todo) => !todo.isCompleted || dueDayOf(todo) >= item.plannedDate);
    return at < 0 || !same.splice(at, 1);
  });
}

interface Added {
  day: string;
  units: string[];
}

/** A chapter can hold two subtopics of one title. */
const idOf = (item: PlanItem) => `${unitKeyOf(item)}|${item.subTopicId}`;

/** Tells what was put on the list today: if that isn't there any more, the user has deleted it. */
export function addedOn(today: string): (item: PlanItem) => boolean {
  const units = new Set(readAdded(today));
  return (item) => units.has(idOf(item));
}

function readAdded(today: string): string[] {
  const stored = kv.getJSON<Partial<Added>>(EXAM_KEYS.planTodos);
  return stored?.day === today ? listOf(stored.units) : [];
}

export function noteAdded(items: PlanItem[], today: string): void {
  const units = [...readAdded(today), ...items.map(idOf)];
  kv.setJSON(EXAM_KEYS.planTodos, { day: today, units } satisfies Added);
}
