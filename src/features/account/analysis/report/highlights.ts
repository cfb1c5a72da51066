/*
 * Turns the figures of a period into at most four short sentences. `highlightsOf` tries the
 * candidates in a fixed order, adds those that apply and cuts the list at the end. The order is
 * therefore the priority: moving a block changes which sentences are lost when more than four
 * apply.
 */
import type { ReportPeriod } from '../../../../api/shapes/study';
import { nounFor, pluralize } from '../../../../core/pluralize';
import { formatCount } from '../../../../core/formatNumber';
import { percentOf } from '../../../../core/percent';
import { MEANINGFUL_SAMPLE } from '../../../../questions/accuracyChange';
import type { Report, ReportBasis, ReportBucket, ReportTrends } from './reportFigures';
import { bucketLabel, periodWords } from './reportPeriods';
import { activeParts } from './studiedParts';

/**
 * `rise` and `fall` both speak of accuracy. A change in focus time is `focus` in either direction.
 */
export interface ReportHighlight {
  kind: 'most' | 'best' | 'repeats' | 'rise' | 'fall' | 'days' | 'focus';
  text: string;
}

const MOST_SHOWN = 4;

/**
 * Undefined for an empty list. The strict comparison keeps the first of equal rows, so of two days
 * with 18 answers the earlier in the list wins.
 */
const highest = <Row>(rows: Row[], valueOf: (row: Row) => number) =>
  rows.reduce<Row | undefined>(
    (best, row) => (best === undefined || valueOf(row) > valueOf(best) ? row : best),
    undefined,
  );

/**
 * The sign becomes a word: -5 gives "down 5". Callers must leave out 0 first, as it would read
 * "down 0".
 */
const direction = (trend: number) => `${trend > 0 ? 'up' : 'down'} ${Math.abs(trend)}`;

interface Facts {
  report: Report;
  period: ReportPeriod;
  basis: ReportBasis;
  buckets: ReportBucket[];
  trends: ReportTrends;
  today: string;
}

/** Sentences about what stands out in the period. */
export function highlightsOf(facts: Facts): ReportHighlight[] {
  const { report, period, basis, buckets, trends, today } = facts;
  const found: ReportHighlight[] = [];
  const { summary } = report;
  const { last } = periodWords[period];
  const isDay = period === 'day';

  const busiest = highest(buckets, ({ attempted }) => attempted);
  // The buckets of a day are hours, which get no sentence. A period of empty buckets still has a
  // "highest" one, with 0 answers, so the count is tested as well.
  if (!isDay && busiest && busiest.attempted > 0) {
    const noun = basis === 'unique' ? 'different question' : 'question';
    const count = formatCount(busiest.attempted, noun);
    found.push({
      kind: 'most',
      text: `Most productive: ${bucketLabel(busiest.key, period)} — ${count}`,
    });
  }
  // Without a minimum, a single right answer would beat a long day's work with its 100%.
  const judged = buckets.filter(({ attempted }) => attempted >= MEANINGFUL_SAMPLE);
  const best = highest(judged, ({ correct, attempted }) => correct / attempted);
  if (!isDay && best) {
    const accuracy = percentOf(best.correct, best.attempted);
    found.push({
      kind: 'best',
      text: `Best accuracy: ${accuracy}% on ${bucketLabel(best.key, period)}`,
    });
  }
  const { attempted: different = 0, repeats = 0 } = summary?.unique ?? {};
  if (repeats > 0 && different > 0) {
    found.push({
      kind: 'repeats',
      text: `${formatCount(different, 'different question')} · ${formatCount(repeats, 'repeat answer')}`,
    });
  }
  // Skips 0 as well as undefined.
  if (trends.accuracy) {
    found.push({
      kind: trends.accuracy > 0 ? 'rise' : 'fall',
      text: `Accuracy ${direction(trends.accuracy)} ${nounFor(Math.abs(trends.accuracy), 'pt')} vs ${last}`,
    });
  }
  // `judged` is renamed because that name already holds the filtered buckets.
  const { active, judged: parts } = activeParts(report, period, today);
  if (!isDay && active > 0) {
    const noun = period === 'year' ? 'month' : 'day';
    found.push({ kind: 'days', text: `Studied on ${active} of ${pluralize(parts, noun)}` });
  }
  if (trends.focus) {
    found.push({ kind: 'focus', text: `Focus time ${direction(trends.focus)}% vs ${last}` });
  }
  return found.slice(0, MOST_SHOWN);
}
