import type { RunMode } from '../rules/runModes';

/** 1500 is "2k" and 125000 is "1L": rounded to thousands and lakhs. */
export function formatPrize(value: number): string {
  if (value >= 100_000) return `${Math.round(value / 100_000)}L`;
  return value >= 1000 ? `${Math.round(value / 1000)}k` : String(value);
}

/** A score in the format of its mode. */
export const scoreText = ({ kind }: RunMode, score: number): string =>
  kind === 'millionaire' ? formatPrize(score) : String(score);
