import type { CardLens } from './lenses';
import type { Engagement } from './mastery';

export const PERF_SORTS = ['default', 'high', 'low', 'most', 'least'] as const;
export type PerfSort = (typeof PERF_SORTS)[number];

export interface BrowseFilterState {
  /** By the user's own ticks. */
  filter: 'all' | 'ticked' | 'unticked';
  /** By what has been done with an entry. */
  modeFilter: 'all' | Engagement;
  perfSort: PerfSort;
  cardLens: CardLens;
}

export const DEFAULT_BROWSE_FILTERS: BrowseFilterState = {
  filter: 'all',
  modeFilter: 'all',
  perfSort: 'default',
  cardLens: 'mastery',
};
