import type { BlockBookmarkToggle } from '../../api/shapes/feed';

export interface SavedBoxes {
  /** By kind, subtopic and index, joined by ":". Undefined while it isn't known. */
  isSaved: (id: string) => boolean | undefined;
  /** Shows at once; false when the service has refused and the box stands as before. */
  toggle: (box: BlockBookmarkToggle) => Promise<boolean>;
}

/** Which boxes of these subtopics the user has saved. */
export function useSavedBoxes(_subTopicIds: string[]): SavedBoxes {
  return { isSaved: () => undefined, toggle: () => Promise.resolve(false) };
}
