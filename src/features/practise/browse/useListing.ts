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

/** What the filters leave of a level, and the figures of all of it. */
export function useListing({ items, filters, isGuest, ticked, pinned, figures, now }: Listed) {
  'use memo'; // Hundreds of entries. In the screen, the hooks around this would undo the memoising.
  const own: OwnProgress | null = isGuest ? null : { ticked, pinned, figures };
  const { cardLens, filter, modeFilter, perfSort } = filters;
  // A tick or a lens that moves no card must leave the list the same object: all would be drawn twice.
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
