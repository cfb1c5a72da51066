import type { CategoryTree } from '../../api/shapes/auth';
import type { PlanItem, SyllabusPlan } from '../../api/shapes/study';
import { buildSyllabusUnits, plainUnitKeyOf } from '../plan/planUnits';

/** How many questions each piece of the syllabus has. */
export interface QuestionCountIndex {
  byId: ReadonlyMap<string, number>;
  byName: ReadonlyMap<string, number>;
  size: number;
}

export function buildQuestionCountIndex(
  categories: Partial<CategoryTree['categories']> | undefined,
  scope: SyllabusPlan['scope'] = 'subject',
): QuestionCountIndex {
  const byId = new Map<string, number>();
  const byName = new Map<string, number>();
  for (const unit of buildSyllabusUnits(categories, scope)) {
    const count = Number(unit.questionCount) || 0;
    if (unit.subTopicId) byId.set(unit.subTopicId, count);
    byName.set(plainUnitKeyOf(unit), count);
  }
  return { byId, byName, size: byId.size + byName.size };
}

/** By its identifier if that is known, else by its titles. */
export const questionCountOf = (item: PlanItem, { byId, byName }: QuestionCountIndex): number =>
  byId.get(item.subTopicId ?? '') ?? byName.get(plainUnitKeyOf(item)) ?? 0;
