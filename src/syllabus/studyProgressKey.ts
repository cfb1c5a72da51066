import type { StudyMark } from '../api/shapes/study';

/**
 * Names one entry of the syllabus wherever ticks are looked up, in pins and in the study plan: its
 * level and three titles between bars. Stored pins hold it, so its form must not change.
 */
export type StudyProgressKey = string;

/** A missing title leaves its place empty. */
export const studyProgressKey = ({
  level,
  mainTopic,
  topic,
  subTopic,
}: StudyMark): StudyProgressKey => [level, mainTopic, topic, subTopic].join('|');
