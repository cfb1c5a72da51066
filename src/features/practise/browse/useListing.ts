import type { Pinned } from '../../../syllabus/pins';
import type { Ticked } from '../../../syllabus/progress';
import type { BrowseFilterState } from './browseFilters';
import { bandCounts, progressCounts, statusCounts } from './levelCounts';
import { sumOf, type LevelFigures } from './levelFigures';
import { listedItems } from './listedItems';
import type { BrowseItem } from './openLevel';
import type { OwnProgress } from './ownProgress';

interface Listed {
  items: BrowseItem[];
  filters: BrowseFilterState;
  isGuest: boolean;
  ticked: Ticked | null;
  pinned: Pinned | null;
  figures: LevelFigures | null;
  now: number;
}

/** The filtered entries of a level, and the counts over all of its entries. */
export function useListing({ items, filters, isGuest, ticked, pinned, figures, now }: Listed) {
  'use memo'; // Hundreds of entries. Not in the screen itself, whose other hooks would undo the memoising.
  const own: OwnProgress | null = isGuest ? null : { ticked, pinned, figures };
  const { cardLens, filter, modeFilter, perfSort } = filters;
  // Stays the same object if a tick or a lens moves no card: otherwise all cards are drawn twice.
  const listedBy = isGuest ? null : { ticked: filter === 'all' ? null : ticked, pinned, figures };
  return {
    own,
    listed: listedItems(items, { filter, modeFilter, perfSort }, listedBy),
    progress: progressCounts(items, own),
    status: statusCounts(items, isGuest ? null : figures),
    bands: bandCounts(items, own, cardLens, now),
    sum: own?.figures ? sumOf(own.figures) : null,
  };
}
