import type { NewSixMonthsRun, SixMonthsRun } from '../../src/api/shapes/sixMonths';
import { DAY_MS, MINUTE_MS, addMonths, dayOf, iso, timeOf } from '../days';
import { newId } from '../ids';
import { refuse } from '../refusal';

export const ALLOWED_MONTHS = [3, 6, 12];
export const DEFAULT_MONTHS = 6;
export const HISTORY_LIMIT = 20;
const MIN_DAYS = 7;
const MAX_DAYS = 730;

export const activeRun = (runs: SixMonthsRun[]) => runs.find(({ status }) => status === 'active');

/** A run whose end has passed counts as completed at that moment. */
export function fileFinished(runs: SixMonthsRun[], now: number): void {
  const run = activeRun(runs);
  if (!run || Date.parse(run.endAt) > now) return;
  run.status = 'completed';
  run.completedAt = run.endAt;
  run.finalProgress = { elapsedMs: Date.parse(run.endAt) - Date.parse(run.startAt) };
}

export function newRun(asked: NewSixMonthsRun, now: number, tzOffset: number): SixMonthsRun {
  const { goal = '', commitments = { will: [], wont: [] } } = asked;
  const run = { _id: newId(), startAt: iso(now), goal, commitments, status: 'active' as const };
  if (asked.endAt !== undefined) {
    const endAt = Date.parse(asked.endAt);
    const days = (endAt - now) / DAY_MS;
    const grace = MINUTE_MS / DAY_MS;
    if (days < MIN_DAYS - grace || days > MAX_DAYS + grace) {
      refuse(400, `Choose an end between ${MIN_DAYS} and ${MAX_DAYS} days ahead.`);
    }
    return { ...run, endAt: iso(endAt) };
  }
  const durationMonths = asked.months ?? DEFAULT_MONTHS;
  if (!ALLOWED_MONTHS.includes(durationMonths)) refuse(400, 'Choose 3, 6 or 12 months.');
  return { ...run, endAt: iso(monthsLater(now, durationMonths, tzOffset)), durationMonths };
}

/** At the same time of day, by the user's own calendar. */
function monthsLater(now: number, months: number, tzOffset: number): number {
  const today = dayOf(now, tzOffset);
  return now + timeOf(addMonths(today, months)) - timeOf(today);
}

export function abandon(run: SixMonthsRun, now: number): void {
  run.status = 'abandoned';
  run.abandonedAt = iso(now);
  run.finalProgress = { elapsedMs: Math.max(0, now - Date.parse(run.startAt)) };
}
