import { studyProgressApi } from '../../../api/studyProgressApi';
import { syllabusPlanApi } from '../../../api/syllabusPlanApi';
import { buildStudiedSet } from '../../../syllabus/plan/planUnits';

/**
 * The current plan and ticks, read from the store. Every change of the plan must start from them: those
 * that the screen last rendered may be outdated.
 */
export function readCurrentPlan(state: unknown) {
  const { getSyllabusPlan } = syllabusPlanApi.endpoints;
  const { getStudyProgress } = studyProgressApi.endpoints;
  const { data: plan } = getSyllabusPlan.select()(state as never);
  const { data: ticks } = getStudyProgress.select()(state as never);
  // No plan without its ticks: every chapter would count as unfinished.
  return { plan: (ticks && plan?.data) ?? null, studied: buildStudiedSet(ticks?.data) };
}
