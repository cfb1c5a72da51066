import type { StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays, daysUpTo, localDateKey, maxYMD, parseYMD } from '../../core/dates';
import { listOf } from '../../core/fields';
import { createEntryIndex } from './entryIndex';
import { planDayText } from './planDays';
import { computePlanStats, type PlanStats } from './planStats';
import { buildStudiedSet, ownMarkOf, weightOf } from './planUnits';
import { buildRevisionDays } from './revisionDays';
import { isOffDay, projectEndDate, studyDaysLeft } from './studyDays';

const PACE_DAYS = 14;
const MIN_DAYS_FOR_PACE = 3;
/** By how many study days a gap must be longer than all others to be an exception. */
const MIN_EXTRA_GAP = 3;
/**
 * A pace that is short by at most two days' work still counts as meeting the deadline. Of fewer than five days, two
 * would be too many.
 */
const toleratedOf = (days: number): number => Math.min(2, 0.4 * days);

/**
 * The weight ticked on each day. Ticks of a whole subject or chapter are ignored: they often mark what
 * was known before, and say nothing about the pace.
 */
function workByDay({ items, startDate }: SyllabusPlan, ticks: StudyProgressItem[], today: string) {
  const weights = createEntryIndex<number>();
  for (const item of listOf(items)) weights.set(ownMarkOf(item), weightOf(item));
  const start = parseYMD(maxYMD(startDate, addDays(today, -PACE_DAYS))).getTime();
  const work = new Map<string, number>();
  for (const tick of ticks) {
    const { createdAt, level, mainTopic, topic, subTopic } = tick;
    const at = createdAt ? Date.parse(createdAt) : 0;
    const weight = at >= start && weights.get(level, mainTopic, topic, subTopic);
    if (!weight) continue;
    const day = localDateKey(new Date(at));
    work.set(day, (work.get(day) ?? 0) + weight);
    // The same chapter may be ticked under its old title, too.
    weights.set(tick, 0);
  }
  return work;
}

/**
 * The weight done in the two weeks up to `last`, and the number of study days it took, counted from the first
 * tick. One gap that is far longer than all others, such as an illness, says little about the pace: it counts
 * only as long as the second longest. Null while it lasts, and without a tick.
 */
function recentWork(
  work: ReadonlyMap<string, number>,
  last: string,
  { startDate, offDays }: SyllabusPlan,
) {
  let [done, activeDays] = [0, 0];
  // How many study days have no tick: before the first tick, between ticks, and since the last one.
  const gaps = [0];
  for (const day of daysUpTo(last, PACE_DAYS)) {
    const weight = work.get(day);
    const isStudyDay = day >= startDate && !isOffDay(parseYMD(day), offDays);
    if (weight) {
      done += weight;
      activeDays += isStudyDay ? 1 : 0;
      gaps.push(0);
    } else if (isStudyDay) gaps[gaps.length - 1]! += 1;
  }
  const [longest = 0, second = 0] = [...gaps].sort((a, b) => b - a);
  const limit = longest - second < MIN_EXTRA_GAP ? longest : second;
  const counted = gaps.slice(1);
  if (!done || counted.at(-1)! > limit) return null;
  return { done, days: counted.reduce((days, gap) => days + Math.min(gap, limit), activeDays) };
}

/**
 * The pace before `day`, and when the rest is done if work goes on at that pace from `day` on. Null while there are too
 * few days to judge by.
 *
 * Example: 12 chapters took 6 study days, and 10 are left. At that pace of 2 they take 5 more. If the plan has only 4, it
 * still ends on time: had the 12 chapters taken 2 days less (`toleratedOf`), the 10 would fit.
 */
function projectFrom(
  day: string,
  rest: number,
  plan: SyllabusPlan,
  work: ReadonlyMap<string, number>,
  plannedEnd: string,
) {
  const recent = recentWork(work, addDays(day, -1), plan);
  if (!recent || recent.days < MIN_DAYS_FOR_PACE) return null;
  const { done, days } = recent;
  /** How many study days the rest takes if what was done took `spent` days. */
  const daysFor = (spent: number) => (rest * spent) / done;
  const end = projectEndDate(day, listOf(plan.offDays), 1, Math.ceil(daysFor(days)));
  const daysLeft = studyDaysLeft(plan, day);
  function canEndBy(last: string) {
    const room = Math.max(1, daysLeft.filter((left) => left <= last).length);
    return day <= last && daysFor(days - toleratedOf(days)) <= room;
  }
  // Whoever keeps up with the plan ends with it, though the days to come are longer or lighter than those behind.
  const latest = [plannedEnd, plan.endDate].find(canEndBy);
  return { pace: done / days, end: latest && end > latest ? latest : end };
}

/**
 * The better of two projections, as of this morning and as of tonight: work done today must never make
 * it worse.
 */
function project(plan: SyllabusPlan, ticks: StudyProgressItem[], stats: PlanStats) {
  const { today, remainingWeight: rest, overdueItems, lastPlannedDay } = stats;
  const plannedEnd = overdueItems.length ? plan.endDate : lastPlannedDay;
  const work = workByDay(plan, ticks, today);
  const doneToday = work.get(today) ?? 0;
  const morning = projectFrom(today, rest + doneToday, plan, work, plannedEnd);
  const evening = doneToday
    ? projectFrom(addDays(today, 1), rest, plan, work, plannedEnd)
    : morning;
  if (!rest || !morning || !evening) return { pace: null, finishDate: null };
  return {
    pace: Math.max(morning.pace, evening.pace),
    finishDate: evening.end < morning.end ? evening.end : morning.end,
  };
}

/**
 * What the remaining days are too few for: the chapters, or only the revision after them. Judged by the
 * user's pace, or by the plan's own daily load while the pace is unknown.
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

/** How the user stands with the plan today. All screens take it from here, so that they agree. */
export function planStandingOf(plan: SyllabusPlan, ticks: StudyProgressItem[], today: string) {
  const studied = buildStudiedSet(ticks);
  const stats = computePlanStats(plan, studied, today);
  const { pace, finishDate } = project(plan, ticks, stats);
  const missingRoom = noRoomFor(plan, stats, finishDate);
  return {
    studied,
    stats,
    /** Weight per study day; null while it is unknown. */
    pace,
    /** The projected end at that pace; null while it is unknown. */
    finishDate,
    noRoomFor: missingRoom,
    /** The remaining work ends after the deadline. */
    isLate: missingRoom === 'chapters' || (finishDate !== null && finishDate > plan.endDate),
    /** Today's revision; null unless today is a revision day. */
    revision: stats.remainingStudyDays
      ? null
      : (buildRevisionDays(plan, studied).find(({ date }) => date === today) ?? null),
    /** "Day 22 of 31"; null while the plan doesn't run. */
    dayText: planDayText(plan, today),
  };
}
export type PlanStanding = ReturnType<typeof planStandingOf>;
