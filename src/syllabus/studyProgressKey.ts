import type { StudyMark } from '../api/shapes/study';

/**
 * Identifies a syllabus entry in ticks, pins and the outline: its level and three titles, separated by
 * bars. Stored pins contain it, so its format must not change.
 */
export type StudyProgressKey = string;

/** A missing title leaves its place empty. */
export const studyProgressKey = ({
  level,
  mainTopic,
  topic,
  subTopic,
}: StudyMark): StudyProgressKey => [level, mainTopic, topic, subTopic].join('|');
