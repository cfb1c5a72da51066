import type { StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays, maxYMD, parseYMD } from '../../core/dates';
import { listOf } from '../../core/fields';
import { createMarkIndex } from './markIndex';
import { planDayText } from './planDays';
import { computePlanStats, type PlanStats } from './planStats';
import { buildStudiedSet, ownMarkOf, weightOf } from './planUnits';
import { buildStudyDays, projectEndDate, studyDaysLeft } from './studyDays';

const PACE_DAYS = 14;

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
  for (const { createdAt, level, mainTopic, topic, subTopic } of ticks) {
    const at = createdAt ? Date.parse(createdAt) : 0;
    const isToday = at >= midnight;
    if (!isToday && !(at >= start)) continue;
    const weight = weights.get(level, mainTopic, topic, subTopic) ?? 0;
    if (isToday) onToday += weight;
    else before += weight;
  }
  return { from, before, onToday };
}
type RecentWork = ReturnType<typeof recentWork>;

/**
 * Per study day. Today still runs, and so can only raise it: the evening's pace is that of the next
 * morning. Null until an earlier day has a tick: the first one of all would make any plan late.
 */
export function paceOf(
  { from, before, onToday }: RecentWork,
  { offDays }: Pick<SyllabusPlan, 'offDays'>,
  today: string,
): number | null {
  if (!before) return null;
  const daysTo = (last: string) =>
    Math.max(1, buildStudyDays(from, last, listOf(offDays)).studyDays.length);
  return Math.max(before / daysTo(addDays(today, -1)), (before + onToday) / daysTo(today));
}

type Rest = Pick<
  PlanStats,
  'remainingWeight' | 'remainingUnits' | 'behindWeight' | 'todayItems' | 'today'
>;

/**
 * Null when nothing is left, or nothing was done by which to tell. Today is one of the days until its
 * work is done: all that was due, or as much as on other days by somebody who is behind.
 */
export function projectFinishDate(
  { offDays }: Pick<SyllabusPlan, 'offDays'>,
  { remainingWeight, remainingUnits, behindWeight, todayItems, today }: Rest,
  pace: number | null,
  onToday: number,
): string | null {
  if (!pace || pace < 0 || remainingWeight <= 0) return null;
  const isTodayOver = onToday > 0 && (behindWeight ? onToday >= pace : !todayItems.length);
  // Chapters aren't split, so days are uneven: whoever has missed nothing isn't late by part of a day.
  const spare = behindWeight ? 0.001 : 0.999;
  const isLastChapter = remainingUnits === 1 && todayItems.length === 1;
  const days = isLastChapter ? 1 : Math.max(1, Math.ceil(remainingWeight / pace - spare));
  return projectEndDate(isTodayOver ? addDays(today, 1) : today, listOf(offDays), 1, days);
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
  const work = recentWork(plan, ticks, today);
  const pace = paceOf(work, plan, today);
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
    /** "Day 22 of 31"; null while the plan doesn't run. */
    dayText: planDayText(plan, today),
  };
}
export type PlanStanding = ReturnType<typeof planStandingOf>;
