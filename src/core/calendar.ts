import { localDateKey } from './dates';

/** The local midnight at which a day begins. */
const startOf = (day: string) => new Date(`${day}T00:00:00`);

export const dayText = (day: string): string =>
  startOf(day).toLocaleDateString(undefined, { day: 'numeric', month: 'short', year: 'numeric' });

/** "January 2027" */
export const monthText = (day: string): string =>
  startOf(day).toLocaleDateString('en-US', { month: 'long', year: 'numeric' });

/** The first day of the month that is so many months away. */
export function monthAway(day: string, months: number): string {
  const date = startOf(day);
  return localDateKey(new Date(date.getFullYear(), date.getMonth() + months, 1));
}

/** The days of a day's month, after a blank for each weekday before the first; weeks begin on Sunday. */
export function monthCells(day: string): (string | null)[] {
  const date = startOf(day);
  const [year, month] = [date.getFullYear(), date.getMonth()];
  const blanks = new Date(year, month, 1).getDay();
  const days = new Date(year, month + 1, 0).getDate();
  return Array.from({ length: blanks + days }, (_, cell) =>
    cell < blanks ? null : localDateKey(new Date(year, month, cell - blanks + 1)),
  );
}
