import type { CategoryTree } from '../../../../api/shapes/auth';
import type { StudyProgressItem, SyllabusPlan } from '../../../../api/shapes/study';
import { addDays, daysBetween, maxYMD } from '../../../../core/dates';
import {
  generatePlan,
  type GeneratedPlan,
  type PlanSettings,
} from '../../../../syllabus/plan/generatePlan';
import type { StudiedSet } from '../../../../syllabus/plan/planUnits';
import { projectEndDate } from '../../../../syllabus/plan/studyDays';
import type { SyllabusPlannerDraft } from '../plannerDraft';
import { plannedSubjects, selectionOf, type PlanSubject } from './planSubjects';

/** The syllabus and ticks that a draft is applied to. */
export interface Syllabus {
  categories: CategoryTree['categories'];
  subjects: PlanSubject[];
  ticks: StudyProgressItem[];
  studied: StudiedSet;
  today: string;
}

/** Longer than any plan the wizard allows. A corrupt stored date would block the app for minutes. */
const MAX_DAYS = 7300;

/** Counted from today, even for a plan with a past start date. */
export function endDateOf(
  draft: SyllabusPlannerDraft,
  { subjects, today }: Pick<Syllabus, 'subjects' | 'today'>,
): string {
  const { planMode, startDate, days, pace, weighting, offDays, bufferDays } = draft;
  const start = maxYMD(startDate, today);
  if (planMode !== 'pace') return addDays(start, Math.max(1, days));
  const weight = plannedSubjects(subjects, draft).reduce(
    (sum, subject) => sum + (weighting === 'count' ? subject.count : subject.weight),
    0,
  );
  return projectEndDate(start, offDays, pace, weight, bufferDays);
}

function generate(config: PlanSettings, syllabus: Syllabus): GeneratedPlan | null {
  const { categories, studied, ticks, today } = syllabus;
  if (!(daysBetween(config.startDate, config.endDate) <= MAX_DAYS)) return null;
  return generatePlan({ config, categories, studiedSet: studied, progressItems: ticks, today });
}

/** The plan that results from the choices. The preview is null when nothing is left to plan. */
export function planOfDraft(draft: SyllabusPlannerDraft, syllabus: Syllabus) {
  const { scope, startDate, mode, windowSize, weighting, offDays, bufferDays } = draft;
  const planned = plannedSubjects(syllabus.subjects, draft);
  const settings: PlanSettings = {
    scope,
    startDate,
    endDate: endDateOf(draft, syllabus),
    mode,
    windowSize,
    weighting,
    offDays,
    bufferDays,
    subjects: selectionOf(syllabus.subjects, draft),
    subjectOrder: planned.map(({ key }) => key),
    // 0 means that it follows from the number of days.
    dailyCapacity: draft.planMode === 'pace' ? draft.pace : 0,
  };
  return { settings, preview: planned.length ? generate(settings, syllabus) : null };
}
export type DraftPlan = ReturnType<typeof planOfDraft>;

/** True also when every day is an off day, as nothing is planned then. */
export const isTooTight = ({ overflows, studyDays }: GeneratedPlan): boolean =>
  overflows || !studyDays.length;

interface Objection {
  title: string;
  message: string;
}

/** The plan to save, or the reason why it can't be saved. */
export function checkPlan(
  { settings, preview }: DraftPlan,
  today: string,
): { plan: SyllabusPlan } | { objection: Objection } {
  const refuse = (title: string, message: string) => ({ objection: { title, message } });
  if (settings.endDate <= today) {
    return refuse('Check the dates', 'The finish date has to be in the future.');
  }
  if (!preview?.items.length) {
    return refuse('Nothing to plan', 'The syllabus is already fully ticked.');
  }
  if (isTooTight(preview)) {
    return refuse(
      'Too tight',
      "The syllabus doesn't fit in that window. Add days, cut off days, or shrink the revision buffer.",
    );
  }
  const { capacity, items } = preview;
  return { plan: { ...settings, dailyCapacity: capacity, autoRebalance: true, items } };
}
