import type { DailyProgressRow } from '../../api/shapes/profile';
import type { PlanItem, StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { clampBetween } from '../../core/clampBetween';
import { daysBetween, localDateKey, maxYMD, parseYMD } from '../../core/dates';
import { listOf } from '../../core/fields';
import { percentDone, percentOf } from '../../core/percent';
import { planLength } from '../plan/planDays';
import { computePlanStats, type PlanStats } from '../plan/planStats';
import { buildCompletionIndex, doneDateOf, isUnitDone, type StudiedSet } from '../plan/planUnits';
import { isOffDay } from '../plan/studyDays';
import { accumulateDays, type PlanProgressPoint } from './progressSeries';
import type { QuestionCountIndex } from './questionCounts';
import { clampDay, showRange, type RequestedRange } from './shownRange';

// Compares the plan with what was done: day by day for a chart, and in total.

const MAX_SPAN = 3650;
const [MIN_WINDOW, MAX_WINDOW] = [45, 800];

/** The number of days for which daily answer counts are requested. */
export function planProgressWindowDays(plan: SyllabusPlan | null, today = localDateKey()): number {
  const days = plan?.startDate ? daysBetween(plan.startDate, today) + 1 : NaN;
  return Number.isFinite(days) ? Math.max(MIN_WINDOW, Math.min(MAX_WINDOW, days)) : MIN_WINDOW;
}

export interface PlanRecords {
  plan: SyllabusPlan | null;
  studiedSet: StudiedSet;
  progressItems: StudyProgressItem[];
  dailyDays: DailyProgressRow[];
  /** Questions per study day; used when the syllabus has no question counts. */
  questionTarget?: number;
  questionCounts?: QuestionCountIndex | null;
  today?: string;
}

/** The sum of the items' amounts on each day. */
function sumByDay(
  items: PlanItem[],
  dayOf: (item: PlanItem) => string,
  amountOf: (item: PlanItem) => number = () => 1,
) {
  const sums = new Map<string, number>();
  for (const item of items) {
    const day = dayOf(item);
    sums.set(day, (sums.get(day) ?? 0) + amountOf(item));
  }
  return sums;
}

const plannedDateOf = ({ plannedDate }: PlanItem) => plannedDate;

/** `todayPoint` is undefined before the plan starts, when nothing is due. */
function topicTotals(stats: PlanStats, todayPoint: PlanProgressPoint | undefined) {
  const { totalUnits: total, doneUnits: done } = stats;
  const expected = todayPoint?.plannedTopics ?? 0;
  const due = expected - stats.todayItems.length;
  return {
    total,
    done,
    remaining: stats.remainingUnits,
    /** Planned up to and including today. */
    expected,
    /** Planned up to yesterday, and what is done of today's: the rest of today isn't due yet. */
    due,
    /** Planned up to yesterday: whatever of it isn't done is late. */
    expectedBefore: expected - (todayPoint?.dayPlannedTopics ?? 0),
    delta: stats.lead,
    donePct: stats.percent,
    /** How much is done of what is due. */
    adherencePct: percentDone(due - stats.overdueItems.length, due),
  };
}

function questionTotals(
  answered: ReturnType<typeof accumulateDays>['answered'],
  todayPoint: PlanProgressPoint | undefined,
) {
  const { solved, unique, correct, wrong, skipped } = answered;
  const target = todayPoint?.targetQuestions ?? 0;
  const targetBefore = target - (todayPoint?.dayTargetQuestions ?? 0);
  /** Of today's target, only what is already answered is due. Null while nothing is. */
  function shareOfDue(count: number): number | null {
    const due = clampBetween(count, targetBefore, target);
    return due > 0 ? percentOf(count, due) : null;
  }
  return {
    ...answered,
    /** The target up to and including today. */
    target,
    repeats: Math.max(0, solved - unique),
    seen: solved + skipped,
    answered: correct + wrong,
    accuracy: percentOf(correct, correct + wrong),
    delta: solved - target,
    donePct: shareOfDue(solved),
    uniqueDonePct: shareOfDue(unique),
  };
}

const NO_PLAN = {
  hasPlan: false as const,
  status: 'on-track' as const,
  points: [],
  days: [],
  range: null,
  topics: null,
  questions: null,
};

/** Measures the plan day by day and in total. Slow with thousands of chapters, so its result is memoised. */
export function measurePlan(records: PlanRecords) {
  const { plan, studiedSet, questionTarget, questionCounts, today = localDateKey() } = records;
  const items = listOf(plan?.items);
  if (!plan?.startDate || !plan.endDate || !items.length) return NO_PLAN;
  const { startDate, endDate } = plan;
  const span = daysBetween(startDate, maxYMD(endDate, today));
  if (!(span >= 0 && span <= MAX_SPAN)) return NO_PLAN;

  const doneItems = items.filter((item) => isUnitDone(item, studiedSet));
  const tickDays = buildCompletionIndex(records.progressItems);
  /** Chapters done before the start, or at an unknown time, count on the first day. */
  const doneDayOf = (item: PlanItem) =>
    clampDay(doneDateOf(item, tickDays) ?? startDate, startDate, today);

  const rows = listOf(records.dailyDays).filter(({ date }) => date);
  const answersFrom = rows.length
    ? maxYMD(startDate, rows.reduce((a, b) => (b.date < a.date ? b : a)).date)
    : startDate;

  const questionsOn = sumByDay(items, plannedDateOf, questionCounts ?? (() => 0));
  const haveQuestions = [...questionsOn.values()].some((count) => count > 0);
  const perDayTarget = Math.max(0, Math.round(questionTarget || 0));
  const isStudyDay = (day: string) => day <= endDate && !isOffDay(parseYMD(day), plan.offDays);
  function targetOf(day: string): number | null {
    if (haveQuestions) return questionsOn.get(day) ?? 0;
    if (day < answersFrom) return null;
    return isStudyDay(day) ? perDayTarget : 0;
  }

  const { points, planTarget, answered } = accumulateDays({
    startDate,
    count: span + 1,
    today,
    planned: sumByDay(items, plannedDateOf),
    done: sumByDay(doneItems, doneDayOf),
    targetOf,
    answers: new Map(rows.map((row) => [row.date, row])),
    answersFrom,
  });
  const todayPoint = points[daysBetween(startDate, today)];
  const stats = computePlanStats(plan, studiedSet, today);
  return {
    hasPlan: true as const,
    status: stats.status,
    startDate,
    /** The plan's deadline; `points` go on to today when that is later. */
    endDate,
    today,
    dayCount: planLength(plan),
    points,
    topics: topicTotals(stats, todayPoint),
    questions: {
      ...questionTotals(answered, todayPoint),
      /** Where the target comes from: the chapters' question counts, or a fixed number per study day. */
      basis: haveQuestions ? ('syllabus' as const) : ('goal' as const),
      perDayTarget,
      planTarget,
      studyDays: points.filter(({ date }) => isStudyDay(date)).length,
      /** Whether the answers of the plan's first days are unknown. */
      partial: answersFrom > startDate,
      from: answersFrom,
    },
  };
}

/** Adds the days that the chart shows. Apart from `measurePlan`, because a tap on another range must be fast. */
export function buildPlanProgress(
  measured: ReturnType<typeof measurePlan>,
  requested: RequestedRange,
  maxPoints = 200,
) {
  return measured.hasPlan
    ? { ...measured, ...showRange(measured, requested, maxPoints) }
    : measured;
}
export type PlanProgress = ReturnType<typeof buildPlanProgress>;
export type PlanMeasurement = Extract<PlanProgress, { hasPlan: true }>;
