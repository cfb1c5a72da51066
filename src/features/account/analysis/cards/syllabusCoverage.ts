import type { DailyProgressRow } from '../../../../api/shapes/profile';
import { pluralize } from '../../../../core/pluralize';
import { addDays, localDateKey } from '../../../../core/dates';
import { recordsOf } from '../../../../core/fields';
import { percentOf, tenths } from '../../../../core/percent';
import { countOf, wholeCount } from '../numbers';
import type { Tone } from '../tones';

export const USUAL_WINDOW = 30;
/** New questions per day. A slower pace gives no useful date. */
const LEAST_PACE = 0.5;
/** In days. A later end is too far away for a plan. */
const HORIZON = 730;
/** In days. A later end is shown without a date. */
const LAST_DATE = 3650;

export interface CoverageFacts {
  /** Different questions answered so far. */
  attempted?: number;
  /** Questions in the exam's pool. */
  available?: number;
  /** Questions answered for the first time within the window. */
  coveredLast30?: number;
  windowDays?: number;
  /** Questions answered for the first time today. */
  newToday?: number;
  now?: number;
}

const sumOf = (counts: number[]) => counts.reduce((sum, count) => sum + count, 0);

/** How many questions were new today. The service counts by UTC, where tomorrow may have begun. */
export const newSince = (
  today: string,
  days: Pick<DailyProgressRow, 'date' | 'newQuestions'>[],
): number =>
  sumOf(
    recordsOf(days)
      .filter(({ date }) => date >= today)
      .map(({ newQuestions }) => countOf(newQuestions)),
  );

/**
 * The pace of users who began within the window, counted from their first day on. Today isn't over yet, so it counts
 * only if it raises the pace.
 */
export function paceSinceStart(days: Pick<DailyProgressRow, 'newQuestions'>[]) {
  const counts = recordsOf(days).map(({ newQuestions }) => countOf(newQuestions));
  const first = counts.findIndex((count) => count > 0);
  const since = first < 0 ? [] : counts.slice(first);
  const before = since.slice(0, -1);
  const isSlower = sumOf(since) * before.length < sumOf(before) * since.length;
  const measured = isSlower ? before : since;
  return { coveredLast30: sumOf(measured), windowDays: measured.length };
}

/** How much of the question pool is covered, and when the rest will be at the current pace. */
export function computeSyllabusCoverage({
  attempted,
  available,
  coveredLast30,
  windowDays,
  newToday = Infinity,
  now = Date.now(),
}: CoverageFacts = {}) {
  const total = wholeCount(available);
  const covered = total ? Math.min(total, wholeCount(attempted)) : wholeCount(attempted);
  const remaining = Math.max(0, total - covered);
  const pct = percentOf(covered, total, 1);
  const perDay = tenths(countOf(coveredLast30), Math.max(1, countOf(windowDays) || USUAL_WINDOW));

  const hasPace = perDay >= LEAST_PACE && remaining > 0;
  // Calculates in whole tenths: 0.7 has no exact binary value.
  const pace = Math.round(10 * perDay);
  const daysToFinish = hasPace ? Math.ceil((10 * remaining) / pace) : null;
  // Counted from this morning, with today as the first day: the date would else move on each night.
  const thisMorning = 10 * remaining + Math.min(10 * newToday, pace);
  const complete = total > 0 && remaining === 0;
  const planned = daysToFinish === null ? 'none' : daysToFinish <= HORIZON ? 'eta' : 'horizon';
  return {
    hasData: total > 0,
    total,
    covered,
    remaining,
    pct,
    perDay,
    hasPace,
    daysToFinish,
    finishDate:
      daysToFinish !== null && daysToFinish <= LAST_DATE
        ? addDays(localDateKey(new Date(now)), Math.ceil(thisMorning / pace) - 1)
        : null,
    complete,
    projection: complete ? ('complete' as const) : (planned as 'none' | 'eta' | 'horizon'),
    next30: Math.min(remaining, Math.round(30 * perDay)),
    tone: (pct >= 75 ? 'emerald' : pct >= 25 ? 'indigo' : 'violet') as Tone,
  };
}

/** "~20 days", "~16 months", "~2.7 years". */
export function formatDaysToFinish(days: number | null | undefined): string {
  if (days === null || days === undefined) return '';
  if (days <= 45) return `~${pluralize(days, 'day')}`;
  const months = Math.round(days / 30.44);
  return months < 24 ? `~${pluralize(months, 'month')}` : `~${tenths(days, 365.25)} years`;
}
