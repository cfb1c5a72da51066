export const DAY_MS = 24 * 60 * 60_000;

const timeOf = (day: string) => Date.parse(`${day}T00:00Z`);

/** Days are texts like 2026-12-22, which sort by time. */
export const addDays = (day: string, count: number) =>
  new Date(timeOf(day) + count * DAY_MS).toISOString().slice(0, 10);

export const mondayOf = (day: string) =>
  addDays(day, -((new Date(timeOf(day)).getUTCDay() + 6) % 7));

/** How many days in a row, up to `today` or the day before, fulfil the condition. */
export function streakUpTo(today: string, isActive: (day: string) => boolean): number {
  let day = isActive(today) ? today : addDays(today, -1);
  let count = 0;
  for (; isActive(day); day = addDays(day, -1)) count += 1;
  return count;
}
