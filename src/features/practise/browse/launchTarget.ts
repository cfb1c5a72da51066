import type { CategorySubTopic, CategoryTree } from '../../../api/shapes/auth';
import type { Scope } from '../../../api/shapes/common';
import { listOf } from '../../../core/fields';
import { rowOf, type LevelFigures } from './levelFigures';
import { nameOf, type BrowseItem, type OpenLevel } from './openLevel';

/** Of questions. Null where it isn't known: that is not 0. */
type Count = number | null;

/** The part of the syllabus whose questions are to be practised. */
export interface BrowseLaunchTarget {
  level: 'subject' | 'topic' | 'subtopic';
  type: Scope;
  /** Its own title. */
  title: string;
  mainTopic: string;
  topic?: string;
  subTopicId?: string;
  /** Only some subtopics of the ranking have it. */
  collectionName?: string;
  totalQuestions: Count;
  attempted: Count;
  correct: Count;
  wrong: Count;
}

const idOf = ({ subTopicId, _id }: CategorySubTopic) => subTopicId || _id;

/** An entry without a row in figures that have come was never attempted. */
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
    subTopicId: subTopic && idOf(subTopic),
    ...countsOf(item, figures),
  };
}

/** Identifiers can change with the syllabus, and the ranking may have none: the titles tell. */
export function subTopicIdOf(
  { type, mainTopic, topic, title, subTopicId }: BrowseLaunchTarget,
  syllabus: CategoryTree['categories'] | undefined,
): string | undefined {
  const ids = listOf(syllabus?.[type])
    .filter((main) => nameOf(main.mainTopic) === nameOf(mainTopic))
    .flatMap((main) => listOf(main.topics))
    .filter(({ topicTitle }) => nameOf(topicTitle) === nameOf(topic))
    .flatMap(({ subTopics }) => listOf(subTopics))
    .filter(({ subTopicTitle }) => nameOf(subTopicTitle) === nameOf(title))
    .map(idOf)
    .filter(Boolean);
  // Neighbours can have the same title: then it is the one that was chosen.
  return ids.includes(subTopicId) ? subTopicId : (ids[0] ?? subTopicId);
}
