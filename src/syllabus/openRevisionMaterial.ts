import type { RevisionEntry } from '../api/shapes/study';
import { navigateTo } from '../core/navigation/navigationRef';

/** Opens what is to be revised in the reader. */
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
