import type { StudyMark } from '../../api/shapes/study';

type Title = string | null | undefined;

/**
 * A map whose keys are syllabus entries: their level and titles. It consists of nested maps, because each
 * figure of a plan looks up thousands of units: one text key made of the titles takes several times as long.
 */
export function createEntryIndex<Value>() {
  const levels = new Map<string, Map<string, Map<string, Map<string, Value>>>>();
  return {
    get: (level: StudyMark['level'], mainTopic: string, topic?: Title, subTopic?: Title) =>
      levels
        .get(level)
        ?.get(mainTopic)
        ?.get(topic || '')
        ?.get(subTopic || ''),
    set({ level, mainTopic, topic, subTopic }: StudyMark, value: Value) {
      const subjects = getOrCreate(levels, level);
      getOrCreate(getOrCreate(subjects, mainTopic), topic || '').set(subTopic || '', value);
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
