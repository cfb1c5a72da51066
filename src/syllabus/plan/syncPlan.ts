import type { CategoryTree } from '../../api/shapes/auth';
import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { localDateKey } from '../../core/dates';
import { listOf } from '../../core/fields';
import {
  buildSyllabusUnits,
  filterToSelectedSubjects,
  isUnitDone,
  plainUnitKeyOf,
  splitDone,
  unitKeyOf,
  unitWeight,
  weightOf,
  type PlanUnit,
  type StudiedSet,
} from './planUnits';
import { scheduleUnfinished } from './rebalance';
import { createUnitFinder } from './unitFinder';

type Syllabus = Partial<CategoryTree['categories']> | undefined;

const haveSameTitles = (a: PlanUnit, b: PlanUnit): boolean =>
  (a.mainTopic === b.mainTopic && a.topic === b.topic && a.subTopic === b.subTopic) ||
  plainUnitKeyOf({ ...a, scope: b.scope }) === plainUnitKeyOf(b);

/** What has changed in the syllabus since the plan was made from it. */
export function diffPlanAgainstSyllabus(
  plan: SyllabusPlan,
  categories: Syllabus,
  studied: StudiedSet,
) {
  const kept: PlanItem[] = [];
  const renamed: { from: PlanItem; to: PlanUnit }[] = [];
  const regrown: { item: PlanItem; from: number; to: number }[] = [];
  const removedPending: PlanItem[] = [];
  const removedDone: PlanItem[] = [];

  const all = buildSyllabusUnits(categories, plan.scope);
  const units = filterToSelectedSubjects(all, plan.subjects);
  const find = createUnitFinder(units);
  // A renamed subject no longer matches the plan's selection, but its chapters still belong to the plan.
  const findAnywhere = units.length < all.length ? createUnitFinder(all) : find;
  const matched = new Set<PlanUnit>();

  for (const item of listOf(plan.items)) {
    const isDone = isUnitDone(item, studied);
    const unit = all.length ? (find(item) ?? findAnywhere(item)) : item;
    if (!unit) {
      (isDone ? removedDone : removedPending).push(item);
      continue;
    }
    matched.add(unit);
    const isRenamed = !haveSameTitles(unit, item);
    // Finished items keep an old title: their ticks are found by it.
    if (!all.length || (isDone && isRenamed)) {
      kept.push(item);
      continue;
    }
    const weight = isDone ? item.weight : unitWeight(unit, plan.weighting);
    if (!isDone && weight !== weightOf(item))
      regrown.push({ item, from: weightOf(item), to: weight });
    if (isRenamed) renamed.push({ from: item, to: unit });
    const { scope, mainTopic, topic, subTopic } = unit;
    kept.push({ ...item, weight, scope, mainTopic, topic, subTopic });
  }
  const unmatched = units.filter((unit) => !matched.has(unit) && !isUnitDone(unit, studied));
  // Of two units with the same titles, an item without an id matches one, but stands for both.
  const keys = new Set(unmatched.length ? [...matched].map(unitKeyOf) : []);
  const added = unmatched.filter((unit) => !keys.has(unitKeyOf(unit)));
  const changes = [added, removedPending, renamed, regrown];
  return {
    kept,
    added,
    renamed,
    regrown,
    removedPending,
    removedDone,
    /** Removed chapters that were done don't count: there is nothing to decide about them. */
    hasChanges: changes.some(({ length }) => length > 0),
  };
}
export type SyllabusDiff = ReturnType<typeof diffPlanAgainstSyllabus>;

type Changes = Pick<SyllabusDiff, 'added' | 'removedPending' | 'renamed' | 'regrown'>;

const changesIn = ({ added, removedPending, renamed, regrown }: Changes): string[] => [
  ...added.map((unit) => `+${unitKeyOf(unit)}`),
  ...removedPending.map((item) => `-${unitKeyOf(item)}`),
  ...renamed.map(({ to }) => `~${unitKeyOf(to)}`),
  ...regrown.map(({ item, to }) => `*${unitKeyOf(item)}:${to}`),
];

/** Identifies a set of changes, whatever their order; empty when there are none. */
export const changeSignature = (changes: Changes): string => changesIn(changes).sort().join('|');

/** Whether there is a change that isn't among the ignored ones. A tick only takes its chapter's change away. */
export function hasNewChange(changes: Changes, ignoredSignature: string): boolean {
  // Unit keys have the same separator, but only a change begins with a sign and a scope.
  const ignored = new Set(ignoredSignature.split(/\|(?=[-+~*](?:subject|exam)\|)/));
  return changesIn(changes).some((change) => !ignored.has(change));
}

/** Applies the changes of the syllabus to the plan, and reschedules the unfinished items in the plan's mode. */
export function syncPlanWithSyllabus(
  plan: SyllabusPlan,
  categories: Syllabus,
  studied: StudiedSet,
  today: string = localDateKey(),
  diff: SyllabusDiff = diffPlanAgainstSyllabus(plan, categories, studied),
) {
  const { done, left } = splitDone(diff.kept, studied);
  const added = diff.added.map((unit) => ({
    ...unit,
    weight: unitWeight(unit, plan.weighting),
    plannedDate: today,
  }));
  const unfinished = [...left, ...added];
  return {
    ...diff,
    ...scheduleUnfinished(plan, studied, [...done, ...diff.removedDone], unfinished, today),
  };
}
