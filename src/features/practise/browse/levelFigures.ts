import { listOf } from '../../../core/fields';
import { percentOf } from '../../../core/percent';
import type { FiguresRow } from './mastery';
import { nameOf, type BrowseItem, type OpenLevel } from './openLevel';

/** The service's figures for the entries of a level. */
export interface LevelFigures {
  rows: FiguresRow[];
  /** By name; an entry without one was never attempted. */
  byName: ReadonlyMap<string, FiguresRow>;
}

/** The title of the entry to which a row belongs. */
function titleOf(row: FiguresRow, { level }: OpenLevel): unknown {
  if (level === 'top') return row.subject;
  return level === 'main' ? (row.topicName ?? row.topic) : row.subTopic;
}

/** Chapters of several subjects can share a name, and the service may send the rows of all of them. */
function belongsTo(row: FiguresRow, { level, scope, main }: OpenLevel): boolean {
  if (level === 'top') return (row.type ?? 'subject') === scope;
  if (row.type && row.type !== scope) return false;
  return !row.mainTopic || nameOf(row.mainTopic) === nameOf(main?.mainTopic);
}

export function figuresOf(open: OpenLevel, answered: FiguresRow[] | undefined): LevelFigures {
  const rows = listOf(answered).filter((row) => belongsTo(row, open));
  return { rows, byName: new Map(rows.map((row) => [nameOf(titleOf(row, open)), row])) };
}

/** Undefined where the service has no figures of the entry. */
export const rowOf = ({ byName }: LevelFigures, { title }: BrowseItem): FiguresRow | undefined =>
  byName.get(nameOf(title));

export interface LevelSum {
  /** In percent. */
  accuracy: number;
  left: number;
}

/** The accuracy and the questions left, over all entries; null when none was ever attempted. */
export function sumOf({ rows }: LevelFigures): LevelSum | null {
  const sum = { attempted: 0, correct: 0, left: 0 };
  for (const { attempted = 0, correct = 0, totalQuestions = 0, unattempted } of rows) {
    sum.attempted += attempted;
    sum.correct += correct;
    sum.left += Math.max(0, unattempted ?? totalQuestions - attempted);
  }
  if (!sum.attempted) return null;
  return { accuracy: percentOf(sum.correct, sum.attempted), left: sum.left };
}
