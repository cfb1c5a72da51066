import type { CategoryTree } from '../../../api/shapes/auth';
import type { Scope } from '../../../api/shapes/common';
import { listOf } from '../../../core/fields';
import { idOfSubTopic } from '../../../syllabus/idOfSubTopic';
import { rowOf, type LevelFigures } from './levelFigures';
import { nameOf, type BrowseItem, type OpenLevel } from './openLevel';

/** A number of questions; null if it isn't known, which is not 0. */
type Count = number | null;

/** The part of the syllabus whose questions are to be practised. */
export interface BrowseLaunchTarget {
  level: 'subject' | 'topic' | 'subtopic';
  type: Scope;
  /** The title of this part, as it is shown. */
  title: string;
  mainTopic: string;
  topic?: string;
  subTopic?: string;
  subTopicId?: string;
  /** Only set for some subtopics of the ranking. */
  collectionName?: string;
  totalQuestions: Count;
  attempted: Count;
  correct: Count;
  wrong: Count;
}

/** If the figures are known, an entry without a row was never attempted. */
function countsOf(item: BrowseItem, figures: LevelFigures | null) {
  const total = item.questionCount ?? null;
  if (!figures) return { totalQuestions: total, attempted: null, correct: null, wrong: null };
  const { totalQuestions, attempted = 0, correct = 0, wrong } = rowOf(figures, item) ?? {};
  return {
    totalQuestions: totalQuestions ?? total ?? 0,
    attempted,
    correct,
    wrong: wrong ?? Math.max(0, attempted - correct),
  };
}

export function targetOf(
  { scope }: OpenLevel,
  item: BrowseItem,
  figures: LevelFigures | null,
): BrowseLaunchTarget {
  const { mark, title, subTopic } = item;
  return {
    level: mark.level,
    type: scope,
    title,
    mainTopic: mark.mainTopic,
    topic: mark.topic ?? undefined,
    subTopic: mark.subTopic ?? undefined,
    subTopicId: subTopic && idOfSubTopic(subTopic),
    ...countsOf(item, figures),
  };
}

/** Finds the subtopic by its titles: ids can change with the syllabus, and the ranking may have none. */
export function subTopicIdOf(
  { type, mainTopic, topic, subTopic, subTopicId }: BrowseLaunchTarget,
  syllabus: CategoryTree['categories'] | undefined,
): string | undefined {
  const ids = listOf(syllabus?.[type])
    .filter((main) => nameOf(main.mainTopic) === nameOf(mainTopic))
    .flatMap((main) => listOf(main.topics))
    .filter(({ topicTitle }) => nameOf(topicTitle) === nameOf(topic))
    .flatMap(({ subTopics }) => listOf(subTopics))
    .filter(({ subTopicTitle }) => nameOf(subTopicTitle) === nameOf(subTopic))
    .map(idOfSubTopic)
    .filter(Boolean);
  // Several subtopics can have this title: the chosen one's id then decides.
  return ids.includes(subTopicId) ? subTopicId : (ids[0] ?? subTopicId);
}
