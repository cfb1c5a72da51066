import { addDays, localDateKey, mondayOf, parseYMD, weekFrom } from './dates';

/** The first day of the month that lies `months` months after that of `day`; negative goes back. */
export function monthAway(day: string, months: number): string {
  const date = parseYMD(day);
  return localDateKey(new Date(date.getFullYear(), date.getMonth() + months, 1));
}

/** The weeks of a day's month, each from Monday to Sunday; null stands for a day of another month. */
export function weeksOfMonth(day: string): (string | null)[][] {
  const next = monthAway(day, 1);
  const weeks = [];
  for (let monday = mondayOf(monthAway(day, 0)); monday < next; monday = addDays(monday, 7)) {
    weeks.push(
      weekFrom(monday).map((date) => (date.slice(0, 7) === day.slice(0, 7) ? date : null)),
    );
  }
  return weeks;
}
