import type { PlanItem, StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { dowOf, localDateKey, maxYMD, parseYMD, WEEKDAYS } from '../../core/dates';
import { listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { canBeJudged } from '../../core/judgedPeriods';
import { percentOf } from '../../core/percent';
import { planDayOf } from './planDays';
import { plannedDaysOf, type PlannedDays } from './plannedDays';
import {
  buildCompletionIndex,
  countDone,
  doneDateOf,
  isUnitDone,
  type CompletionIndex,
  type StudiedSet,
} from './planUnits';
import { isOffDay } from './studyDays';

/** How a day of the plan went. */
export const DAY_STATUS = {
  CLEARED: 'cleared',
  PARTIAL: 'partial',
  MISSED: 'missed',
  BONUS: 'bonus',
  REST: 'rest',
  /** Some chapters were studied, but how many had been planned is no longer known (see `plannedDays`). */
  STUDIED: 'studied',
} as const;
export type DayStatus = (typeof DAY_STATUS)[keyof typeof DAY_STATUS];

interface Counts {
  planned: number | null;
  /** How many chapters are still planned for the day, without those moved to later days. */
  left: number;
  /** How many of the day's own chapters are done, on whichever day. */
  done: number;
  /** How many chapters were studied on the day, whichever day they were planned for. */
  studied: number;
}

/** Judges a day for all screens that show it, so that they agree. */
export function statusOf({ planned, left, done, studied }: Counts): DayStatus {
  // If no chapter is left on the day, all were moved to later days: it was missed.
  if (planned === null) return left || studied ? DAY_STATUS.STUDIED : DAY_STATUS.MISSED;
  if (!planned) return studied ? DAY_STATUS.BONUS : DAY_STATUS.REST;
  if (done === planned) return DAY_STATUS.CLEARED;
  return done ? DAY_STATUS.PARTIAL : DAY_STATUS.MISSED;
}

/** The chapters by the day on which they were done. */
export const studiedByDay = (items: PlanItem[], tickDays: CompletionIndex) =>
  groupBy(items, (item) => doneDateOf(item, tickDays) ?? undefined);

/**
 * How each day of the plan went, up to today. A day is judged by its own chapters, whenever they were
 * done. If the 14th has two, one done that day and one on the 16th, the 14th is cleared, with 1 on
 * time. The 16th is still missed if its own chapters are open, but it continues the streak, as
 * something was studied.
 */
export function buildStudyHistory(
  plan: SyllabusPlan,
  ticks: StudyProgressItem[],
  studied: StudiedSet,
  today: string = localDateKey(),
  savedDays: PlannedDays | null = null,
) {
  const { items, startDate, offDays } = plan;
  const all = listOf(items);
  const tickDays = buildCompletionIndex(ticks);
  const plannedDays = plannedDaysOf(plan, studied, savedDays, today);
  const plannedOn = groupBy(all, ({ plannedDate }) => plannedDate);
  const studiedOn = studiedByDay(all, tickDays);

  const dates = [...new Set([...Object.keys(plannedDays), ...studiedOn.keys()])]
    .filter((date) => date >= startDate && date <= today)
    .sort();
  const dated = dates.map((date) => {
    const left = plannedOn.get(date) ?? [];
    const done = studiedOn.get(date) ?? [];
    const { [date]: plannedCount = 0 } = plannedDays;
    const planned = plannedCount === null ? done : left;
    const doneCount = countDone(planned, studied);
    return {
      date,
      /** Null after the deadline. */
      dayNumber: planDayOf(plan, date),
      /**
       * The day's chapters, without those moved to later days; if their number is unknown, those
       * studied on the day.
       */
      planned,
      /** How many chapters the day had, including those moved away since; 0 if that is unknown. */
      plannedCount: plannedCount ?? 0,
      /** How many of `planned` are done, on whichever day. */
      doneCount,
      onTimeCount: planned.filter((item) => (doneDateOf(item, tickDays) ?? '~') <= date).length,
      studiedCount: done.length,
      isOffDay: isOffDay(parseYMD(date), offDays),
      isToday: date === today,
      status: statusOf({
        planned: plannedCount,
        left: left.length,
        done: doneCount,
        studied: done.length,
      }),
    };
  });

  const days = dated.filter(({ status }) => status !== DAY_STATUS.REST);
  const past = days.filter(({ isToday }) => !isToday);
  type Day = (typeof days)[number];
  const isStudied = ({ studiedCount }: Day) => studiedCount > 0;
  const isCleared = ({ status }: Day) => status === DAY_STATUS.CLEARED;
  const judgedBy = (hasGoneWell: (day: Day) => boolean) =>
    days.filter((day) => canBeJudged(day.date, today, hasGoneWell(day)));
  const judgedDays = judgedBy(isStudied);
  // Today can be studied and not yet cleared.
  const clearableDays = judgedBy(isCleared);
  // Days after the plan was finished don't count against the user.
  const isDone = all.every((item) => isUnitDone(item, studied));
  const lastStudied = [...studiedOn.keys()].reduce(maxYMD, '');
  const daysToShowUp = judgedDays.filter(({ date }) => !isDone || date <= lastStudied);
  const count = (status: DayStatus) => clearableDays.filter((day) => day.status === status).length;
  const clearedDays = count(DAY_STATUS.CLEARED);
  const studyDaysElapsed = clearableDays.filter(({ plannedCount }) => plannedCount > 0).length;

  let [currentStreak, bestStreak] = [0, 0];
  for (const day of judgedDays) {
    currentStreak = isStudied(day) || isCleared(day) ? currentStreak + 1 : 0;
    bestStreak = Math.max(bestStreak, currentStreak);
  }

  const byWeekday = WEEKDAYS.map((dow) => {
    const itsDays = past.filter(({ date }) => dowOf(date) === dow);
    return { dow, count: itsDays.reduce((sum, { studiedCount }) => sum + studiedCount, 0) };
  });
  const [best, second] = byWeekday.sort((a, b) => b.count - a.count);

  return {
    days,
    past,
    /** The past days, and today once something was studied. */
    judgedDays,
    /** How many days are known to have had chapters: the past ones, and today once it is cleared. */
    studyDaysElapsed,
    /** The number of planned chapters is known for every past day. */
    areAllDaysKnown: studyDaysElapsed + count(DAY_STATUS.BONUS) === clearableDays.length,
    clearedDays,
    missedDays: count(DAY_STATUS.MISSED),
    activeDays: judgedDays.filter(isStudied).length,
    currentStreak,
    bestStreak,
    /** How many days of the plan have passed since something was last studied. */
    missedStreak: judgedDays.length - 1 - judgedDays.findLastIndex(isStudied),
    clearRate: percentOf(clearedDays, studyDaysElapsed),
    showUpRate: percentOf(daysToShowUp.filter(isStudied).length, daysToShowUp.length),
    /** Null when no day stands out. */
    bestWeekday: best!.count > second!.count ? best! : null,
  };
}
export type StudyHistory = ReturnType<typeof buildStudyHistory>;
export type StudyHistoryDay = StudyHistory['days'][number];
