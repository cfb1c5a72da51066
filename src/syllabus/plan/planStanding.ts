import type { StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays, localDateKey, maxYMD, parseYMD } from '../../core/dates';
import { listOf } from '../../core/fields';
import { createMarkIndex } from './markIndex';
import { planDayText } from './planDays';
import { computePlanStats, type PlanStats } from './planStats';
import { buildStudiedSet, lastDoneDay, ownMarkOf, weightOf } from './planUnits';
import { buildRevisionDays } from './revisionDays';
import { buildStudyDays, planDaysOf, projectEndDate, studyDaysLeft } from './studyDays';

const PACE_DAYS = 14;
const DAYS_BEFORE_PACE = 3;

/**
 * The weight ticked lately, never from before the plan: a new one would seem late at once. A tick of a
 * whole subject or chapter doesn't count: it tells nothing of the pace.
 */
export function recentWork(plan: SyllabusPlan, ticks: StudyProgressItem[], today: string) {
  const from = maxYMD(plan.startDate, addDays(today, -PACE_DAYS));
  const start = parseYMD(from).getTime();
  const midnight = parseYMD(today).getTime();
  const weights = createMarkIndex<number>();
  for (const item of listOf(plan.items)) weights.set(ownMarkOf(item), weightOf(item));
  let [before, onToday] = [0, 0];
  const days = new Set<string>();
  for (const { createdAt, level, mainTopic, topic, subTopic } of ticks) {
    const at = createdAt ? Date.parse(createdAt) : 0;
    const isToday = at >= midnight;
    if (!isToday && !(at >= start)) continue;
    const weight = weights.get(level, mainTopic, topic, subTopic) ?? 0;
    if (weight) days.add(localDateKey(new Date(at)));
    if (isToday) onToday += weight;
    else before += weight;
  }
  return { from, before, onToday, days };
}
type RecentWork = ReturnType<typeof recentWork>;

/**
 * The weight done per study day: 6 in three days are 2. Today counts only if that raises the pace, which would
 * else fall each midnight. A day kept for revision counts only if something new was studied. Null for the
 * first three study days: by a light one alone, any plan would be late.
 */
export function paceOf(
  { from, before, onToday, days }: RecentWork,
  plan: SyllabusPlan,
  today: string,
): number | null {
  const { studyDays: all, bufferDates } = planDaysOf(plan);
  const isKnown = all.filter((day) => day < today).length >= DAYS_BEFORE_PACE;
  if (!before || !isKnown) return null;
  const forRevision = new Set(bufferDates);
  const daysTo = (last: string) => {
    const { studyDays } = buildStudyDays(from, last, listOf(plan.offDays));
    return Math.max(1, studyDays.filter((day) => !forRevision.has(day) || days.has(day)).length);
  };
  return Math.max(before / daysTo(addDays(today, -1)), (before + onToday) / daysTo(today));
}

type Rest = Pick<
  PlanStats,
  'remainingWeight' | 'remainingUnits' | 'requiredPerDay' | 'behindWeight' | 'todayItems' | 'today'
>;

/**
 * The day on which the rest is done: 10 left at a pace of 2 take five days. Today is the first of them unless
 * its work is done: all that was due, or a usual day's work for somebody who is behind. Whoever has missed nothing
 * is in time, as a plan's days are uneven, unless they are far too slow. Null when nothing is left, or there is no
 * pace yet.
 */
export function projectFinishDate(
  { offDays, endDate }: Pick<SyllabusPlan, 'offDays' | 'endDate'>,
  { remainingWeight, remainingUnits, requiredPerDay, behindWeight, todayItems, today }: Rest,
  pace: number | null,
  onToday: number,
): string | null {
  if (!pace || pace < 0 || remainingWeight <= 0) return null;
  const isTodayOver = onToday > 0 && (behindWeight ? onToday >= pace : !todayItems.length);
  const isLastChapter = remainingUnits === 1 && todayItems.length === 1;
  // By the way it is divided, seven days can be 7.000000000000001.
  const days = isLastChapter ? 1 : Math.max(1, Math.ceil(remainingWeight / pace - 0.001));
  const end = projectEndDate(isTodayOver ? addDays(today, 1) : today, listOf(offDays), 1, days);
  const isKept = !behindWeight && pace >= requiredPerDay / 2 && today <= endDate;
  return isKept && end > endDate ? endDate : end;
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
  const lastDay = stats.remainingUnits ? '' : lastDoneDay(listOf(plan.items), studied);
  // Nobody gets slower by having finished.
  const paceDay = lastDay && lastDay < today ? addDays(lastDay, 1) : today;
  const work = recentWork(plan, ticks, paceDay);
  const pace = paceOf(work, plan, paceDay);
  const finishDate = projectFinishDate(plan, stats, pace, work.onToday);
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
