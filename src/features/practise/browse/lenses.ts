import { percentDone } from '../../../core/percent';
import {
  GLASS,
  glassColor,
  glassFill,
  isAggregate,
  type AnswerCounts,
  type MasteryRecord,
  type TestFigures,
} from './mastery';

// A lens decides what the colour of a card shows: how well an entry is known, how much of it was practised, or
// how it was tested.

export const CARD_LENSES = ['mastery', 'practice', 'test'] as const;
export type CardLens = (typeof CARD_LENSES)[number];

export const LENS_META: Record<CardLens, { label: string; hint: string }> = {
  mastery: {
    label: 'Mastery',
    hint: 'How well you know it — right first try, guessed, or wrong',
  },
  practice: {
    label: 'Practice',
    hint: 'How much of each chapter you have answered — the empty air is what is left',
  },
  test: {
    label: 'Test',
    hint: 'How you scored under timed conditions — empty cards are never tested',
  },
};

const LENS_THRESHOLDS = {
  PRACTICE_DONE: 0.9,
  PRACTICE_MOST: 0.6,
  TEST_STRONG: 75,
  TEST_OK: 50,
};
const { PRACTICE_DONE, PRACTICE_MOST, TEST_STRONG, TEST_OK } = LENS_THRESHOLDS;

/** One entry of a lens's legend. */
interface LensBand {
  key: string;
  label: string;
  /** Null for no fill. */
  fill: string | null;
}

/** One part of a card's fill. They are stacked from the bottom. */
interface LensSegment {
  key: keyof AnswerCounts;
  label: string;
  fill: string | null;
  pct: number;
}

type Row = [key: string, label: string, color: keyof typeof GLASS | null];

const BANDS: Record<'practice' | 'test', Row[]> = {
  practice: [
    ['done', 'practised', 'green'],
    ['most', 'most done', 'sky'],
    ['some', 'started', 'amber'],
    ['none', 'not started', null],
  ],
  test: [
    ['strong', 'strong', 'green'],
    ['ok', 'passable', 'amber'],
    ['weak', 'weak', 'rose'],
    ['unfinished', 'unfinished', 'violet'],
    ['none', 'not tested', null],
  ],
};

export function lensBands(lens: CardLens, isDark: boolean): LensBand[] {
  if (lens === 'mastery') return glassLegend(isDark);
  return BANDS[lens].map(([key, label, color]) => ({
    key,
    label,
    fill: color && glassColor(GLASS[color], isDark),
  }));
}

/** The legend of the mastery lens. */
function glassLegend(isDark: boolean): LensBand[] {
  const { known, softRight, wrong } = glassFill(isDark);
  return [
    { key: 'known', label: 'known cold', fill: known },
    { key: 'softRight', label: 'right, but guessed', fill: softRight },
    { key: 'wrong', label: 'wrong', fill: wrong },
    { key: 'unattempted', label: 'not attempted', fill: null },
  ];
}

/** The score that decides the band. Null for a test that was left too early for its score to mean anything. */
const lensScore = (test: TestFigures, lastTest: MasteryRecord['lastTest']): number | null =>
  isAggregate(test) ? test.avgScore : lastTest?.complete ? test.latestScore : null;

/** The key of the entry's band; the mastery lens has none. */
function lensBandOf(lens: CardLens, mastery: MasteryRecord): string | null {
  if (lens === 'mastery') return null;
  if (lens === 'practice') {
    const { attempted, coverage } = mastery;
    if (!attempted) return 'none';
    return coverage >= PRACTICE_DONE ? 'done' : coverage >= PRACTICE_MOST ? 'most' : 'some';
  }
  const { test, lastTest } = mastery;
  if (!test?.tested) return 'none';
  const score = lensScore(test, lastTest);
  if (score === null) return 'unfinished';
  return score >= TEST_STRONG ? 'strong' : score >= TEST_OK ? 'ok' : 'weak';
}

export function lensBandDef(lens: CardLens, mastery: MasteryRecord, isDark: boolean) {
  const key = lensBandOf(lens, mastery);
  return lensBands(lens, isDark).find((band) => band.key === key) ?? null;
}

/** The score to show, even of a test that was left early. */
const shownScore = (test: TestFigures): number =>
  (isAggregate(test) ? test.avgScore : null) ?? test.latestScore;

/** The height of the fill in a card without segments, in percent. */
export function lensFillPct(lens: CardLens, mastery: MasteryRecord): number {
  if (lens === 'practice') return 100 * mastery.coverage;
  if (lens === 'mastery' || !mastery.test?.tested) return 0;
  return Math.min(Math.max(shownScore(mastery.test), 0), 100);
}

/** The answers that a lens counts: those in tests, or all. */
export function lensCounts(
  lens: CardLens,
  mastery: MasteryRecord,
): (AnswerCounts & { total: number; of: 'test' | 'answered' }) | null {
  const counts = lens === 'test' ? mastery.testCounts : mastery;
  if (!counts) return null;
  const correct = Math.max(0, counts.correct);
  const wrong = Math.max(0, counts.wrong);
  const unattempted = Math.max(0, counts.unattempted);
  const total = correct + wrong + unattempted;
  return { correct, wrong, unattempted, total, of: lens === 'test' ? 'test' : 'answered' };
}

const segmentFills = (isDark: boolean): Record<keyof AnswerCounts, string | null> => ({
  correct: glassColor(GLASS.green, isDark),
  wrong: glassColor(GLASS.rose, isDark),
  unattempted: null,
});

const SEGMENTS = [
  { key: 'correct', label: 'right' },
  { key: 'wrong', label: 'wrong' },
  { key: 'unattempted', label: 'not answered' },
] as const;

/** A card's fill, split by right, wrong and missing answers. Null if unknown: the fill is then undivided. */
export function lensSegments(
  lens: CardLens,
  mastery: MasteryRecord,
  isDark: boolean,
): LensSegment[] | null {
  if (lens === 'mastery' || (lens === 'test' && !mastery.test?.tested)) return null;
  const counts = lensCounts(lens, mastery);
  if (!counts?.total) return null;
  const fills = segmentFills(isDark);
  return SEGMENTS.map((segment) => ({
    ...segment,
    fill: fills[segment.key],
    pct: (100 * counts[segment.key]) / counts.total,
  }));
}

/** The legend of the segments; the mastery lens has none. */
export function lensSegmentLegend(lens: CardLens, isDark: boolean): LensBand[] | null {
  if (lens === 'mastery') return null;
  const { correct, wrong } = segmentFills(isDark);
  return [
    { key: 'correct', label: 'right', fill: correct },
    { key: 'wrong', label: 'wrong', fill: wrong },
    {
      key: 'unattempted',
      label: lens === 'test' ? 'not answered' : 'not attempted',
      fill: null,
    },
  ];
}

/** What a card's status row shows instead of the mastery; null under the mastery lens. */
export function lensReadout(
  lens: CardLens,
  mastery: MasteryRecord,
): { label: string; value: string } | null {
  const band = lensBandDef(lens, mastery, false);
  if (!band) return null;
  const { label } = band;
  const { test, lastTest, attempted, totalQuestions } = mastery;
  if (lens === 'practice') {
    return { label, value: `${Math.min(percentDone(attempted, totalQuestions), 100)}% done` };
  }
  if (!test?.tested) return { label, value: 'no test yet' };
  if (!isAggregate(test) && lastTest && !lastTest.complete) {
    return { label, value: `${lastTest.answered}/${lastTest.totalQuestions} answered` };
  }
  return { label, value: `${Math.round(shownScore(test))}%` };
}

export type BandCounts = Record<string, number>;

/** How many entries are in each band. */
export function summarizeLens(lens: CardLens, masteries: MasteryRecord[]): BandCounts {
  const counts: BandCounts = Object.fromEntries(lensBands(lens, false).map(({ key }) => [key, 0]));
  for (const mastery of masteries) {
    const key = lensBandOf(lens, mastery);
    if (key) counts[key]! += 1;
  }
  return counts;
}
