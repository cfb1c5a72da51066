export const MINUTE_MS = 60_000;
export const HOUR_MS = 60 * MINUTE_MS;
export const DAY_MS = 24 * HOUR_MS;

/** The start of a day in UTC. */
export const timeOf = (day: string) => Date.parse(`${day}T00:00Z`);

/**
 * The calendar day of a moment for somebody whose local time is `tzOffset` minutes behind UTC. Days
 * are texts like 2026-12-22, which sort by time.
 */
export const dayOf = (at: number, tzOffset = 0) =>
  new Date(at - tzOffset * MINUTE_MS).toISOString().slice(0, 10);

/** The moment at which a local day begins. */
export const startOf = (day: string, tzOffset: number) => timeOf(day) + tzOffset * MINUTE_MS;

export const addDays = (day: string, count: number) => dayOf(timeOf(day) + count * DAY_MS);

export const mondayOf = (day: string) =>
  addDays(day, -((new Date(timeOf(day)).getUTCDay() + 6) % 7));

/** How many days in a row, up to `today` or the day before, fulfil the condition. */
export function streakUpTo(today: string, isActive: (day: string) => boolean): number {
  let day = isActive(today) ? today : addDays(today, -1);
  let count = 0;
  for (; isActive(day); day = addDays(day, -1)) count += 1;
  return count;
}
