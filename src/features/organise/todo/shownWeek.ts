import { addDays, mondayOf, weekFrom } from '../../../core/dates';

/** The visible week, and the day chosen in it. */
interface ShownWeek {
  /** Null for the current week, which changes on Mondays. */
  monday: string | null;
  day: string;
  /** The date on which `day` was chosen. */
  chosenOn: string;
}

export const thisWeek = (today: string): ShownWeek => ({
  monday: null,
  day: today,
  chosenOn: today,
});

/** After midnight, the current week shows the new day: the day chosen before may be in last week. */
export const followToday = (week: ShownWeek, today: string): ShownWeek =>
  week.chosenOn !== today && daysOf(week, today).includes(today) ? thisWeek(today) : week;

/** The week `count` weeks later, with the same weekday chosen. */
export function stepWeeks(week: ShownWeek, count: number, today: string): ShownWeek {
  const day = addDays(week.day, 7 * count);
  const monday = mondayOf(day);
  return { monday: monday === mondayOf(today) ? null : monday, day, chosenOn: today };
}

export const daysOf = ({ monday }: ShownWeek, today: string): string[] =>
  weekFrom(monday ?? mondayOf(today));
