import type { Pinned } from '../../../syllabus/pins';
import type { Ticked } from '../../../syllabus/progress';
import type { LevelFigures } from './levelFigures';

/**
 * The user's progress in the open level. A part is null until it has loaded: until then, it must not be
 * shown, used as a filter or changed.
 */
export interface OwnProgress {
  ticked: Ticked | null;
  pinned: Pinned | null;
  figures: LevelFigures | null;
}
