import type { CategorySubTopic } from '../../../api/shapes/auth';
import { listOf, recordsOf } from '../../../core/fields';
import { idOfSubTopic } from '../../../syllabus/idOfSubTopic';
import type { StudyModeParams } from './openMaterial';

/** Only the parameters that name the subtopic, in a fixed order: `routeKey` compares them as text. */
export const subtopicParams = (params: StudyModeParams): StudyModeParams => ({
  collectionName: params.collectionName,
  mainTopic: params.mainTopic,
  topicTitle: params.topicTitle,
  subTopicId: params.subTopicId,
  title: params.title,
  dataName: params.dataName,
  subTopics: params.subTopics,
});

/** The key of the screen's content: with another key, the screen starts afresh. */
export const routeKey = (params: StudyModeParams): string =>
  JSON.stringify([subtopicParams(params), params.highlightId]);

const lower = (title: string | undefined) => String(title ?? '').toLowerCase();

/** The subtopics before and after this one in its topic. */
export function neighbours({ subTopics, subTopicId, title }: StudyModeParams) {
  const siblings = recordsOf(listOf(subTopics));
  let at = subTopicId ? siblings.findIndex((sibling) => idOfSubTopic(sibling) === subTopicId) : -1;
  // Only without an id: two subtopics may have the same title.
  if (at < 0 && title) {
    at = siblings.findIndex((sibling) => lower(sibling.subTopicTitle) === lower(title));
  }
  return {
    previous: at > 0 ? siblings[at - 1] : undefined,
    next: at >= 0 ? siblings[at + 1] : undefined,
  };
}

export const neighbourParams = (
  params: StudyModeParams,
  neighbour: CategorySubTopic,
): StudyModeParams => ({
  ...subtopicParams(params),
  subTopicId: idOfSubTopic(neighbour),
  title: neighbour.subTopicTitle,
});
