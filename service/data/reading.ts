import type { StudyModeParams } from '../../src/app/routes';
import { idOf, type ExamContent } from '../bank';
import { civilServices } from '../content/exams';
import { duties } from '../content/reading/duties';
import { hostile } from '../content/reading/hostile';
import { panchayat } from '../content/reading/panchayat';
import { prices } from '../content/reading/prices';

// Materials with every kind of block and study aid, to be looked at in three languages.

const SUBJECT = 'Reading';
const CHAPTER = 'Three languages';

const materials = { english: prices, marathi: panchayat, hindi: duties, hostile };

const subTopicIdOf = (title: string) =>
  idOf(civilServices.dataName, 'subject', SUBJECT, CHAPTER, title);

export function readingContent(): ExamContent[] {
  const topics = [{ title: CHAPTER, subTopics: Object.values(materials) }];
  return [{ exam: civilServices, subjects: [{ title: SUBJECT, topics }], papers: [] }];
}

/** What opens one of these materials in the reader, beside the others. */
export const materialRoute = (name: keyof typeof materials): StudyModeParams => ({
  collectionName: SUBJECT,
  mainTopic: SUBJECT,
  topicTitle: CHAPTER,
  subTopicId: subTopicIdOf(materials[name].title),
  title: materials[name].title,
  dataName: civilServices.dataName,
  subTopics: Object.values(materials).map(({ title }) => ({
    subTopicTitle: title,
    subTopicId: subTopicIdOf(title),
    questionCount: 0,
    pyqCount: 0,
    pyqYears: [],
  })),
});
