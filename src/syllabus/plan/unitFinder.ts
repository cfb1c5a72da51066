import type { CategoryTree } from '../../api/shapes/auth';
import { buildSyllabusUnits, plainUnitKeyOf, type PlanUnit } from './planUnits';

/** Returns a function that finds a planned unit among others by its id, else by its titles. */
export function createUnitFinder(units: PlanUnit[]) {
  const byId = new Map(units.map((unit) => [unit.subTopicId, unit]));
  // Built on demand: thousands of texts, which most plans never need.
  let byTitles: Map<string, PlanUnit> | undefined;
  function findByTitles(item: PlanUnit) {
    byTitles ??= new Map(units.map((unit) => [plainUnitKeyOf(unit), unit]));
    return byTitles.get(plainUnitKeyOf(item));
  }
  return (item: PlanUnit) => (item.subTopicId && byId.get(item.subTopicId)) || findByTitles(item);
}

/**
 * The units as today's syllabus has them. A plan keeps the ids and titles of its day, but the syllabus may have been
 * published anew since.
 */
export function unitsOfToday(items: PlanUnit[], syllabus: CategoryTree['categories'] | undefined) {
  const find = createUnitFinder(buildSyllabusUnits(syllabus, 'both'));
  return items.map((item) => find(item) ?? item);
}
