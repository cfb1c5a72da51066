import type { PlanItem, StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { addDays, dowOf, localDateKey, maxYMD, WEEKDAYS } from '../../core/dates';
import { listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { percentOf } from '../../core/percent';
import { planDayOf } from './planDays';
import {
  buildCompletionIndex,
  countDone,
  doneDateOf,
  isUnitDone,
  type StudiedSet,
} from './planUnits';
import { buildStudyDays } from './studyDays';

/** How a day of the plan went. */
const DAY_STATUS = {
  CLEARED: 'cleared',
  PARTIAL: 'partial',
  MISSED: 'missed',
  BONUS: 'bonus',
  REST: 'rest',
} as const;
export type DayStatus = (typeof DAY_STATUS)[keyof typeof DAY_STATUS];

/** On which day each item was done. */
export function doneDatesOf(items: PlanItem[], ticks: StudyProgressItem[]) {
  const tickDays = buildCompletionIndex(ticks);
  return new Map(items.map((item) => [item, doneDateOf(item, tickDays)]));
}

/**
 * The latest day on which a rebalance can have moved chapters. It moves all that is open: there was none
 * between the day of a chapter that kept its date and the day on which that was done.
 */
function lastMove(items: PlanItem[], doneOn: (item: PlanItem) => string, today: string): string {
  const latestFirst = [...items].sort((a, b) => (a.plannedDate < b.plannedDate ? 1 : -1));
  const end = latestFirst[0]?.plannedDate ?? '';
  return latestFirst.reduce(
    (day, item) => (item.plannedDate < day && doneOn(item) > day ? item.plannedDate : day),
    end < today ? end : today,
  );
}

/**
 * Study days that passed with nothing done though chapters were left, and on which nothing is planned: a
 * rebalance moves what is open to later days. They were missed all the same.
 */
export function emptiedDays(
  plan: SyllabusPlan,
  doneDates: ReturnType<typeof doneDatesOf>,
  studied: StudiedSet,
  today: string,
): Set<string> {
  const { startDate, endDate, offDays, bufferDays } = plan;
  const items = listOf(plan.items);
  const used = new Set([...doneDates.values(), ...items.map(({ plannedDate }) => plannedDate)]);
  // What is open is done tomorrow at the earliest.
  const tomorrow = addDays(today, 1);
  const doneOn = (item: PlanItem) =>
    doneDates.get(item) ?? (isUnitDone(item, studied) ? '' : tomorrow);
  const wasLeftUntil = items.map(doneOn).reduce(maxYMD, '');
  const movedOn = lastMove(items, doneOn, today);
  const { studyDays } = buildStudyDays(startDate, endDate, listOf(offDays), bufferDays);
  return new Set(studyDays.filter((day) => day < movedOn && day < wasLeftUntil && !used.has(day)));
}

function statusOf(planned: number, done: number, studied: number): DayStatus {
  if (!planned) return studied ? DAY_STATUS.BONUS : DAY_STATUS.REST;
  if (done === planned) return DAY_STATUS.CLEARED;
  return done ? DAY_STATUS.PARTIAL : DAY_STATUS.MISSED;
}

/** What was planned and what was studied, on each day up to today that had either, or was missed. */
export function buildStudyHistory(
  plan: SyllabusPlan,
  ticks: StudyProgressItem[],
  studied: StudiedSet,
  today: string = localDateKey(),
) {
  const { items, startDate, offDays } = plan;
  const all = listOf(items);
  const doneDates = doneDatesOf(all, ticks);
  const emptied = emptiedDays(plan, doneDates, studied, today);
  const plannedOn = groupBy(all, ({ plannedDate }) => plannedDate);
  const studiedOn = groupBy(all, (item) => doneDates.get(item) ?? undefined);

  const dates = [...new Set([...plannedOn.keys(), ...studiedOn.keys(), ...emptied])]
    .filter((date) => date >= startDate && date <= today)
    .sort();
  const days = dates.map((date) => {
    const planned = plannedOn.get(date) ?? [];
    const done = studiedOn.get(date) ?? [];
    const doneCount = countDone(planned, studied);
    return {
      date,
      /** Null after the deadline. */
      dayNumber: planDayOf(plan, date),
      planned,
      plannedCount: planned.length,
      /** Whenever it was done. */
      doneCount,
      onTimeCount: planned.filter((item) => (doneDates.get(item) ?? '~') <= date).length,
      studiedCount: done.length,
      isOffDay: listOf(offDays).includes(dowOf(date)),
      isToday: date === today,
      status: emptied.has(date)
        ? DAY_STATUS.MISSED
        : statusOf(planned.length, doneCount, done.length),
    };
  });

  const past = days.filter(({ isToday }) => !isToday);
  const plannedDays = past.filter(
    ({ date, plannedCount }) => plannedCount > 0 || emptied.has(date),
  );
  const count = (status: DayStatus) => past.filter((day) => day.status === status).length;
  const clearedDays = count(DAY_STATUS.CLEARED);
  const activeDays = past.filter(({ studiedCount }) => studiedCount > 0).length;

  let [currentStreak, bestStreak] = [0, 0];
  for (const { studiedCount, status } of plannedDays) {
    currentStreak = studiedCount || status === DAY_STATUS.CLEARED ? currentStreak + 1 : 0;
    bestStreak = Math.max(bestStreak, currentStreak);
  }
  const lastActive = plannedDays.findLastIndex(({ studiedCount }) => studiedCount > 0);

  const byWeekday = WEEKDAYS.map((dow) => {
    const itsDays = past.filter(({ date }) => dowOf(date) === dow);
    return { dow, count: itsDays.reduce((sum, { studiedCount }) => sum + studiedCount, 0) };
  });
  const bestWeekday = byWeekday.reduce((best, row) => (row.count > best.count ? row : best));

  return {
    days,
    past,
    studyDaysElapsed: plannedDays.length,
    clearedDays,
    missedDays: count(DAY_STATUS.MISSED),
    activeDays,
    currentStreak,
    bestStreak,
    /** How many planned days have passed since one on which something was studied. */
    missedStreak: plannedDays.length - 1 - lastActive,
    clearRate: percentOf(clearedDays, plannedDays.length),
    showUpRate: percentOf(activeDays, plannedDays.length),
    bestWeekday: bestWeekday.count ? bestWeekday : null,
  };
}
export type StudyHistory = ReturnType<typeof buildStudyHistory>;
export type StudyHistoryDay = StudyHistory['days'][number];
