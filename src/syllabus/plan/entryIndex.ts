import type { StudyMark } from '../../api/shapes/study';
import { displayText } from '../../core/displayText';

type Title = string | null | undefined;

/**
 * A map whose keys are syllabus entries: their level and titles, however these are spelled. It consists of nested maps,
 * because each figure of a plan looks up thousands of units: one text key made of the titles takes several times as long.
 */
export function createEntryIndex<Value>() {
  const levels = new Map<string, Map<string, Map<string, Map<string, Value>>>>();
  return {
    get(level: StudyMark['level'], mainTopic: string, topic?: Title, subTopic?: Title) {
      // Most titles are plain already, and found at once.
      const subjects = levels.get(level);
      const topics = subjects?.get(mainTopic) ?? subjects?.get(displayText(mainTopic));
      const subTopics = topics?.get(topic || '') ?? topics?.get(displayText(topic));
      return subTopics?.get(subTopic || '') ?? subTopics?.get(displayText(subTopic));
    },
    set({ level, mainTopic, topic, subTopic }: StudyMark, value: Value) {
      const subjects = getOrCreate(levels, level);
      const topics = getOrCreate(subjects, displayText(mainTopic));
      getOrCreate(topics, displayText(topic)).set(displayText(subTopic), value);
    },
  };
}
export type EntryIndex<Value> = Pick<ReturnType<typeof createEntryIndex<Value>>, 'get'>;

function getOrCreate<Value>(
  maps: Map<string, Map<string, Value>>,
  key: string,
): Map<string, Value> {
  const child = maps.get(key) ?? new Map<string, Value>();
  maps.set(key, child);
  return child;
}
