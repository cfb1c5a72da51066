import { formatIndianNumber } from '../../core/formatNumber';

/** A short form for little room: in thousands from 10,000 on. */
export function shortCount(count: number): string {
  if (count < 10_000) return formatIndianNumber(count);
  return count < 1_000_000 ? `${Math.round(count / 1000)}K` : `${(count / 1000).toFixed(1)}K`;
}
