import type { StudyHighlight } from '../../../../api/shapes/books';
import type { SavedBox } from '../../../../api/shapes/feed';
import { navigateTo } from '../../../../core/navigation/navigationRef';

/**
 * Opens a chapter, or the material of a highlight or a box. The reader scrolls to the highlight, if there is one; else to
 * where the user has stopped reading.
 */
export function openHighlightSource(
  record: Partial<StudyHighlight> | Partial<SavedBox>,
  dataName: string | undefined,
  highlightId?: string,
): void {
  const { collectionName, mainTopic = '', topic = '', subTopicId = '', subTopic } = record;
  navigateTo('StudyMode', {
    collectionName: collectionName || mainTopic,
    mainTopic,
    topicTitle: topic,
    subTopicId,
    title: subTopic,
    dataName,
    highlightId,
  });
}
