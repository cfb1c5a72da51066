import type { StudyProgressItem, SyllabusPlan } from '../../api/shapes/study';
import { dowOf, localDateKey, WEEKDAYS } from '../../core/dates';
import { listOf } from '../../core/fields';
import { groupBy } from '../../core/groupBy';
import { percentOf } from '../../core/percent';
import {
  buildCompletionIndex,
  countDone,
  doneDateOf,
  totalWeightOf,
  type StudiedSet,
} from './planUnits';

/** How a day of the plan went. */
const DAY_STATUS = {
  CLEARED: 'cleared',
  PARTIAL: 'partial',
  MISSED: 'missed',
  BONUS: 'bonus',
  REST: 'rest',
} as const;
export type DayStatus = (typeof DAY_STATUS)[keyof typeof DAY_STATUS];

function statusOf(planned: number, done: number, studied: number): DayStatus {
  if (!planned) return studied ? DAY_STATUS.BONUS : DAY_STATUS.REST;
  if (done === planned) return DAY_STATUS.CLEARED;
  return done ? DAY_STATUS.PARTIAL : DAY_STATUS.MISSED;
}

/** What was planned and what was studied on each day up to today on which there was either. */
export function buildStudyHistory(
  { items, startDate, offDays }: SyllabusPlan,
  ticks: StudyProgressItem[],
  studied: StudiedSet,
  today: string = localDateKey(),
) {
  const tickDays = buildCompletionIndex(ticks);
  const all = listOf(items);
  const doneDates = new Map(all.map((item) => [item, doneDateOf(item, tickDays)]));
  const plannedOn = groupBy(all, ({ plannedDate }) => plannedDate);
  const studiedOn = groupBy(all, (item) => doneDates.get(item) ?? undefined);

  const dates = [...new Set([...plannedOn.keys(), ...studiedOn.keys()])]
    .filter((date) => date >= startDate && date <= today)
    .sort();
  const days = dates.map((date) => {
    const planned = plannedOn.get(date) ?? [];
    const done = studiedOn.get(date) ?? [];
    const doneCount = countDone(planned, studied);
    return {
      date,
      planned,
      studied: done,
      plannedCount: planned.length,
      /** Whenever it was done. */
      doneCount,
      onTimeCount: planned.filter((item) => (doneDates.get(item) ?? '~') <= date).length,
      studiedCount: done.length,
      studiedWeight: totalWeightOf(done),
      isOffDay: listOf(offDays).includes(dowOf(date)),
      isToday: date === today,
      status: statusOf(planned.length, doneCount, done.length),
    };
  });

  const past = days.filter(({ isToday }) => !isToday);
  const plannedDays = past.filter(({ plannedCount }) => plannedCount > 0);
  const count = (status: DayStatus) => past.filter((day) => day.status === status).length;
  const clearedDays = count(DAY_STATUS.CLEARED);
  const activeDays = past.filter(({ studiedCount }) => studiedCount > 0).length;
  const studiedWeight = past.reduce((sum, day) => sum + day.studiedWeight, 0);

  let [currentStreak, bestStreak] = [0, 0];
  for (const { studiedCount, status } of plannedDays) {
    currentStreak = studiedCount || status === DAY_STATUS.CLEARED ? currentStreak + 1 : 0;
    bestStreak = Math.max(bestStreak, currentStreak);
  }
  const lastActive = plannedDays.findLastIndex(({ studiedCount }) => studiedCount > 0);

  const byWeekday = WEEKDAYS.map((dow) => {
    const itsDays = past.filter(({ date }) => dowOf(date) === dow);
    return {
      dow,
      weight: itsDays.reduce((sum, day) => sum + day.studiedWeight, 0),
      count: itsDays.reduce((sum, day) => sum + day.studiedCount, 0),
    };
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
    studiedWeight,
    actualPerDay: plannedDays.length ? studiedWeight / plannedDays.length : 0,
    byWeekday,
    bestWeekday: bestWeekday.count ? bestWeekday : null,
  };
}
export type StudyHistory = ReturnType<typeof buildStudyHistory>;
export type StudyHistoryDay = StudyHistory['days'][number];
