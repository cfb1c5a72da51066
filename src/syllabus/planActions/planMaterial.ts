import type { CategoryTree } from '../../api/shapes/auth';
import type { PlanItem } from '../../api/shapes/study';
import { listOf } from '../../core/fields';

/**
 * Finds the study material of a planned chapter by its exact titles; undefined for a chapter without
 * subtopics.
 */
export function findMaterial(categories: CategoryTree['categories'], item: PlanItem) {
  const subject = listOf(categories[item.scope]).find(
    ({ mainTopic }) => mainTopic === item.mainTopic,
  );
  const topic = listOf(subject?.topics).find(({ topicTitle }) => topicTitle === item.topic);
  const subTopics = listOf(topic?.subTopics);
  const subTopic = subTopics.find(({ subTopicTitle }) => subTopicTitle === item.subTopic);
  return (
    subTopic && {
      item: subTopic,
      collectionName: item.mainTopic,
      topicTitle: item.topic,
      subTopics,
    }
  );
}
export type Material = NonNullable<ReturnType<typeof findMaterial>>;
