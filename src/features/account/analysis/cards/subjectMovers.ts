/*
 * Compares the accuracy of each subject in two periods and ranks the changes. Earlier rows are
 * indexed by type and name, and each current row looks up its counterpart there. Rows without one,
 * with too few answers or without a change that may be shown yet drop out. The counts and the best
 * and worst are taken from all remaining rows, before the list is cut.
 */
import type { ReportPeriod, ReportSubject } from '../../../../api/shapes/study';
import { displayText } from '../../../../core/displayText';
import { recordsOf } from '../../../../core/fields';
import { changeSoFar } from '../../../../core/judgedPeriods';
import { MEANINGFUL_SAMPLE } from '../../../../questions/accuracyChange';
import { countOf } from '../numbers';

type Row = Partial<Pick<ReportSubject, 'type' | 'name' | 'attempted' | 'accuracy'>>;

export interface MoversFacts {
  subjects?: Row[];
  previous?: Row[];
  /** The period of `subjects`, from `periodKey`. While it runs, subjects that have fallen are left out. */
  key: string;
  today: string;
  /** The fewest answers that a subject needs in each of the two periods. */
  minAttempts?: number;
  /** In percentage points. A smaller change counts as none. */
  minDelta?: number;
  /**
   * Shortens only `rows`; the counts still cover everything that was compared.
   */
  limit?: number;
}

const typeOf = ({ type }: Row) => type || 'subject';
/**
 * The type is part of the key because a subject and an exam may share a name. Both periods must
 * build it from the raw name, or the lookup fails.
 */
const keyOf = (row: Row) => `${typeOf(row)}:${row.name}`;
const named = (rows: Row[] | undefined) => recordsOf(rows).filter(({ name }) => name);

/** The subjects whose accuracy has changed since the previous period, the largest changes first. */
export function computeSubjectMovers({
  subjects,
  previous,
  key,
  today,
  minAttempts = MEANINGFUL_SAMPLE,
  minDelta = 3,
  limit = 6,
}: MoversFacts) {
  // If a key occurs twice, the later row wins.
  const before = new Map(named(previous).map((row) => [keyOf(row), row]));
  const directionOf = (delta: number) =>
    delta >= minDelta ? 'up' : delta <= -minDelta ? 'down' : 'flat';

  const rows = named(subjects).flatMap((row) => {
    const last = before.get(keyOf(row));
    const attempted = countOf(row.attempted);
    // The smaller of the two counts decides, so a well-practised month can't make up for a thin
    // one.
    if (!last || Math.min(attempted, countOf(last.attempted)) < minAttempts) return [];
    // Rounding before subtracting makes the change fit the two percentages returned beside it.
    const now = Math.round(countOf(row.accuracy));
    const then = Math.round(countOf(last.accuracy));
    const delta = changeSoFar(now - then, key, today);
    // An undefined change takes the subject out altogether, so it isn't counted as steady either.
    if (delta === undefined) return [];
    const direction = directionOf(delta) as 'up' | 'down' | 'flat';
    return {
      key: keyOf(row),
      name: displayText(row.name),
      type: typeOf(row),
      now,
      before: then,
      delta,
      attempted,
      direction,
    };
  });
  rows.sort((a, b) => Math.abs(b.delta) - Math.abs(a.delta) || b.attempted - a.attempted);

  // Filtering keeps the order of the sort, so the first row of each direction is its largest move.
  const withDirection = (wanted: string) => rows.filter(({ direction }) => direction === wanted);
  const [up, down] = [withDirection('up'), withDirection('down')];
  return {
    hasData: rows.length > 0,
    rows: rows.slice(0, limit),
    improved: up.length,
    slipped: down.length,
    steady: rows.length - up.length - down.length,
    best: up[0] ?? null,
    worst: down[0] ?? null,
  };
}

export function previousPeriodLabel(period: ReportPeriod | undefined): string {
  switch (period) {
    case 'day':
      return 'vs yesterday';
    case 'week':
    case 'month':
    case 'year':
      return `vs last ${period}`;
    default:
      return 'vs the previous period';
  }
}
