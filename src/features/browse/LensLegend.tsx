import type { BandCounts, CardLens } from './lenses';

interface LensLegendProps {
  lens: CardLens;
  counts: BandCounts | null;
  showTitle?: boolean;
}

/** What the colours of the cards mean. */
export function LensLegend(_props: LensLegendProps) {
  return null;
}
