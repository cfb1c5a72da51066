import type { Scope } from '../../api/shapes/common';
import type { LevelFigures } from './levelFigures';
import type { BrowseItem, OpenLevel } from './openLevel';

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
  totalQuestions: number;
  attempted: number;
  correct: number;
  wrong: number;
}

export function targetOf(
  { scope }: OpenLevel,
  { mark, title, questionCount = 0 }: BrowseItem,
  _figures: LevelFigures | null,
): BrowseLaunchTarget {
  const { level, mainTopic } = mark;
  const counts = { totalQuestions: questionCount, attempted: 0, correct: 0, wrong: 0 };
  return { level, type: scope, title, mainTopic, ...counts };
}
