import type { EbookItem } from '../../src/api/shapes/home';
import type { ExamContext } from '../../src/core/examScope';
import { idOf, type Bank, type Unit } from '../bank';

export type ParagraphStyle = 'title' | 'chapter' | 'section' | 'term' | 'item' | 'text';

export interface Paragraph {
  style: ParagraphStyle;
  text: string;
}

export interface Book extends Pick<EbookItem, '_id' | 'kind' | 'title' | 'subtitle'> {
  /** Days since this edition came out. */
  age: number;
  lang: 'en' | 'mr';
  paragraphs: Paragraph[];
  /** Listed, but its file is lost: the app has an answer to that, too. */
  isLost?: boolean;
}

const BOOKS = 6;
const LOST = 'Environment and Ecology';

const words = {
  en: { notes: 'Notes', subject: 'Syllabus by Subject', exam: 'Syllabus by Paper' },
  mr: { notes: 'टिपणे', subject: 'विषयनिहाय अभ्यासक्रम', exam: 'परीक्षानिहाय अभ्यासक्रम' },
};

/** The syllabus of an exam, and the notes of its first subjects as whole books. */
export function booksOf(
  { exam, language, dataName }: ExamContext,
  { categories, unitById }: Bank,
): Book[] {
  const lang = language === 'Marathi' ? 'mr' : 'en';
  const bind = (book: Omit<Book, '_id' | 'lang'>): Book => ({
    ...book,
    _id: idOf(dataName, 'book', book.title),
    lang,
    paragraphs: [{ style: 'title', text: book.title }, ...book.paragraphs],
  });

  const syllabus = (['subject', 'exam'] as const).map((scope, index) =>
    bind({
      kind: 'syllabus',
      title: words[lang][scope],
      subtitle: exam,
      age: 100 + 60 * index,
      paragraphs: categories[scope].flatMap(({ mainTopic, topics }) => [
        { style: 'chapter', text: mainTopic },
        ...topics.flatMap(({ topicTitle, subTopics }): Paragraph[] => [
          { style: 'section', text: topicTitle },
          ...subTopics.map(({ subTopicTitle }) => ({
            style: 'item' as const,
            text: subTopicTitle,
          })),
        ]),
      ]),
    }),
  );
  const notes = categories.subject.slice(0, BOOKS).map(({ mainTopic, topics }, index) =>
    bind({
      kind: 'ebook',
      title: `${mainTopic}: ${words[lang].notes}`,
      subtitle: topics.map(({ topicTitle }) => topicTitle).join(', '),
      age: 9 + 40 * index,
      isLost: mainTopic === LOST,
      paragraphs: topics.flatMap(({ topicTitle, subTopics }) => [
        { style: 'chapter', text: topicTitle },
        ...subTopics.flatMap(({ subTopicId }) => notesOf(unitById.get(subTopicId)!)),
      ]),
    }),
  );
  return [...syllabus, ...notes].filter(({ paragraphs }) => paragraphs.length > 1);
}

const notesOf = ({ place, material, cards }: Unit): Paragraph[] => [
  { style: 'section', text: place.subTopic },
  ...(material?.studyMaterial ?? '')
    .split(/\n{2,}/)
    .filter(Boolean)
    .map((text) => ({ style: 'text' as const, text })),
  ...cards.flatMap(({ concept, detail }): Paragraph[] => [
    { style: 'term', text: concept },
    { style: 'text', text: detail },
  ]),
];
