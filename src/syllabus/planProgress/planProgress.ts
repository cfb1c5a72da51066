import type { DailyProgressRow } from '../../api/shapes/profile';
import type { PlanItem, StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { daysBetween, dowOf, localDateKey, maxYMD } from '../../core/dates';
import { listOf } from '../../core/fields';
import { percentOf } from '../../core/percent';
import { planLength } from '../plan/planDays';
import { computePlanStats, type PlanStats } from '../plan/planStats';
import { buildCompletionIndex, doneDateOf, isUnitDone, type StudiedSet } from '../plan/planUnits';
import { walkDays, type PlanProgressPoint } from './progressSeries';
import type { QuestionCountIndex } from './questionCounts';
import { heldWithin, showRange, type RangeAsked } from './shownRange';

// The plan measured against what was done: by day for a chart, and in all.

const MAX_SPAN = 3650;
const [MIN_WINDOW, MAX_WINDOW] = [45, 800];

/** For how many days the daily counts of answers are asked. */
export function planProgressWindowDays(plan: SyllabusPlan | null, today = localDateKey()): number {
  const days = plan?.startDate ? daysBetween(plan.startDate, today) + 1 : NaN;
  return Number.isFinite(days) ? Math.max(MIN_WINDOW, Math.min(MAX_WINDOW, days)) : MIN_WINDOW;
}

export interface PlanRecords {
  plan: SyllabusPlan | null;
  studiedSet: StudiedSet;
  progressItems: StudyProgressItem[];
  dailyDays: DailyProgressRow[];
  /** Per study day, where chapters don't say how many questions they have. */
  questionTarget?: number;
  questionCounts?: QuestionCountIndex | null;
  today?: string;
}

/** How much falls on each day. */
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

/** Before the start there is no point for today, and nothing is due. */
function topicTotals(stats: PlanStats, now: PlanProgressPoint | undefined) {
  const { totalUnits: total, doneUnits: done } = stats;
  const expected = now?.plannedTopics ?? 0;
  // Whoever is behind may have done others instead: those make up for none that is due.
  const open = stats.overdueItems.length + stats.todayItems.length;
  const cleared = stats.lead > 0 ? done : expected - open;
  return {
    total,
    done,
    remaining: stats.remainingUnits,
    /** Planned up to today. */
    expected,
    /** Planned for the days before: whatever of it isn't done is late. */
    expectedBefore: expected - (now?.dayPlannedTopics ?? 0),
    delta: stats.lead,
    donePct: stats.percent,
    /** More than 100 for somebody who is ahead. */
    adherencePct: expected ? percentOf(cleared, expected) : 100,
  };
}

function questionTotals(answered: ReturnType<typeof walkDays>['answered'], target: number) {
  const { solved, unique, correct, wrong, skipped } = answered;
  return {
    ...answered,
    /** Up to today. */
    target,
    repeats: Math.max(0, solved - unique),
    seen: solved + skipped,
    answered: correct + wrong,
    accuracy: percentOf(correct, correct + wrong),
    delta: solved - target,
    donePct: percentOf(solved, target),
    uniqueDonePct: percentOf(unique, target),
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

/** Day by day and in all. With thousands of chapters this takes a while. */
export function measurePlan(records: PlanRecords) {
  const { plan, studiedSet, questionTarget, questionCounts, today = localDateKey() } = records;
  const items = listOf(plan?.items);
  if (!plan?.startDate || !plan.endDate || !items.length) return NO_PLAN;
  const { startDate, endDate } = plan;
  const span = daysBetween(startDate, maxYMD(endDate, today));
  if (!(span >= 0 && span <= MAX_SPAN)) return NO_PLAN;

  const doneItems = items.filter((item) => isUnitDone(item, studiedSet));
  const tickDays = buildCompletionIndex(records.progressItems);
  /** What was done before the start, or nobody knows when, counts on the first day. */
  const doneDayOf = (item: PlanItem) =>
    heldWithin(doneDateOf(item, tickDays) ?? startDate, startDate, today);

  const rows = listOf(records.dailyDays).filter(({ date }) => date);
  const answersFrom = rows.length
    ? maxYMD(startDate, rows.reduce((a, b) => (b.date < a.date ? b : a)).date)
    : startDate;

  const questionsOn = sumByDay(items, plannedDateOf, questionCounts ?? (() => 0));
  const haveQuestions = [...questionsOn.values()].some((count) => count > 0);
  const perDayTarget = Math.max(0, Math.round(questionTarget || 0));
  const offDays = listOf(plan.offDays);
  const isStudyDay = (day: string) => day <= endDate && !offDays.includes(dowOf(day));
  function targetOf(day: string): number | null {
    if (haveQuestions) return questionsOn.get(day) ?? 0;
    if (day < answersFrom) return null;
    return isStudyDay(day) ? perDayTarget : 0;
  }

  const { points, planTarget, answered } = walkDays({
    startDate,
    count: span + 1,
    today,
    planned: sumByDay(items, plannedDateOf),
    done: sumByDay(doneItems, doneDayOf),
    targetOf,
    answers: new Map(rows.map((row) => [row.date, row])),
    answersFrom,
  });
  const now = points[daysBetween(startDate, today)];
  const stats = computePlanStats(plan, studiedSet, today);
  return {
    hasPlan: true as const,
    status: stats.status,
    startDate,
    /** The plan's own; the days go on to today when that is later. */
    endDate,
    today,
    dayCount: planLength(plan),
    points,
    topics: topicTotals(stats, now),
    questions: {
      ...questionTotals(answered, now?.targetQuestions ?? 0),
      /** Whether chapters bring their questions, or each study day the same number. */
      basis: haveQuestions ? ('syllabus' as const) : ('goal' as const),
      perDayTarget,
      planTarget,
      studyDays: points.filter(({ date }) => isStudyDay(date)).length,
      /** Whether answers are known only from a day after the start on. */
      partial: answersFrom > startDate,
      from: answersFrom,
    },
  };
}

/** The same with the days that a chart shows, which change with a tap. */
export function buildPlanProgress(
  measured: ReturnType<typeof measurePlan>,
  asked: RangeAsked,
  maxPoints = 200,
) {
  return measured.hasPlan ? { ...measured, ...showRange(measured, asked, maxPoints) } : measured;
}
export type PlanProgress = ReturnType<typeof buildPlanProgress>;
export type PlanProgressHeld = Extract<PlanProgress, { hasPlan: true }>;
