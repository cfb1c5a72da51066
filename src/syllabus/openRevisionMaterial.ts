import type { RevisionEntry } from '../api/shapes/study';
import { navigateTo } from '../core/navigation/navigationRef';

/** Opens the study material of a subtopic that is due for revision. */
export function openRevisionMaterial(entry: RevisionEntry): void {
  const { collectionName, mainTopic, topic, subTopicId, subTopic } = entry;
  navigateTo('StudyMode', {
    collectionName: collectionName || mainTopic,
    mainTopic,
    topicTitle: topic,
    subTopicId: String(subTopicId),
    title: subTopic,
  });
}
