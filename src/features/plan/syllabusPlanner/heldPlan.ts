import { studyProgressApi } from '../../../api/studyProgressApi';
import { syllabusPlanApi } from '../../../api/syllabusPlanApi';
import { buildStudiedSet } from '../../../syllabus/plan/planUnits';

/**
 * The plan and what is ticked at this very moment. Whatever changes the plan reads them here: what the
 * screen was drawn with may have been ticked or replaced since.
 */
export function heldPlan(state: unknown) {
  const { getSyllabusPlan } = syllabusPlanApi.endpoints;
  const { getStudyProgress } = studyProgressApi.endpoints;
  const { data: plan } = getSyllabusPlan.select()(state as never);
  const { data: ticks } = getStudyProgress.select()(state as never);
  // Without the ticks everything would count as unfinished.
  return { plan: (ticks && plan?.data) ?? null, studied: buildStudiedSet(ticks?.data) };
}
