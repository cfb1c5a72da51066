/*
 * Summarizes how well answered questions are remembered, as shares of solid, fading and learning
 * ones with a headline and a tone. The three counts are normalized first, and their sum is the
 * base of each share.
 */
import type { QuizAnswers } from '../../../../api/shapes/quiz';
import { formatCount } from '../../../../core/formatNumber';
import { percentOf } from '../../../../core/percent';
import { tints } from '../../../../ui/theme';
import { wholeCount } from '../numbers';
import type { Tone } from '../tones';

type MemoryStats = NonNullable<QuizAnswers['getMemoryStats']['stats']>;

const USUAL_DAYS = 30;

function headlineOf(fading: number, learning: number, days: number): string {
  if (!fading && !learning) return "Everything you've answered is still solid";
  // On a tie, fading wins. As one of the two counts is above zero here, the larger one is too, and
  // the headline never speaks of 0 questions.
  return fading >= learning
    ? `${formatCount(fading, 'answered question')} ${fading === 1 ? "hasn't" : "haven't"} been seen in ${days} days`
    : `${formatCount(learning, 'question')} ${learning === 1 ? 'is' : 'are'} still working through the review ladder`;
}

/** How many of the answered questions the user still remembers. */
export function computeMemoryStrength(stats: Partial<MemoryStats> = {}) {
  const counts = {
    solid: wholeCount(stats.solid),
    fading: wholeCount(stats.fading),
    learning: wholeCount(stats.learning),
  };
  const total = counts.solid + counts.fading + counts.learning;
  // Limiting `key` to the keys of `counts` keeps the segment's name and its count together.
  const segment = <Key extends keyof typeof counts>(key: Key, label: string, color: string) => ({
    key,
    label,
    color,
    count: counts[key],
    pct: percentOf(counts[key], total, 1),
  });
  const segments = [
    segment('solid', 'Solid', tints.emerald),
    segment('fading', 'Fading', tints.amber),
    segment('learning', 'Learning', tints.indigo),
  ] as const;
  // Relies on the solid segment being first; reordering the list would change the tone as well.
  const solidPct = segments[0].pct;
  // A window of 0 days counts as absent and becomes 30.
  const days = wholeCount(stats.days) || USUAL_DAYS;
  return {
    hasData: total > 0,
    total,
    days,
    mastered: wholeCount(stats.mastered),
    segments,
    solidPct,
    headline: total ? headlineOf(counts.fading, counts.learning, days) : '',
    tone: (solidPct >= 60 ? 'emerald' : solidPct >= 30 ? 'amber' : 'rose') as Tone,
  };
}
