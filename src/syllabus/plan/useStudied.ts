/*
 * Turns a list of ticks into a set for lookups, rebuilt only when the list changes.
 */
import type { StudyProgressItem } from '../../api/shapes/study';
import { buildStudiedSet } from './planUnits';

/** The current ticks, undebounced. */
export function useStudied(ticks: StudyProgressItem[]) {
  'use memo';
  return buildStudiedSet(ticks);
}
