import type { PlanItem, StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays, daysBetween, localDateKey } from '../../core/dates';
import { listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { percentOf } from '../../core/percent';
import { studyProgressKey } from '../studyProgressKey';
import {
  countDone,
  ownMarkOf,
  splitDone,
  subjectKeyOf,
  totalWeightOf,
  weightOf,
  type StudiedSet,
} from './planUnits';
import { buildStudyDays, projectEndDate, studyDaysLeft } from './studyDays';

/** How far the plan is, and what it asks for from here on. A missed item outweighs all that is ahead. */
export function computePlanStats(
  plan: SyllabusPlan,
  studied: StudiedSet,
  today: string = localDateKey(),
) {
  const items = listOf(plan.items);
  const { done, left: pending } = splitDone(items, studied);
  const overdueItems = pending.filter(({ plannedDate }) => plannedDate < today);
  const todayItems = pending.filter(({ plannedDate }) => plannedDate === today);

  const totalWeight = totalWeightOf(items);
  const doneWeight = totalWeightOf(done);
  const remainingWeight = totalWeight - doneWeight;
  const behindWeight = totalWeightOf(overdueItems);
  const wanted = totalWeightOf(items.filter(({ plannedDate }) => plannedDate <= today));
  const aheadWeight = Math.max(0, doneWeight - wanted);
  const remainingStudyDays = studyDaysLeft(plan, today).length;
  // Chapters aren't split, so some days take more than the capacity: what is on its day still fits.
  const isKept = !behindWeight && remainingStudyDays > 0;
  return {
    today,
    totalUnits: items.length,
    doneUnits: done.length,
    remainingUnits: pending.length,
    totalWeight,
    doneWeight,
    remainingWeight,
    percent: percentOf(doneWeight, totalWeight),
    status: behindWeight
      ? ('behind' as const)
      : aheadWeight
        ? ('ahead' as const)
        : ('on-track' as const),
    behindWeight,
    aheadWeight,
    todayItems,
    overdueItems,
    remainingStudyDays,
    daysToDeadline: daysBetween(today, plan.endDate),
    requiredPerDay: remainingStudyDays ? remainingWeight / remainingStudyDays : remainingWeight,
    infeasible: !isKept && remainingWeight > (plan.dailyCapacity || 1) * remainingStudyDays,
  };
}
export type PlanStats = ReturnType<typeof computePlanStats>;

/**
 * The weight ticked per study day over the last days; null without a tick. A tick of a whole subject or
 * chapter doesn't count: it tells nothing of the pace.
 */
export function computeVelocity(
  plan: SyllabusPlan,
  ticks: StudyProgressItem[],
  days = 14,
  today: string = localDateKey(),
): number | null {
  const from = addDays(today, -days);
  const weights = new Map(
    listOf(plan.items).map((item) => [studyProgressKey(ownMarkOf(item)), weightOf(item)]),
  );
  const counted = ticks.flatMap((tick) => {
    const weight = weights.get(studyProgressKey(tick));
    const isRecent = tick.createdAt && localDateKey(new Date(tick.createdAt)) >= from;
    return weight && isRecent ? [weight] : [];
  });
  if (!counted.length) return null;
  const { studyDays } = buildStudyDays(from, addDays(today, -1), listOf(plan.offDays));
  return counted.reduce((sum, weight) => sum + weight, 0) / Math.max(1, studyDays.length);
}

/** The velocity of the last two weeks, and never from before the plan: a new one would seem late at once. */
export const computePace = (
  plan: SyllabusPlan,
  ticks: StudyProgressItem[],
  today: string,
): number | null =>
  computeVelocity(
    plan,
    ticks,
    Math.max(1, Math.min(14, daysBetween(plan.startDate, today))),
    today,
  );

/**
 * Null when nothing is left, or nothing was done by which to tell. Today is one of the days, unless all
 * that was due is done.
 */
export function projectFinishDate(
  { offDays }: Pick<SyllabusPlan, 'offDays'>,
  stats: Pick<
    PlanStats,
    'remainingWeight' | 'remainingUnits' | 'behindWeight' | 'todayItems' | 'today'
  >,
  pace: number | null,
): string | null {
  const { remainingWeight, remainingUnits, behindWeight, todayItems, today } = stats;
  if (!pace || pace < 0 || remainingWeight <= 0) return null;
  const isTodayOpen = behindWeight > 0 || todayItems.length > 0;
  // Chapters aren't split, so days are uneven: whoever has missed nothing isn't late by part of a day.
  const spare = behindWeight ? 0.001 : 0.999;
  const isLastChapter = remainingUnits === 1 && todayItems.length === 1;
  const days = isLastChapter ? 1 : Math.max(1, Math.ceil(remainingWeight / pace - spare));
  return projectEndDate(isTodayOpen ? today : addDays(today, 1), listOf(offDays), 1, days);
}

/** What is left ends after the deadline, by the days that are left or by the pace of the last ones. */
export const isPlanLate = (
  { endDate }: Pick<SyllabusPlan, 'endDate'>,
  { infeasible }: Pick<PlanStats, 'infeasible'>,
  finishDate: string | null,
): boolean => infeasible || (finishDate !== null && finishDate > endDate);

/** The items by day, the earliest first. */
export function groupByDate(items: PlanItem[], studied?: StudiedSet) {
  return [...groupBy(listOf(items), ({ plannedDate }) => plannedDate)]
    .sort(([a], [b]) => (a < b ? -1 : 1))
    .map(([date, group]) => {
      const doneCount = studied ? countDone(group, studied) : 0;
      return {
        date,
        items: group,
        weight: totalWeightOf(group),
        doneCount,
        allDone: doneCount === group.length,
      };
    });
}
export type PlanDateGroup = ReturnType<typeof groupByDate>[number];

export function subjectBreakdown({ items }: Pick<SyllabusPlan, 'items'>, studied: StudiedSet) {
  return [...groupBy(listOf(items), subjectKeyOf)].map(([key, group]) => {
    const done = countDone(group, studied);
    return {
      key,
      scope: group[0]!.scope,
      mainTopic: group[0]!.mainTopic,
      total: group.length,
      done,
      lastDate: group.reduce(
        (last, { plannedDate }) => (plannedDate > last ? plannedDate : last),
        '',
      ),
      percent: percentOf(done, group.length),
    };
  });
}
export type PlanSubjectRow = ReturnType<typeof subjectBreakdown>[number];
