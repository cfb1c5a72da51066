import type {
  CategoryMain,
  CategorySubTopic,
  CategoryTopic,
  CategoryTree,
} from '../../../api/shapes/auth';
import type { Scope } from '../../../api/shapes/common';
import type { StudyMark } from '../../../api/shapes/study';
import { plainKeyOf, type StudyProgressKey } from '../../../api/studyProgressKey';
import { displayText } from '../../../core/displayText';
import { listOf, textOf } from '../../../core/fields';

/** The open level, by titles: a refresh can replace the syllabus. */
export interface BrowsePath {
  main?: string;
  topic?: string;
}

/** One entry of the open level: a subject or exam, a topic or paper, or a subtopic. */
export interface BrowseItem {
  /** Unique within the level, even if another entry has the same title. */
  id: string;
  title: string;
  /** With the titles as the service writes them. */
  mark: StudyMark;
  /** The key of its tick and its pin. */
  key: StudyProgressKey;
  childCount: number;
  /** The entries whose ticks make up its progress, as in the syllabus tracker. */
  units: StudyProgressKey[];
  questionCount?: number;
  /** Only set for a subtopic. */
  subTopic?: CategorySubTopic;
}

type BrowseLevel = 'top' | 'main' | 'topic';

export interface OpenLevel {
  scope: Scope;
  level: BrowseLevel;
  main?: CategoryMain;
  topic?: CategoryTopic;
  items: BrowseItem[];
}

/** For comparing titles, which the service may write with other capitals, blanks or entities. */
export const nameOf = (title: unknown): string => displayText(title).toLowerCase();

/** An entry's title as the service writes it. */
export const writtenTitle = ({ mainTopic, topic, subTopic }: StudyMark): string =>
  textOf(subTopic ?? topic ?? mainTopic);

/** The subtopics of a chapter, or the chapter itself if it has none. */
function unitsIn(mainTopic: string, { topicTitle: topic, subTopics }: CategoryTopic) {
  const parts = listOf(subTopics);
  if (!parts.length) {
    return [plainKeyOf({ level: 'topic', mainTopic, topic, subTopic: null })];
  }
  return parts.map(({ subTopicTitle: subTopic }) =>
    plainKeyOf({ level: 'subtopic', mainTopic, topic, subTopic }),
  );
}

function itemsOf<Entry extends { questionCount?: number }>(
  entries: Entry[],
  markOf: (entry: Entry) => StudyMark,
  more: (
    entry: Entry,
  ) => Pick<BrowseItem, 'childCount' | 'subTopic'> & { units?: StudyProgressKey[] },
): BrowseItem[] {
  const seen = new Map<string, number>();
  return entries.map((entry) => {
    const mark = markOf(entry);
    const key = plainKeyOf(mark);
    const before = seen.get(key) ?? 0;
    seen.set(key, before + 1);
    return {
      id: before ? `${key}#${before}` : key,
      title: displayText(writtenTitle(mark)),
      mark,
      key,
      units: [key],
      questionCount: entry.questionCount,
      ...more(entry),
    };
  });
}

/** The level at a path. If the syllabus no longer has one of the titles, it is the level above. */
export function openLevel(
  scope: Scope,
  categories: CategoryTree['categories'] | undefined,
  path: BrowsePath,
): OpenLevel {
  const mains = listOf(categories?.[scope]);
  const main = mains.find(({ mainTopic }) => textOf(mainTopic) === path.main);
  if (!main) {
    const items = itemsOf(
      mains,
      ({ mainTopic }) => ({ level: 'subject', mainTopic, topic: null, subTopic: null }),
      ({ mainTopic, topics }) => ({
        childCount: listOf(topics).length,
        units: listOf(topics).flatMap((topic) => unitsIn(mainTopic, topic)),
      }),
    );
    return { scope, level: 'top', items };
  }
  const { mainTopic } = main;
  const topics = listOf(main.topics);
  const topic = topics.find(({ topicTitle }) => textOf(topicTitle) === path.topic);
  if (!topic) {
    const items = itemsOf(
      topics,
      ({ topicTitle }) => ({ level: 'topic', mainTopic, topic: topicTitle, subTopic: null }),
      (topic) => ({
        childCount: listOf(topic.subTopics).length,
        units: unitsIn(mainTopic, topic),
      }),
    );
    return { scope, level: 'main', main, items };
  }
  const items = itemsOf(
    listOf(topic.subTopics),
    ({ subTopicTitle }) => ({
      level: 'subtopic',
      mainTopic,
      topic: topic.topicTitle,
      subTopic: subTopicTitle,
    }),
    (subTopic) => ({ childCount: 0, subTopic }),
  );
  return { scope, level: 'topic', main, topic, items };
}
