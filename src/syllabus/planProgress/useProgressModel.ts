import type { CategoryTree } from '../../api/shapes/auth';
import type { DailyProgressRow } from '../../api/shapes/profile';
import type { StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { buildStudiedSet } from '../plan/planUnits';
import type { Choice } from './choice';
import { buildPlanProgress, measurePlan } from './planProgress';
import { buildQuestionCountIndex } from './questionCounts';
import { PLAN_PROGRESS_RANGES } from './shownRange';

const MAX_POINTS = 120;

export interface ProgressRecords {
  today: string;
  plan: SyllabusPlan | null;
  ticks: StudyProgressItem[];
  /** `dailyDays` and `categories` are absent until both have loaded. */
  dailyDays?: DailyProgressRow[];
  categories?: CategoryTree['categories'];
  questionTarget: number;
}

function useQuestionCounts({ plan, categories }: ProgressRecords) {
  'use memo'; // Ticks don't change the question counts.
  const scope = plan?.scope;
  return buildQuestionCountIndex(categories, scope);
}

function useMeasuredPlan(records: ProgressRecords) {
  'use memo'; // Thousands of chapters are measured again when they change, not for each chosen range.
  const { today, plan, ticks, dailyDays, questionTarget } = records;
  const questionCounts = useQuestionCounts(records);
  return measurePlan({
    plan,
    studiedSet: buildStudiedSet(ticks),
    progressItems: ticks,
    dailyDays: dailyDays ?? [],
    questionTarget,
    questionCounts,
    today,
  });
}

/** The measured plan with the chosen range. */
export function useProgressModel(records: ProgressRecords, { range, from, to }: Choice) {
  'use memo';
  const measured = useMeasuredPlan(records);
  const isCustom = range === 'custom';
  const requested = {
    rangeDays: PLAN_PROGRESS_RANGES.find(({ key }) => key === range)?.days,
    rangeFrom: isCustom ? from : null,
    rangeTo: isCustom ? to : null,
  };
  return buildPlanProgress(measured, requested, MAX_POINTS);
}
