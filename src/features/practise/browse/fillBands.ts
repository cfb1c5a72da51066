/*
 * Turns a judged entry into the coloured bands of its card. The mastery lens measures its own
 * three parts; the other lenses use their segments or, where there are none, a single band.
 */
import { lensBandDef, lensFillPct, lensSegments, type CardLens } from './lenses';
import { glassFill, type MasteryRecord } from './mastery';

interface FillBand {
  key: string;
  fill: string;
  /** How high, in percent of the card. */
  pct: number;
}

/** What a card is filled with, from the bottom up. */
export function fillBands(lens: CardLens, mastery: MasteryRecord, isDark: boolean): FillBand[] {
  if (mastery.state === 'unseen' || !mastery.totalQuestions) return [];
  if (lens === 'mastery') {
    const fills = glassFill(isDark);
    // The order of the keys is the order of the bands. A part of 5 in a barTotal of 10 gives 50.
    return (['known', 'softRight', 'wrong'] as const)
      .map((key) => ({ key, fill: fills[key], pct: (100 * mastery[key]) / mastery.barTotal }))
      .filter(({ pct }) => pct > 0);
  }
  const segments = lensSegments(lens, mastery, isDark);
  if (segments) {
    return segments.flatMap(({ key, fill, pct }) => (fill && pct > 0 ? [{ key, fill, pct }] : []));
  }
  const fill = lensBandDef(lens, mastery, isDark)?.fill;
  return fill ? [{ key: 'whole', fill, pct: lensFillPct(lens, mastery) }] : [];
}
