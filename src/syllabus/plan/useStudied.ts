import type { StudyProgressItem } from '../../api/shapes/study';
import { buildStudiedSet } from './planUnits';

/** What is ticked at this moment. */
export function useStudied(ticks: StudyProgressItem[]) {
  'use memo';
  return buildStudiedSet(ticks);
}
