import type {
  ReportBucket as SentBucket,
  ReportPeriod,
  StudyReportData,
} from '../../../../api/shapes/study';
import { displayText } from '../../../../core/displayText';
import { recordsOf } from '../../../../core/fields';
import { changeSoFar } from '../../../../core/judgedPeriods';
import { percentOf } from '../../../../core/percent';
import { accuracyChange } from '../../../../questions/accuracyChange';
import { countOf } from '../numbers';
import { bucketShortLabel } from './reportPeriods';

// The report's figures, counted by attempts or by questions. A figure that the service leaves out is 0.

/** Counts every attempt, or each question once: as right if any attempt was right. */
export type ReportBasis = 'attempts' | 'unique';

export const BASES = [
  { value: 'attempts', label: 'All attempts' },
  { value: 'unique', label: 'Unique' },
] as const satisfies { value: ReportBasis; label: string }[];

/** The service's report. All its parts are optional. */
export type Report = StudyReportData;

export interface ReportFigures {
  attempted: number;
  correct: number;
  wrong: number;
  accuracy: number;
}

export interface ReportBucket extends SentBucket {
  /** The label on a chart's axis. */
  label: string;
  /** All attempts, whatever the basis. */
  rawAttempted: number;
}

export interface SubjectOutcomeRow extends ReportFigures {
  key: string;
  name: string;
}

/** The changes since the previous period, as signed whole numbers; undefined if there is nothing to compare with. */
export interface ReportTrends {
  /** In percent. */
  questions?: number;
  /** In percentage points. */
  accuracy?: number;
  focus?: number;
  tests?: number;
}

/** The chosen basis, or "attempts" if the report doesn't count by questions. */
export const effectiveBasis = ({ summary }: Report, chosen: ReportBasis): ReportBasis =>
  summary?.unique ? chosen : 'attempts';

export function figuresOf({ summary }: Report, basis: ReportBasis): ReportFigures | null {
  if (!summary) return null;
  const counts: Partial<ReportFigures> = (basis === 'unique' ? summary.unique : summary) ?? {};
  const { attempted = 0, correct = 0, wrong = 0, accuracy = 0 } = counts;
  return { attempted, correct, wrong, accuracy };
}

function previousOf({ previous }: Report, basis: ReportBasis) {
  if (!previous || basis !== 'unique') return previous;
  // 0 if the previous period wasn't counted by questions: there is nothing to compare with then.
  return { ...previous, attempted: 0, ...previous.unique };
}

const percentChange = (now = 0, before = 0): number | undefined =>
  before > 0 ? percentOf(now - before, before) : undefined;

/** `key`: the report's period, from `periodKey`. */
export function trendsOf(
  report: Report,
  basis: ReportBasis,
  key: string,
  today: string,
): ReportTrends {
  const now = figuresOf(report, basis);
  const before = previousOf(report, basis);
  const { summary } = report;
  if (!now || !before) return {};
  const { attempted = 0, accuracy = 0 } = before;
  const gain = accuracyChange(now, { attempted, accuracy });
  const shown = (trend: number | undefined) => changeSoFar(trend, key, today);
  return {
    questions: shown(percentChange(now.attempted, attempted)),
    accuracy: shown(gain && Math.round(gain)),
    focus: shown(percentChange(summary?.focus?.seconds, before.focusSeconds)),
    tests: shown(percentChange(summary?.tests?.count, before.tests)),
  };
}

const NOTHING_DONE = {
  ...{ attempted: 0, correct: 0, wrong: 0, focusSeconds: 0 },
  ...{ tests: 0, testCorrect: 0, testWrong: 0, testAvgAccuracy: 0 },
};

export function bucketsOf(
  { buckets }: Report,
  period: ReportPeriod,
  basis: ReportBasis,
): ReportBucket[] {
  return recordsOf(buckets).map((bucket) => ({
    ...NOTHING_DONE,
    ...bucket,
    label: bucketShortLabel(bucket.key, period),
    rawAttempted: countOf(bucket.attempted),
    ...(basis === 'unique' && {
      attempted: countOf(bucket.uniqueAttempted),
      correct: countOf(bucket.uniqueCorrect),
      wrong: countOf(bucket.uniqueWrong),
    }),
  }));
}

const SUBJECTS_SHOWN = 8;

/** The subjects with the most wrong answers. */
export function subjectOutcomes({ subjects }: Report, basis: ReportBasis): SubjectOutcomeRow[] {
  return recordsOf(subjects)
    .map((subject) => {
      const isUnique = basis === 'unique';
      const attempted = countOf(isUnique ? subject.uniqueAttempted : subject.attempted);
      const correct = countOf(isUnique ? subject.uniqueCorrect : subject.correct);
      return {
        // An exam paper can have the same name as a subject.
        key: `${subject.type}:${subject.name}`,
        name: displayText(subject.name),
        attempted,
        correct,
        wrong: Math.max(0, attempted - correct),
        accuracy: countOf(isUnique ? subject.uniqueAccuracy : subject.accuracy),
      };
    })
    .filter(({ attempted }) => attempted > 0)
    .sort((a, b) => b.wrong - a.wrong || b.attempted - a.attempted)
    .slice(0, SUBJECTS_SHOWN);
}

export function hasActivity({ summary }: Report): boolean {
  const counts = [
    summary?.attempted,
    summary?.tests?.count,
    summary?.focus?.seconds,
    summary?.topicsStudied,
    summary?.revisionsDone,
    summary?.dailyQuiz?.sessions,
  ];
  return counts.some((count) => (count ?? 0) > 0);
}

export const countActive = (buckets: ReportBucket[]): number =>
  buckets.filter(({ attempted }) => attempted > 0).length;
