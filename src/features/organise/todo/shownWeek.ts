import { addDays, mondayOf, weekFrom } from '../../../core/dates';

/** The week on show and the day chosen in it. */
interface ShownWeek {
  /** Null for the current week, which changes on Mondays. */
  monday: string | null;
  day: string;
  /** On which the day was chosen. */
  chosenOn: string;
}

export const thisWeek = (today: string): ShownWeek => ({
  monday: null,
  day: today,
  chosenOn: today,
});

/** In the current week, a new day is chosen as it begins: the old one may have left the week. */
export const onDay = (week: ShownWeek, today: string): ShownWeek =>
  week.chosenOn !== today && daysOf(week, today).includes(today) ? thisWeek(today) : week;

/** So many weeks on, with the same weekday chosen. */
export function weeksOn(week: ShownWeek, count: number, today: string): ShownWeek {
  const day = addDays(week.day, 7 * count);
  const monday = mondayOf(day);
  return { monday: monday === mondayOf(today) ? null : monday, day, chosenOn: today };
}

export const daysOf = ({ monday }: ShownWeek, today: string): string[] =>
  weekFrom(monday ?? mondayOf(today));
