import { displayText } from '../core/displayText';
import type { StudyMark } from './shapes/study';

/** Identifies a syllabus entry in ticks, pins and the outline: its level and three titles, separated by bars. */
export type StudyProgressKey = string;

/** The key with the titles as they are written. Stored pins contain it, so its format must not change. */
export const studyProgressKey = ({
  level,
  mainTopic,
  topic,
  subTopic,
}: StudyMark): StudyProgressKey => [level, mainTopic, topic, subTopic].join('|');

/** Most keys have plain titles, and lists ask for the keys of thousands of entries. */
const NEEDS_CARE = /[&<\\\r\u00a0]|\s\||\|\s|\s$/;

/** The same for every spelling of the titles. Ticks and pins are compared by it: a corrected title keeps them. */
export const plainKey = (key: StudyProgressKey): StudyProgressKey =>
  NEEDS_CARE.test(key) ? key.split('|').map(displayText).join('|') : key;

export const plainKeyOf = (mark: StudyMark): StudyProgressKey => plainKey(studyProgressKey(mark));
