import type { PerfSort } from './browseFilters';
import type { BrowseLaunchTarget } from './launchTarget';
import type { BrowseItem, OpenLevel } from './openLevel';
import type { Figures } from './useFigures';
import type { Refresh } from './useRefreshes';

export type ChartTab = 'level' | 'topics' | 'subtopics';

export interface BrowseChartProps {
  open: OpenLevel;
  /** As the grid would show them. */
  items: BrowseItem[];
  figures: Figures;
  sort: PerfSort;
  tab: ChartTab;
  onTab: (tab: ChartTab) => void;
  /** With each one, the ranking is asked for again. */
  refresh: Refresh;
  isRefreshing: boolean;
  onRefresh: () => void;
  onOpen: (item: BrowseItem) => void;
  onPractise: (target: BrowseLaunchTarget) => void;
}

export function BrowseChart(_props: BrowseChartProps) {
  return null;
}
