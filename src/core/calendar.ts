import { localDateKey, parseYMD } from './dates';

/** The first day of the month that is so many months away. */
export function monthAway(day: string, months: number): string {
  const date = parseYMD(day);
  return localDateKey(new Date(date.getFullYear(), date.getMonth() + months, 1));
}

/**
 * The days of a day's month, after a blank for each weekday before the first. Weeks begin on Sunday,
 * unless another day is given by its number.
 */
export function monthCells(day: string, firstOfWeek = 0): (string | null)[] {
  const date = parseYMD(day);
  const [year, month] = [date.getFullYear(), date.getMonth()];
  const blanks = (new Date(year, month, 1).getDay() - firstOfWeek + 7) % 7;
  const days = new Date(year, month + 1, 0).getDate();
  return Array.from({ length: blanks + days }, (_, cell) =>
    cell < blanks ? null : localDateKey(new Date(year, month, cell - blanks + 1)),
  );
}
