import { parseYMD } from '../../../../core/dates';
import type { StudyHistoryDay } from '../../../../syllabus/plan/studyHistory';

export const CHART_HEIGHT = 120;
const MAX_BARS = 28;

type Day = Pick<StudyHistoryDay, 'date' | 'plannedCount' | 'doneCount' | 'onTimeCount' | 'isToday'>;

export const daysWithPlan = <Planned extends Day>(days: Planned[]): Planned[] =>
  days.filter(({ plannedCount }) => plannedCount > 0);

/** How many of a day's chapters were done on time, late or missed. What is open today isn't missed yet. */
function outcomeOf({ plannedCount, doneCount, onTimeCount, isToday }: Day) {
  const onTime = Math.min(doneCount, onTimeCount);
  const open = Math.max(0, plannedCount - doneCount);
  return { onTime, late: doneCount - onTime, missed: isToday ? 0 : open };
}

export function studiedTotals(plannedDays: Day[]) {
  const totals = { onTime: 0, late: 0, missed: 0, planned: 0 };
  for (const day of plannedDays) {
    const { onTime, late, missed } = outcomeOf(day);
    totals.onTime += onTime;
    totals.late += late;
    totals.missed += missed;
    totals.planned += day.plannedCount;
  }
  return totals;
}

/** The bars of the latest days: the heights of their parts, and their labels. */
export function studiedBars(plannedDays: Day[]) {
  const days = plannedDays.slice(-MAX_BARS);
  const highest = Math.max(...days.map(({ plannedCount }) => plannedCount));
  return days.map((day) => {
    const { onTime, late, missed } = outcomeOf(day);
    const heightOf = (count: number) => (count / highest) * CHART_HEIGHT;
    return {
      date: day.date,
      pending: heightOf(day.plannedCount - onTime - late - missed),
      missed: heightOf(missed),
      late: heightOf(late),
      onTime: heightOf(onTime),
      label: dayAndMonth(day.date),
    };
  });
}

/** "5/3" is the fifth of March. */
function dayAndMonth(day: string): string {
  const date = parseYMD(day);
  return `${date.getDate()}/${date.getMonth() + 1}`;
}
