/*
 * Turns rows of attempts per topic into rated, sorted cells for a heat map, and counts them for
 * its summary. `cellOf` normalizes a row and has it rated by `heatLevel`; `buildHeatCells` then
 * drops cells without a name and sorts the rest. `heatSummary` takes the finished cells, while
 * `questionOutcomes` works on the raw rows on its own.
 */
import type { PerformerRow } from '../../../../api/shapes/profile';
import { displayText } from '../../../../core/displayText';
import { recordsOf, trimmedText } from '../../../../core/fields';
import { percentOf } from '../../../../core/percent';
import { MEANINGFUL_SAMPLE } from '../../../../questions/accuracyChange';
import { tints } from '../../../../ui/theme';
import { countOf } from '../numbers';

type HeatLevel = 'weak' | 'fair' | 'strong' | 'none';

export const levelColors: Record<HeatLevel, string> = {
  weak: tints.rose,
  fair: tints.amber,
  strong: tints.emerald,
  none: '#71717a',
};

/** In the order in which the summary names them. */
export const SUMMARY = [
  { key: 'weak', label: 'Weak', color: levelColors.weak },
  { key: 'fair', label: 'Fair', color: levelColors.fair },
  { key: 'strong', label: 'Strong', color: levelColors.strong },
  { key: 'low', label: 'Few', color: '#94a3b8' },
  { key: 'none', label: 'Untried', color: levelColors.none },
] as const;

export interface HeatCell {
  name: string;
  subtitle: string;
  /**
   * Zero here goes with the level `none` and an accuracy of 0, so that 0 alone doesn't mean that
   * all answers were wrong.
   */
  attempted: number;
  correct: number;
  total: number;
  /** Whole percent. */
  accuracy: number;
  /**
   * Rated from accuracy even if the sample is small: 4 right answers of 4 are `strong` with
   * `lowSample` set. Readers have to look at both.
   */
  level: HeatLevel;
  lowSample: boolean;
}

/**
 * Both limits are inclusive, and `cellOf` passes a rounded value, so 74.5% arrives as 75.
 */
function heatLevel(accuracy: number, hasAttempts: boolean): HeatLevel {
  if (!hasAttempts) return 'none';
  return accuracy >= 75 ? 'strong' : accuracy >= 50 ? 'fair' : 'weak';
}

type Row = Partial<PerformerRow>;

function cellOf(row: Row, isChapter: boolean): HeatCell {
  const topic = displayText(row.topic);
  const mainTopic = displayText(row.mainTopic);
  const attempted = countOf(row.totalAttempted);
  const correct = countOf(row.totalCorrect);
  // An accuracy that is absent or not finite becomes undefined, and the next line then derives it
  // from the counts. A real 0 is kept, since `??` doesn't replace it.
  const known = Number.isFinite(row.accuracy) ? Math.round(row.accuracy!) : undefined;
  const accuracy = attempted ? (known ?? percentOf(correct, attempted)) : 0;
  return {
    name: isChapter ? topic || mainTopic : mainTopic,
    subtitle: isChapter ? mainTopic : trimmedText(row.type),
    attempted,
    correct,
    total: countOf(row.totalQuestions),
    accuracy,
    level: heatLevel(accuracy, attempted > 0),
    lowSample: attempted > 0 && attempted < MEANINGFUL_SAMPLE,
  };
}

/** For sorting. 0: enough answers for a rating, 1: too few, 2: none. */
const groupOf = ({ attempted, lowSample }: HeatCell) => (attempted ? Number(lowSample) : 2);

/** A cell for each chapter or subject, the weakest first. */
export function buildHeatCells(
  rows: Row[] | undefined,
  { level = 'chapter' }: { level?: 'chapter' | 'subject' } = {},
): HeatCell[] {
  return recordsOf(rows)
    .map((row) => cellOf(row, level === 'chapter'))
    .filter(({ name }) => name !== '')
    .sort((a, b) => {
      const byGroup = groupOf(a) - groupOf(b);
      if (byGroup) return byGroup;
      // Both cells are in the same group here, so looking at `a.attempted` settles it for `b` too.
      // Rated cells go by accuracy, then by more answers; untried ones by the size of their
      // question pool.
      return a.attempted ? a.accuracy - b.accuracy || b.attempted - a.attempted : b.total - a.total;
    });
}

/**
 * The latest outcomes of all attempted questions; null until the subjects are loaded. A question of an old paper may also
 * count under its subject: the sums are then scaled down to what was attempted.
 */
export function questionOutcomes(subjects: Row[] | undefined, attempted: number) {
  // Only an absent list means unknown. An empty one goes on and gives 0 and 0.
  if (!subjects) return { correct: null, wrong: null };
  const sum = (countIn: (row: Row) => number | undefined) =>
    recordsOf(subjects).reduce((total, row) => total + countOf(countIn(row)), 0);
  const listed = sum(({ totalAttempted }) => totalAttempted);
  const answered = Math.min(listed, attempted);
  // If the subjects list no more than was attempted, the factor is 1 and the sum stays as it is.
  // `|| 1` makes an empty list 0 / 1 instead of NaN.
  const correct = Math.round((sum(({ totalCorrect }) => totalCorrect) * answered) / (listed || 1));
  // Subtracted rather than rounded by itself, so that right and wrong add up to `answered`.
  return { correct, wrong: answered - correct };
}

export function heatSummary(cells: HeatCell[]) {
  const counts = { weak: 0, fair: 0, strong: 0, low: 0, none: 0, total: cells.length };
  // A cell with few answers counts as `low` and not under its level as well, so the five counts
  // add up to `total`. The level names have to match the keys of `counts`.
  for (const { lowSample, level } of cells) counts[lowSample ? 'low' : level] += 1;
  return counts;
}
