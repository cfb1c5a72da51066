import type { StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays, daysUpTo, localDateKey, maxYMD, parseYMD } from '../../core/dates';
import { listOf } from '../../core/fields';
import { createMarkIndex } from './markIndex';
import { planDayText } from './planDays';
import { computePlanStats, type PlanStats } from './planStats';
import { buildStudiedSet, ownMarkOf, weightOf } from './planUnits';
import { buildRevisionDays } from './revisionDays';
import { buildStudyDays, projectEndDate, studyDaysLeft } from './studyDays';

const PACE_DAYS = 14;
const DAYS_BEFORE_PACE = 3;
const DAYS_OF_PAUSE = 7;
/** Whoever is short by no more than so many days' work still keeps the deadline. */
const SPARE_DAYS = 2;

/**
 * The weight ticked on each day of the plan. A tick of a whole subject or chapter doesn't count: it tells nothing of
 * the pace.
 */
function workByDay({ items, startDate }: SyllabusPlan, ticks: StudyProgressItem[], today: string) {
  const weights = createMarkIndex<number>();
  for (const item of listOf(items)) weights.set(ownMarkOf(item), weightOf(item));
  const start = parseYMD(maxYMD(startDate, addDays(today, -PACE_DAYS))).getTime();
  const work = new Map<string, number>();
  for (const { createdAt, level, mainTopic, topic, subTopic } of ticks) {
    const at = createdAt ? Date.parse(createdAt) : 0;
    const weight = at >= start && weights.get(level, mainTopic, topic, subTopic);
    if (!weight) continue;
    const day = localDateKey(new Date(at));
    work.set(day, (work.get(day) ?? 0) + weight);
  }
  return work;
}

/** What was done in the two weeks up to a day, and in how many study days. They begin with a tick, anew after a pause. */
function recentWork(work: ReadonlyMap<string, number>, last: string, offDays: number[]) {
  let [done, idle, first] = [0, 0, ''];
  for (const day of daysUpTo(last, PACE_DAYS).reverse()) {
    const weight = work.get(day) ?? 0;
    idle = weight ? 0 : idle + 1;
    if (idle === DAYS_OF_PAUSE) break;
    if (weight) first = day;
    done += weight;
  }
  return { done, days: first ? buildStudyDays(first, last, offDays).studyDays.length : 0 };
}

/**
 * The pace up to a day, and when the rest is done if that day is the first to go on at it: 10 left at a pace of 2 take
 * five days. Null while too few days have passed to tell.
 */
function projectFrom(
  day: string,
  rest: number,
  plan: SyllabusPlan,
  work: ReadonlyMap<string, number>,
) {
  const { endDate } = plan;
  const offDays = listOf(plan.offDays);
  const { done, days } = recentWork(work, addDays(day, -1), offDays);
  if (days < DAYS_BEFORE_PACE) return null;
  const pace = done / days;
  // By the way it is divided, seven days can be 7.000000000000001.
  const end = projectEndDate(day, offDays, 1, Math.ceil(rest / pace - 0.001));
  const needed = rest / Math.max(1, studyDaysLeft(plan, day).length);
  const isKept = day <= endDate && done >= needed * (days - SPARE_DAYS);
  return { pace, end: isKept && end > endDate ? endDate : end };
}

/** As in the morning, or as if today were over, whichever is better: what is done today can only help. */
function project(plan: SyllabusPlan, ticks: StudyProgressItem[], rest: number, today: string) {
  const work = workByDay(plan, ticks, today);
  const onToday = work.get(today) ?? 0;
  const morning = projectFrom(today, rest + onToday, plan, work);
  const evening = onToday ? projectFrom(addDays(today, 1), rest, plan, work) : morning;
  if (!rest || !morning || !evening) return { pace: null, finishDate: null };
  return {
    pace: Math.max(morning.pace, evening.pace),
    finishDate: evening.end < morning.end ? evening.end : morning.end,
  };
}

/**
 * What the days that are left are too few for: the chapters, or only the revision after them. Told by
 * the user's pace, and until there is one by the plan's own load.
 */
function noRoomFor(
  plan: SyllabusPlan,
  { infeasible, remainingWeight, today }: PlanStats,
  finishDate: string | null,
): 'chapters' | 'revision' | null {
  if (!infeasible) return null;
  const { endDate, offDays, dailyCapacity } = plan;
  const end =
    finishDate ?? projectEndDate(today, listOf(offDays), dailyCapacity || 1, remainingWeight);
  if (end > endDate) return 'chapters';
  return end > (studyDaysLeft(plan, today).at(-1) ?? '') ? 'revision' : null;
}

/** How the user stands with the plan today: every screen that speaks of it asks here. */
export function planStandingOf(plan: SyllabusPlan, ticks: StudyProgressItem[], today: string) {
  const studied = buildStudiedSet(ticks);
  const stats = computePlanStats(plan, studied, today);
  const { pace, finishDate } = project(plan, ticks, stats.remainingWeight, today);
  const lacking = noRoomFor(plan, stats, finishDate);
  return {
    studied,
    stats,
    /** In weight a study day; null when that can't be told. */
    pace,
    /** At that pace; null when that can't be told. */
    finishDate,
    noRoomFor: lacking,
    /** What is left ends after the deadline. */
    isLate: lacking === 'chapters' || (finishDate !== null && finishDate > plan.endDate),
    /** What there is to revise today; null on other days. */
    revision: stats.remainingStudyDays
      ? null
      : (buildRevisionDays(plan, studied).find(({ date }) => date === today) ?? null),
    /** "Day 22 of 31"; null while the plan doesn't run. */
    dayText: planDayText(plan, today),
  };
}
export type PlanStanding = ReturnType<typeof planStandingOf>;
