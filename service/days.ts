export const MINUTE_MS = 60_000;
export const HOUR_MS = 60 * MINUTE_MS;
export const DAY_MS = 24 * HOUR_MS;

/** Indian time, in minutes behind UTC. */
export const INDIA = -330;

export const iso = (at: number) => new Date(at).toISOString();

/** The date in India in words, like "20 Dec 2026". */
export const dateInWords = (at: number, parts: Intl.DateTimeFormatOptions = {}) =>
  new Date(at).toLocaleDateString('en-GB', {
    day: 'numeric',
    month: 'short',
    year: 'numeric',
    timeZone: 'Asia/Kolkata',
    ...parts,
  });

/** The start of a day in UTC. */
export const timeOf = (day: string) => Date.parse(`${day}T00:00Z`);

/**
 * The calendar day of a moment for somebody whose local time is `tzOffset` minutes behind UTC. Days
 * are texts like 2026-12-22, which sort by time.
 */
export const dayOf = (at: number, tzOffset = 0) => iso(at - tzOffset * MINUTE_MS).slice(0, 10);

/** The same day as a number, which is much faster for thousands of moments. */
export const dayNumber = (at: number, tzOffset = 0) =>
  Math.floor((at - tzOffset * MINUTE_MS) / DAY_MS);

/** The moment at which a local day begins. */
export const startOf = (day: string, tzOffset: number) => timeOf(day) + tzOffset * MINUTE_MS;

export const addDays = (day: string, count: number) => dayOf(timeOf(day) + count * DAY_MS);

/** The same day so many months later, or the last one of a shorter month. */
export function addMonths(day: string, count: number): string {
  const date = new Date(timeOf(day));
  const month = date.getUTCMonth() + count;
  const lastDay = new Date(Date.UTC(date.getUTCFullYear(), month + 1, 0)).getUTCDate();
  return dayOf(date.setUTCMonth(month, Math.min(date.getUTCDate(), lastDay)));
}

export const mondayOf = (day: string) =>
  addDays(day, -((new Date(timeOf(day)).getUTCDay() + 6) % 7));

/** How many in a row fulfil the condition, counted back from the current one or the one before it. */
export function streakUpTo(current: number, isActive: (number: number) => boolean): number {
  const last = isActive(current) ? current : current - 1;
  let first = last;
  while (isActive(first)) first -= 1;
  return last - first;
}

/** The same for days written as texts. */
export const dayStreak = (today: string, isActive: (day: string) => boolean) =>
  streakUpTo(0, (number) => isActive(addDays(today, number)));
