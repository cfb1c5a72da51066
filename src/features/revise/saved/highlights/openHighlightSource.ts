import type { StudyHighlight } from '../../../../api/shapes/books';
import type { SavedBox } from '../../../../api/shapes/feed';
import { highlightId } from '../../../../components/study/highlights';
import { navigateTo } from '../../../../core/navigation/navigationRef';

/** Opens a chapter, or the material of a highlight or a box. The reader scrolls to the highlight. */
export function openHighlightSource(
  record: Partial<StudyHighlight> | Partial<SavedBox>,
  dataName: string | undefined,
): void {
  const { collectionName, mainTopic = '', topic = '', subTopicId = '', subTopic } = record;
  navigateTo('StudyMode', {
    collectionName: collectionName || mainTopic,
    mainTopic,
    topicTitle: topic,
    subTopicId,
    title: subTopic,
    dataName,
    highlightId: highlightId(record),
  });
}
