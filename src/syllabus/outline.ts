import type { CategoryMain, CategorySubTopic } from '../api/shapes/auth';
import type { Scope } from '../api/shapes/common';
import type { StudyMark } from '../api/shapes/study';
import { plainKeyOf, type StudyProgressKey } from '../api/studyProgressKey';
import { displayText } from '../core/displayText';
import { listOf } from '../core/fields';

// The syllabus as a tree with precomputed keys and titles: each render asks for those of thousands of entries.

export interface Entry {
  /** The position in the tree, as "2.0.1": two neighbours may have the same title. */
  id: string;
  title: string;
  /** With the titles as the service writes them. */
  mark: StudyMark;
  key: StudyProgressKey;
  /**
   * The units that progress is counted in: all subtopics at or below the entry, and chapters without
   * subtopics.
   */
  units: StudyProgressKey[];
}

export interface SubTopicEntry extends Entry {
  /** Counted from 1, among all subtopics of the chapter. */
  position: number;
  subTopic: CategorySubTopic;
}

export interface TopicEntry extends Entry {
  /** Identifies the row in the set of expanded rows. */
  rowId: string;
  children: SubTopicEntry[];
}

export interface SubjectEntry extends Entry {
  rowId: string;
  children: TopicEntry[];
}

export const unitsOf = (entries: Entry[]): StudyProgressKey[] =>
  entries.flatMap((entry) => entry.units);

function entryOf(id: string, mark: StudyMark, children: Entry[] = []): Entry {
  const title = displayText(mark.subTopic ?? mark.topic ?? mark.mainTopic);
  const key = plainKeyOf(mark);
  const isUnit = mark.level !== 'subject' && !children.length;
  const units = isUnit ? [key] : unitsOf(children);
  return { id, title, mark, key, units };
}

export const outlineOf = (scope: Scope, subjects: CategoryMain[]): SubjectEntry[] =>
  subjects.map(({ mainTopic, topics }, subjectIndex) => {
    const chapters = listOf(topics).map(({ topicTitle: topic, subTopics }, index) => {
      const id = `${subjectIndex}.${index}`;
      const children = listOf(subTopics).map((subTopic, position): SubTopicEntry => {
        const title = subTopic.subTopicTitle;
        const mark: StudyMark = { level: 'subtopic', mainTopic, topic, subTopic: title };
        return { ...entryOf(`${id}.${position}`, mark), position: position + 1, subTopic };
      });
      const mark: StudyMark = { level: 'topic', mainTopic, topic, subTopic: null };
      return {
        ...entryOf(id, mark, children),
        rowId: `${scope}|t|${mainTopic}|${topic}`,
        children,
      };
    });
    const mark: StudyMark = { level: 'subject', mainTopic, topic: null, subTopic: null };
    const entry = entryOf(`${subjectIndex}`, mark, chapters);
    return { ...entry, rowId: `${scope}|s|${mainTopic}`, children: chapters };
  });

/** The ids of all rows that can be expanded. */
export const rowIdsOf = (subjects: SubjectEntry[]): string[] =>
  subjects.flatMap(({ rowId, children }) => [
    rowId,
    ...children.filter((chapter) => chapter.children.length).map((chapter) => chapter.rowId),
  ]);
