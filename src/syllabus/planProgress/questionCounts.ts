import type { CategoryTree } from '../../api/shapes/auth';
import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { buildSyllabusUnits } from '../plan/planUnits';
import { createUnitFinder } from '../plan/unitFinder';

/** Tells how many questions the syllabus has for a chapter of the plan. */
export type QuestionCountIndex = (item: PlanItem) => number;

export function buildQuestionCountIndex(
  categories: Partial<CategoryTree['categories']> | undefined,
  scope: SyllabusPlan['scope'] = 'subject',
): QuestionCountIndex {
  const find = createUnitFinder(buildSyllabusUnits(categories, scope));
  return (item) => Number(find(item)?.questionCount) || 0;
}
