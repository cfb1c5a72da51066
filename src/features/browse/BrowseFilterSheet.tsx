import type { BrowseFilterState } from './browseFilters';
import type { BandCounts } from './lenses';
import type { Engagement } from './mastery';

interface BrowseFilterSheetProps {
  visible: boolean;
  onClose: () => void;
  state: BrowseFilterState;
  /** Each choice takes effect at once. */
  onChange: (change: Partial<BrowseFilterState>) => void;
  onReset: () => void;
  /** Null while it isn't known what is ticked. */
  progressCounts: { all: number; ticked: number; unticked: number } | null;
  /** Null while the level has no figures. */
  modeCounts: Record<'all' | Engagement, number> | null;
  /** Of the current lens, unless it is that of mastery. */
  lensCounts: BandCounts | null;
  resultCount: number;
}

export function BrowseFilterSheet(_props: BrowseFilterSheetProps) {
  return null;
}
