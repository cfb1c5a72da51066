import type { Pinned } from '../../../syllabus/pins';
import type { Ticked } from '../../../syllabus/progress';
import type { LevelFigures } from './levelFigures';

/**
 * What is known of the user's work on the open level. Each part is null until it has come: then
 * nothing may be said, hidden or flipped by it.
 */
export interface OwnProgress {
  ticked: Ticked | null;
  pinned: Pinned | null;
  figures: LevelFigures | null;
}
