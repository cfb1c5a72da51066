import type { CategoryTree } from '../../../../api/shapes/auth';
import type { Scope } from '../../../../api/shapes/common';
import { displayText } from '../../../../core/displayText';
import { groupBy } from '../../../../core/groupBy';
import {
  buildSyllabusUnits,
  isUnitDone,
  subjectKeyOf,
  subjectKeysOfToday,
  unitWeight,
  type StudiedSet,
} from '../../../../syllabus/plan/planUnits';
import type { SyllabusPlannerDraft } from '../plannerDraft';

// Which subjects go into the plan, and in which order.

export interface PlanSubject {
  key: string;
  scope: Scope;
  title: string;
  /** The number of unfinished subtopics, and their total weight if chapters are weighted by size. */
  count: number;
  weight: number;
}

/** All subjects of the syllabus. Computed once, as it goes through thousands of subtopics. */
export function subjectsOf(
  categories: CategoryTree['categories'],
  studied: StudiedSet,
): PlanSubject[] {
  const subjects = groupBy(buildSyllabusUnits(categories, 'both'), subjectKeyOf);
  return [...subjects].map(([key, units]) => {
    const pending = units.filter((unit) => !isUnitDone(unit, studied));
    return {
      key,
      scope: units[0]!.scope,
      title: displayText(units[0]!.mainTopic),
      count: pending.length,
      weight: pending.reduce((sum, unit) => sum + unitWeight(unit), 0),
    };
  });
}

type Draft = SyllabusPlannerDraft;
type Selection = Pick<Draft, 'scope' | 'selectedSubjects'>;

export const inScope = (subjects: PlanSubject[], scope: Draft['scope']): PlanSubject[] =>
  scope === 'both' ? subjects : subjects.filter((subject) => subject.scope === scope);

export const pendingKeys = (subjects: PlanSubject[], { scope }: Pick<Draft, 'scope'>): string[] =>
  inScope(subjects, scope).flatMap(({ key, count }) => (count ? [key] : []));

/** The selected subjects that are unfinished; if there are none, all unfinished ones. */
export function selectionOf(subjects: PlanSubject[], draft: Selection): string[] {
  const pending = pendingKeys(subjects, draft);
  const selected = subjectKeysOfToday(draft.selectedSubjects, pending);
  return selected.length ? selected : pending;
}

/** The subjects of the plan in the user's order; those missing from it come last. */
export function plannedSubjects(subjects: PlanSubject[], draft: Draft): PlanSubject[] {
  const selected = selectionOf(subjects, draft);
  const order = subjectKeysOfToday(
    draft.subjectOrder,
    subjects.map(({ key }) => key),
  );
  const positions = new Map(order.map((key, index) => [key, index]));
  const positionOf = ({ key }: PlanSubject) => positions.get(key) ?? order.length;
  return inScope(subjects, draft.scope)
    .filter(({ key }) => selected.includes(key))
    .sort((a, b) => positionOf(a) - positionOf(b));
}

/** Adapts the choices to the syllabus and the scope. */
export function normaliseDraft(subjects: PlanSubject[], input: Draft): Draft {
  // A scope that the syllabus lacks would leave nothing to plan, and with only one scope in the syllabus, the
  // wizard offers no choice to change it.
  const first = subjects[0]?.scope ?? 'subject';
  const scope = inScope(subjects, input.scope).length ? input.scope : first;
  const draft = { ...input, scope };
  return {
    ...draft,
    selectedSubjects: selectionOf(subjects, draft),
    subjectOrder: plannedSubjects(subjects, draft).map(({ key }) => key),
  };
}

/** At least one subject stays selected. */
export function toggleSubject(subjects: PlanSubject[], draft: Draft, key: string): Draft {
  const selected = selectionOf(subjects, draft);
  if (!selected.includes(key)) return { ...draft, selectedSubjects: [...selected, key] };
  const others = selected.filter((other) => other !== key);
  return { ...draft, selectedSubjects: others.length ? others : selected };
}

/** Selects all subjects, or only the first if all are selected. */
export function toggleAll(subjects: PlanSubject[], draft: Draft): Draft {
  const pending = pendingKeys(subjects, draft);
  const hasAll = selectionOf(subjects, draft).length === pending.length;
  return { ...draft, selectedSubjects: hasAll ? pending.slice(0, 1) : pending };
}

/** Swaps a subject with the previous (-1) or next one (1). */
export function moveSubject(subjects: PlanSubject[], draft: Draft, key: string, by: -1 | 1): Draft {
  const order = plannedSubjects(subjects, draft).map((subject) => subject.key);
  const from = order.indexOf(key);
  const other = order[from + by];
  if (from < 0 || other === undefined) return draft;
  order[from] = other;
  order[from + by] = key;
  return { ...draft, subjectOrder: order };
}
