import type { CategoryTree } from '../../api/shapes/auth';
import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { buildSyllabusUnits, plainUnitKeyOf, type PlanUnit } from '../plan/planUnits';

/** Tells how many questions the syllabus has for a chapter of the plan. */
export type QuestionCountIndex = (item: PlanItem) => number;

/** Finds a chapter by its id, else by its titles. */
export function buildQuestionCountIndex(
  categories: Partial<CategoryTree['categories']> | undefined,
  scope: SyllabusPlan['scope'] = 'subject',
): QuestionCountIndex {
  const units = buildSyllabusUnits(categories, scope);
  const indexBy = (keyOf: (unit: PlanUnit) => string) =>
    new Map(units.map((unit) => [keyOf(unit), Number(unit.questionCount) || 0]));
  const byId = indexBy(({ subTopicId }) => subTopicId || '');
  // Built on demand: thousands of texts, which most plans never need.
  let byName: typeof byId | undefined;
  function findByName(item: PlanItem) {
    byName ??= indexBy(plainUnitKeyOf);
    return byName.get(plainUnitKeyOf(item));
  }
  return (item) =>
    (item.subTopicId ? byId.get(item.subTopicId) : undefined) ?? findByName(item) ?? 0;
}
