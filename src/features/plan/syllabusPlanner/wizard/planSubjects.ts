import type { CategoryTree } from '../../../../api/shapes/auth';
import type { Scope } from '../../../../api/shapes/common';
import { groupBy } from '../../../../core/groupBy';
import {
  buildSyllabusUnits,
  isUnitDone,
  subjectKeyOf,
  unitWeight,
  type StudiedSet,
} from '../../../../syllabus/plan/planUnits';
import type { SyllabusPlannerDraft } from '../plannerDraft';

// Which subjects go into the plan, and in which order.

export interface PlanSubject {
  key: string;
  scope: Scope;
  title: string;
  /** How many subtopics are left, and how much they weigh when the chapters' sizes count. */
  count: number;
  weight: number;
}

/** All of the syllabus: worked out once, for thousands of subtopics take their time. */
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
      title: units[0]!.mainTopic,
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

/** Those ticked of which something is left; all when that is none of them. */
export function selectionOf(subjects: PlanSubject[], draft: Selection): string[] {
  const pending = pendingKeys(subjects, draft);
  const selected = (draft.selectedSubjects ?? []).filter((key) => pending.includes(key));
  return selected.length ? selected : pending;
}

/** What goes into the plan, in the user's order; what has no place in it comes last. */
export function plannedSubjects(subjects: PlanSubject[], draft: Draft): PlanSubject[] {
  const selected = selectionOf(subjects, draft);
  const places = new Map(draft.subjectOrder.map((key, place) => [key, place]));
  const placeOf = ({ key }: PlanSubject) => places.get(key) ?? draft.subjectOrder.length;
  return inScope(subjects, draft.scope)
    .filter(({ key }) => selected.includes(key))
    .sort((a, b) => placeOf(a) - placeOf(b));
}

/** The choices as they stand for a syllabus and a scope. */
export function settle(subjects: PlanSubject[], given: Draft): Draft {
  // Of a scope that the syllabus doesn't have (any more) nothing could be planned, and where there is
  // only one, nothing offers the other.
  const first = subjects[0]?.scope ?? 'subject';
  const scope = inScope(subjects, given.scope).length ? given.scope : first;
  const draft = { ...given, scope };
  return {
    ...draft,
    selectedSubjects: selectionOf(subjects, draft),
    subjectOrder: plannedSubjects(subjects, draft).map(({ key }) => key),
  };
}

/** One always stays ticked. */
export function toggleSubject(subjects: PlanSubject[], draft: Draft, key: string): Draft {
  const selected = selectionOf(subjects, draft);
  if (!selected.includes(key)) return { ...draft, selectedSubjects: [...selected, key] };
  const others = selected.filter((other) => other !== key);
  return { ...draft, selectedSubjects: others.length ? others : selected };
}

/** All, or only the first when all are ticked. */
export function toggleAll(subjects: PlanSubject[], draft: Draft): Draft {
  const pending = pendingKeys(subjects, draft);
  const hasAll = selectionOf(subjects, draft).length === pending.length;
  return { ...draft, selectedSubjects: hasAll ? pending.slice(0, 1) : pending };
}

/** Changes places with the one before (-1) or after it (1). */
export function moveSubject(subjects: PlanSubject[], draft: Draft, key: string, by: -1 | 1): Draft {
  const order = plannedSubjects(subjects, draft).map((subject) => subject.key);
  const from = order.indexOf(key);
  const other = order[from + by];
  if (from < 0 || other === undefined) return draft;
  order[from] = other;
  order[from + by] = key;
  return { ...draft, subjectOrder: order };
}
