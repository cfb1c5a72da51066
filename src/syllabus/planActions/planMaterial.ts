/*
 * Swaps a planned chapter for its unit in today's syllabus, then walks down from subject to topic
 * to subtopic by that unit's titles. The result also carries all subtopics of the topic.
 */
import type { CategoryTree } from '../../api/shapes/auth';
import type { PlanItem } from '../../api/shapes/study';
import { listOf } from '../../core/fields';
import { idOfSubTopic } from '../idOfSubTopic';
import { unitsOfToday } from '../plan/unitFinder';

/** Finds the study material of a planned chapter; undefined for a chapter without subtopics. */
export function findMaterial(categories: CategoryTree['categories'], item: PlanItem) {
  const [unit = item] = unitsOfToday([item], categories);
  const topics = listOf(categories[unit.scope])
    .filter(({ mainTopic }) => mainTopic === unit.mainTopic)
    .flatMap((subject) => listOf(subject.topics));
  const subTopics = listOf(topics.find(({ topicTitle }) => topicTitle === unit.topic)?.subTopics);
  // The title alone isn't enough, as two subtopics of a chapter can share one. An empty or absent
  // id is compared as null.
  const subTopic = subTopics.find(
    (each) =>
      each.subTopicTitle === unit.subTopic && (idOfSubTopic(each) || null) === unit.subTopicId,
  );
  return (
    subTopic && {
      item: subTopic,
      collectionName: unit.mainTopic,
      topicTitle: unit.topic,
      subTopics,
    }
  );
}
export type Material = NonNullable<ReturnType<typeof findMaterial>>;
