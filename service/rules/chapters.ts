import type { Bank, BankQuestion, Place } from '../bank';
import { groupBy } from '../../src/core/groupBy';
import { isDue, type AnswerBook, type QuestionRecord } from './answers';

export interface Practised {
  entry: BankQuestion;
  record: QuestionRecord;
}

/** Every question that the user has answered, with what the answers add up to. */
export const practisedIn = ({ questionById }: Bank, { questions }: AnswerBook): Practised[] =>
  Object.entries(questions).flatMap(([id, record]) => {
    const entry = questionById.get(id);
    return entry ? [{ entry, record }] : [];
  });

/** Chapters with mistakes, mastered ones included; the most that are still open first. */
export const weakChapters = (practised: Practised[], now: number) =>
  byChapter(practised)
    .map(({ items, ...chapter }) => {
      const mastered = countItems(items, (record) => record.masteredAt !== undefined);
      const mistakes = mastered + countItems(items, (record) => record.review !== undefined);
      const dueNow = countItems(items, (record) => isDue(record, now));
      return { ...chapter, mistakes, mastered, dueNow };
    })
    .filter(({ mistakes }) => mistakes > 0)
    .sort((a, b) => b.mistakes - b.mastered - (a.mistakes - a.mastered));

export const countItems = (items: Practised[], isCounted: (record: QuestionRecord) => boolean) =>
  items.filter(({ record }) => isCounted(record)).length;

export const chapterKey = ({ mainTopic, topic }: Pick<Place, 'mainTopic' | 'topic'>) =>
  `${mainTopic}|${topic}`;

export function byChapter(practised: Practised[]) {
  const chapters = groupBy(practised, ({ entry }) => chapterKey(entry.unit.place));
  return [...chapters.values()].map((items) => {
    const { mainTopic, topic } = items[0]!.entry.unit.place;
    return { mainTopic, topic, items };
  });
}
