import { daysAgo } from '../../../core/daysAgo';
import type { Received } from '../../../api/shapes/common';
import type { HierarchicalAnalyticsRow } from '../../../api/shapes/profile';
import { percentText } from '../../../core/percent';
import { pluralize } from '../../../core/pluralize';
import { daysUntil, formatYMD, localDateKey } from '../../../core/dates';

// What the figures of one syllabus entry mean: how well it is known, and what to do next.

const MASTERY_THRESHOLDS = {
  /** In percent: below this, in practice or in a test that counts, an entry is shaky. */
  SHAKY_ACCURACY: 50,
  SOLID_ACCURACY: 75,
  SOLID_COVERAGE: 0.6,
  MASTERED_COVERAGE: 0.9,
  MASTERED_CLEAN_RATE: 0.9,
  PROVE_IT_SAMPLE: 10,
  /** The share of a test that must have been answered for its score to mean anything. */
  MIN_TEST_COMPLETION: 0.5,
};
const {
  SHAKY_ACCURACY,
  SOLID_ACCURACY,
  SOLID_COVERAGE,
  MASTERED_COVERAGE,
  MASTERED_CLEAN_RATE,
  PROVE_IT_SAMPLE,
  MIN_TEST_COMPLETION,
} = MASTERY_THRESHOLDS;
const STALE_DAYS = 30;

export const MASTERY_STATES = {
  unseen: { label: 'Not started', tone: 'neutral' },
  read: { label: 'Untested', tone: 'info' },
  shaky: { label: 'Shaky', tone: 'danger' },
  learning: { label: 'Learning', tone: 'warn' },
  due: { label: 'Review due', tone: 'due' },
  solid: { label: 'Solid', tone: 'good' },
  mastered: { label: 'Mastered', tone: 'mastered' },
} as const;
export type MasteryState = keyof typeof MASTERY_STATES;
export type MasteryTone = (typeof MASTERY_STATES)[MasteryState]['tone'];

export const MASTERY_TONE_COLORS: Record<
  MasteryTone,
  { light: string; dark: string; dot: string }
> = {
  neutral: { light: '#6b7280', dark: '#9ca3af', dot: '#9ca3af' },
  info: { light: '#0369a1', dark: '#38bdf8', dot: '#0ea5e9' },
  danger: { light: '#be123c', dark: '#fb7185', dot: '#f43f5e' },
  warn: { light: '#b45309', dark: '#fbbf24', dot: '#f59e0b' },
  due: { light: '#6d28d9', dark: '#a78bfa', dot: '#8b5cf6' },
  good: { light: '#047857', dark: '#34d399', dot: '#10b981' },
  mastered: { light: '#047857', dark: '#34d399', dot: '#10b981' },
};

/** The service's figures of one entry. Any of them can be missing. */
export type FiguresRow = Received<HierarchicalAnalyticsRow>;

interface LastTest {
  score: number;
  at: string | undefined;
  answered: number;
  totalQuestions: number;
  complete: boolean;
  /** Null where the service doesn't say. */
  correct: number | null;
  wrong: number | null;
  unattempted: number;
}

export interface TestFigures {
  /** If more than one, the scores are averages over the chapters. */
  chapters: number;
  tested: number;
  avgScore: number | null;
  latestScore: number;
  latestComplete: boolean;
  latestLabel: string | null;
  stale: boolean;
  /** How many tests were left before half of the questions were answered. */
  incomplete: number;
}

export interface AnswerCounts {
  correct: number;
  wrong: number;
  unattempted: number;
}

export interface MasteryRecord extends AnswerCounts {
  /** From 0 to 1: the share of the questions that were answered. */
  coverage: number;
  /** In percent, with its fraction. */
  accuracy: number;
  cleanRate: number;
  /** Right at the first try. */
  known: number;
  /** Right, but guessed. */
  softRight: number;
  /** The number of questions that would fill the card to the top. */
  barTotal: number;
  attempted: number;
  totalQuestions: number;
  due: number;
  lastTest: LastTest | null;
  test: TestFigures | null;
  /** The answers given in tests; null where the service doesn't say. */
  testCounts: AnswerCounts | null;
  state: MasteryState;
  label: string;
  tone: MasteryTone;
  /** The next step, in the user's words. */
  action: string;
}

/** What is missing, or no number, counts as 0. */
const countOf = (value: unknown): number => Number(value) || 0;
const hasValue = <Value>(value: Value | null | undefined): value is Value =>
  value !== null && value !== undefined;

const isStale = (date: string | null | undefined, now: number) =>
  -daysUntil(date ?? '', now) > STALE_DAYS;

function reviewLabel(date: string | null | undefined, now: number): string | null {
  const days = daysUntil(date ?? '', now);
  if (!date || Number.isNaN(days)) return null;
  if (days <= 0) return 'today';
  if (days === 1) return 'tomorrow';
  return formatYMD(localDateKey(new Date(date)));
}

function lastTestOf({ lastTest }: FiguresRow): LastTest | null {
  if (!lastTest) return null;
  const totalQuestions = countOf(lastTest.totalQuestions);
  const unattempted = Math.max(0, countOf(lastTest.unattemptedCount));
  const answered = Math.max(0, totalQuestions - unattempted);
  const correct = hasValue(lastTest.correctCount)
    ? Math.min(Math.max(0, countOf(lastTest.correctCount)), answered)
    : null;
  return {
    score: Math.round(countOf(lastTest.percentageScore)),
    at: lastTest.createdAt,
    answered,
    totalQuestions,
    complete: !totalQuestions || answered / totalQuestions >= MIN_TEST_COMPLETION,
    correct,
    wrong: correct === null ? null : answered - correct,
    unattempted,
  };
}

/** A summary of the last test alone, if the service sends none. */
const summaryOf = (last: LastTest) => ({
  chapters: 1,
  tested: 1,
  avgScore: last.complete ? last.score : null,
  latestScore: last.score,
  latestAt: last.at,
  latestComplete: last.complete,
  incomplete: last.complete ? 0 : 1,
  correct: last.correct,
  wrong: last.wrong,
  unattempted: last.unattempted,
  questions: last.totalQuestions,
});

export const isAggregate = ({ chapters }: TestFigures) => chapters > 1;

/** The test score to compare with the practice. Null if the tests are old, unfinished or lack a chapter. */
function countedScore(test: TestFigures | null, last: LastTest | null): number | null {
  if (!test || test.stale) return null;
  if (!isAggregate(test)) return last?.complete ? last.score : null;
  return test.tested >= test.chapters && !test.incomplete ? test.avgScore : null;
}

type Judged = Omit<MasteryRecord, 'state' | 'label' | 'tone' | 'action'>;

/** The first rule that holds decides. */
function judge(
  figures: Judged,
  isStudied: boolean,
  nextReview: () => string | null,
): [state: MasteryState, action: string] {
  const { attempted, accuracy, coverage, cleanRate, totalQuestions, wrong, unattempted } = figures;
  if (!attempted && isStudied) {
    const sample = Math.min(PROVE_IT_SAMPLE, totalQuestions || PROVE_IT_SAMPLE);
    return ['read', `You've read it — ${pluralize(sample, 'question')} to prove it`];
  }
  if (!attempted) return ['unseen', 'Start — read this first'];
  if (figures.due > 0) return ['due', `Review ${figures.due} due`];
  if (accuracy < SHAKY_ACCURACY) return ['shaky', `Re-read, then retry the ${wrong} you missed`];

  const score = countedScore(figures.test, figures.lastTest);
  if (score !== null && score < SHAKY_ACCURACY) {
    const practice = Math.round(accuracy);
    return ['shaky', `Practice says ${practice}%, the test said ${percentText(score)} — retake it`];
  }
  if (coverage >= MASTERED_COVERAGE && cleanRate >= MASTERED_CLEAN_RATE) {
    const next = nextReview();
    return ['mastered', next ? `Known · review ${next}` : 'Known cold'];
  }
  if (accuracy < SOLID_ACCURACY || coverage < SOLID_COVERAGE) {
    const isMostlyMet = wrong > 0 && wrong >= unattempted;
    return [
      'learning',
      isMostlyMet || unattempted === 0
        ? `Fix the ${wrong} you got wrong`
        : `Practice ${unattempted} unseen`,
    ];
  }
  if (score === null) return ['solid', testToTake(figures)];
  return [
    'solid',
    `Tested ${percentText(score)} — ${score >= SOLID_ACCURACY ? 'keep it warm' : 'retake the test'}`,
  ];
}

function testToTake({ test, lastTest }: Judged): string {
  if (!test?.incomplete || test.stale) return 'Ready — take the timed test';
  if (lastTest && !lastTest.complete) {
    return `Test left at ${lastTest.answered}/${lastTest.totalQuestions} — finish it`;
  }
  return `${pluralize(test.incomplete, 'test')} left unfinished`;
}

interface Circumstances {
  /** The user has ticked it. */
  isStudied?: boolean;
  now: number;
}

/** Judges one entry; without a row, as one that was never attempted. */
export function deriveMastery(
  row: FiguresRow | undefined,
  { isStudied = false, now }: Circumstances,
): MasteryRecord {
  const given = row ?? {};
  const totalQuestions = countOf(given.totalQuestions);
  const attempted = countOf(given.attempted);
  const correct = countOf(given.correct);
  const clean = countOf(given.clean);
  const known = Math.min(clean, correct);
  const lastTest = lastTestOf(given);
  const tests = given.testSummary ?? (lastTest && summaryOf(lastTest));
  const figures: Judged = {
    coverage: totalQuestions ? Math.min(1, attempted / totalQuestions) : 0,
    accuracy: attempted ? (100 * correct) / attempted : 0,
    cleanRate: attempted ? clean / attempted : 0,
    known,
    softRight: correct - known,
    barTotal: Math.max(totalQuestions, attempted),
    attempted,
    correct,
    wrong: Math.max(0, attempted - correct),
    unattempted: Math.max(0, countOf(given.unattempted ?? totalQuestions - attempted)),
    totalQuestions,
    due: countOf(given.due),
    lastTest,
    test: tests && {
      chapters: countOf(tests.chapters),
      tested: countOf(tests.tested),
      avgScore: tests.avgScore ?? null,
      latestScore: countOf(tests.latestScore),
      latestComplete: Boolean(tests.latestComplete),
      incomplete: countOf(tests.incomplete),
      latestLabel: daysAgo(tests.latestAt, now),
      stale: isStale(tests.latestAt, now),
    },
    testCounts: tests && hasValue(tests.correct) ? answersOf(tests) : null,
  };
  // A function, because formatting a date is slow on a cheap phone and seldom needed.
  const nextReview = () => reviewLabel(given.nextReviewAt, now);
  const [state, action] = judge(figures, isStudied, nextReview);
  return { ...figures, state, ...MASTERY_STATES[state], action };
}

const answersOf = ({
  correct,
  wrong,
  unattempted,
}: { [Field in keyof AnswerCounts]?: unknown }) => ({
  correct: countOf(correct),
  wrong: countOf(wrong),
  unattempted: countOf(unattempted),
});

type TestTone = 'good' | 'warn' | 'bad';

/** "Last test 40% · today · retest", in its parts. */
interface TestLine {
  label: string;
  score: number;
  tone: TestTone;
  suffix: string | null;
  warn: string | null;
}

const testTone = (score: number): TestTone =>
  score >= SOLID_ACCURACY ? 'good' : score >= SHAKY_ACCURACY ? 'warn' : 'bad';

/** Null when the entry has never been tested. */
export function buildTestLine({ test, lastTest }: MasteryRecord): TestLine | null {
  if (!test?.tested) return null;
  const { avgScore, chapters, tested, incomplete } = test;
  const latestScore = Math.round(test.latestScore);
  const latest = { score: latestScore, tone: testTone(latestScore) };
  const retest = test.stale ? 'retest' : null;
  if (!isAggregate(test)) {
    const left = lastTest?.totalQuestions
      ? `only ${lastTest.answered}/${lastTest.totalQuestions} answered`
      : 'unfinished';
    const warn = test.latestComplete ? retest : left;
    return { label: 'Last test', ...latest, suffix: test.latestLabel, warn };
  }
  const ofChapters = (count: number) => `${count} of ${pluralize(chapters, 'chapter')}`;
  if (avgScore === null) {
    return { label: 'Tests', ...latest, suffix: ofChapters(tested), warn: 'unfinished' };
  }
  return {
    label: 'Tests',
    score: Math.round(avgScore),
    tone: testTone(avgScore),
    suffix: ofChapters(Math.max(0, tested - incomplete)),
    warn: incomplete ? `${incomplete} unfinished` : retest,
  };
}

export const ENGAGEMENT_TONES = {
  tested: {
    label: 'Tested',
    short: 'TESTED',
    hint: 'Sat a timed test',
    accent: '#10b981',
    light: '#047857',
    dark: '#34d399',
    soft: 'rgba(16,185,129,0.12)',
  },
  practice: {
    label: 'Practice only',
    short: 'PRACTISED',
    hint: 'Practised but never tested',
    accent: '#0ea5e9',
    light: '#0369a1',
    dark: '#38bdf8',
    soft: 'rgba(14,165,233,0.12)',
  },
  untouched: {
    label: 'Not attempted',
    short: 'NEW',
    hint: 'Never attempted',
    accent: '#9ca3af',
    light: '#4b5563',
    dark: '#d1d5db',
    soft: 'rgba(156,163,175,0.12)',
  },
} as const;
export type Engagement = keyof typeof ENGAGEMENT_TONES;
export const ENGAGEMENT_ORDER: Engagement[] = ['tested', 'practice', 'untouched'];

export function engagementOfRow(row: FiguresRow | undefined): Engagement {
  if (row?.lastTest || countOf(row?.tested) > 0) return 'tested';
  return countOf(row?.attempted) > 0 ? 'practice' : 'untouched';
}

/** The fills of the cards are translucent: the card's own colour must show through. */
const GLASS_ALPHA = { dark: 0.6, light: 0.3 };
export const glassColor = (components: string, isDark: boolean): string =>
  `rgba(${components},${isDark ? GLASS_ALPHA.dark : GLASS_ALPHA.light})`;

export const GLASS = {
  green: '16,185,129',
  sky: '14,165,233',
  amber: '245,158,11',
  rose: '244,63,94',
  violet: '139,92,246',
};

export const glassFill = (isDark: boolean) => ({
  known: glassColor(GLASS.green, isDark),
  softRight: glassColor(GLASS.amber, isDark),
  wrong: glassColor(GLASS.rose, isDark),
});
