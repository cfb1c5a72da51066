import type { QuizAnswers } from '../../../../api/shapes/quiz';
import { clampBetween } from '../../../../core/clampBetween';
import { countOf } from '../numbers';

/** With fewer answers, a score would mean nothing. */
const LEAST_ANSWERS = 20;
/** The percentage of the question pool that counts as full coverage. */
export const FULL_COVERAGE = 40;
/** The retention, in percent, that is assumed before the first mistake. */
const USUAL_RETENTION = 70;

const BANDS = [
  { from: 75, band: 'ready', bandLabel: 'Exam-ready', tone: 'emerald' },
  { from: 55, band: 'on-track', bandLabel: 'On track', tone: 'indigo' },
  { from: 35, band: 'building', bandLabel: 'Building up', tone: 'amber' },
  { from: 0, band: 'starting', bandLabel: 'Getting started', tone: 'rose' },
] as const;

type MemoryStats = NonNullable<QuizAnswers['getMemoryStats']['stats']>;

export interface ReadinessFacts {
  /** In percent. */
  overallAccuracy?: number;
  /** Different questions answered so far. */
  attempted?: number;
  /** Questions in the exam's pool. */
  available?: number;
  /** The number of mistakes that are still being learned, and of those that are mastered. */
  memory?: Partial<Pick<MemoryStats, 'learning' | 'mastered'>>;
}

export const useReadinessReady = ({ attempted }: Pick<ReadinessFacts, 'attempted'>): boolean =>
  countOf(attempted) >= LEAST_ANSWERS;

const percent = (value: number) => clampBetween(value, 0, 100);
const wholePercent = (value: number) => Math.round(percent(value));

/** How ready the user is for the exam, from 0 to 100, and the accuracy to expect in it. */
export function computeExamReadiness({
  overallAccuracy,
  attempted,
  available,
  memory = {},
}: ReadinessFacts = {}) {
  const exactAccuracy = percent(countOf(overallAccuracy));
  const [answered, pool] = [countOf(attempted), countOf(available)];
  const mastered = countOf(memory.mastered);
  const mistakes = mastered + countOf(memory.learning);

  const accuracy = Math.round(exactAccuracy);
  const coverage = pool ? wholePercent((100 * 100 * answered) / (FULL_COVERAGE * pool)) : 0;
  const retention = mistakes ? wholePercent((100 * mastered) / mistakes) : null;

  const score = Math.round((5 * accuracy + 3 * coverage + 2 * (retention ?? USUAL_RETENTION)) / 10);
  const { from: _, ...band } = BANDS.find(({ from }) => score >= from) ?? BANDS[3];
  const likely = wholePercent((exactAccuracy * (600 + 4 * coverage)) / 1000);
  return {
    hasData: answered >= LEAST_ANSWERS,
    score,
    ...band,
    pillars: [
      { key: 'accuracy', label: 'Accuracy', value: accuracy, weight: 0.5 },
      { key: 'coverage', label: 'Syllabus coverage', value: coverage, weight: 0.3 },
      /** Null without mistakes. */
      { key: 'retention', label: 'Mistakes mastered', value: retention, weight: 0.2 },
    ] as const,
    prediction: { low: percent(likely - 6), likely, high: percent(likely + 5) },
  };
}
