import { listOf } from '../../../core/fields';
import type { Ticked, TickState } from '../../../syllabus/progress';
import { studyProgressKey } from '../../../syllabus/studyProgressKey';
import { deriveMastery, type FiguresRow, type MasteryRecord } from './mastery';
import type { BrowseItem } from './openLevel';

/** Judges an entry of a level whose figures are known; it has no row if it was never attempted. */
export const masteryOf = (
  { questionCount }: BrowseItem,
  row: FiguresRow | undefined,
  circumstances: Parameters<typeof deriveMastery>[1],
): MasteryRecord =>
  deriveMastery({ ...row, totalQuestions: row?.totalQuestions ?? questionCount }, circumstances);

/**
 * Whether an entry is done: ticked as a whole, or "mixed" where only its subtopics are, all of them. The syllabus
 * tracker counts by these.
 */
export function tickOf({ key, mark, topics }: BrowseItem, ticked: Ticked): TickState {
  if (ticked.has(key)) return true;
  const { mainTopic } = mark;
  const isFull = topics.every(({ topicTitle: topic, subTopics }) => {
    const parts = listOf(subTopics).map(({ subTopicTitle: subTopic }) => subTopic);
    if (!parts.length) {
      return ticked.has(studyProgressKey({ level: 'topic', mainTopic, topic, subTopic: null }));
    }
    return parts.every((subTopic) =>
      ticked.has(studyProgressKey({ level: 'subtopic', mainTopic, topic, subTopic })),
    );
  });
  return topics.length > 0 && isFull ? 'mixed' : false;
}
