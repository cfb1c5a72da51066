import type { StudyMark } from '../../api/shapes/study';

type Title = string | null | undefined;

/**
 * Values of entries of the syllabus, found by their level and titles. Every figure of a plan looks for
 * each of its thousands of units: texts made of the titles would take several times as long.
 */
export function createMarkIndex<Value>() {
  const levels = new Map<string, Map<string, Map<string, Map<string, Value>>>>();
  return {
    get: (level: StudyMark['level'], mainTopic: string, topic?: Title, subTopic?: Title) =>
      levels
        .get(level)
        ?.get(mainTopic)
        ?.get(topic || '')
        ?.get(subTopic || ''),
    set({ level, mainTopic, topic, subTopic }: StudyMark, value: Value) {
      const subjects = heldIn(levels, level);
      heldIn(heldIn(subjects, mainTopic), topic || '').set(subTopic || '', value);
    },
  };
}
export type MarkIndex<Value> = Pick<ReturnType<typeof createMarkIndex<Value>>, 'get'>;

function heldIn<Value>(maps: Map<string, Map<string, Value>>, key: string): Map<string, Value> {
  const held = maps.get(key) ?? new Map<string, Value>();
  maps.set(key, held);
  return held;
}
