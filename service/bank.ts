import { createHash } from 'node:crypto';
import type { z } from 'zod';
import type { authAnswers } from '../src/api/shapes/auth';
import type { studyMaterial } from '../src/api/shapes/books';
import { scope as scopes, type Scope } from '../src/api/shapes/common';
import type { FlashCard, question } from '../src/api/shapes/questions';
import type { ExamContext } from '../src/core/examScope';
import type { SampleMain, SampleQuote, SampleSubTopic } from './content/format';
import { sumOf } from './figures';

export interface Place {
  subTopicId: string;
  /** Always the main topic. */
  collectionName: string;
  mainTopic: string;
  topic: string;
  subTopic: string;
}

export type ServedQuestion = z.infer<typeof question>;

export interface BankQuestion {
  question: ServedQuestion;
  /** The question as it is sent: some records hold their fields in other forms. */
  sent: ServedQuestion;
  unit: Unit;
}

/** One subtopic with its content. */
export interface Unit {
  place: Place;
  scope: Scope;
  questions: BankQuestion[];
  cards: FlashCard[];
  material?: z.infer<typeof studyMaterial>;
}

type Categories = z.infer<typeof authAnswers.getCategories>['categories'];

/** The content of one exam, ready to be served. */
export interface Bank {
  /** In the order of the syllabus, subjects first. */
  units: Unit[];
  unitById: Map<string, Unit>;
  questionById: Map<string, BankQuestion>;
  cardById: Map<string, { card: FlashCard; unit: Unit }>;
  categories: Categories;
  quotes?: SampleQuote[];
}

/** What the sample content of one exam consists of. */
export interface ExamContent {
  exam: ExamContext;
  subjects: SampleMain[];
  /** The syllabus by exam and paper. */
  papers: SampleMain[];
  /** The usual ones when absent. */
  quotes?: SampleQuote[];
}

export const emptyBank = (): Bank => ({
  units: [],
  unitById: new Map(),
  questionById: new Map(),
  cardById: new Map(),
  categories: { subject: [], exam: [] },
});

/** The syllabus, subjects first. */
export const mainsOf = ({ categories }: Bank) =>
  scopes.options.flatMap((scope) => categories[scope].map((main) => ({ ...main, scope })));

/** The same text has the same identifier at every start, so saved answers find their question. */
export const idOf = (...parts: string[]) =>
  createHash('sha256').update(parts.join('\n')).digest('hex').slice(0, 24);

const WORDS_A_MINUTE = 180;

export function createBank({ exam, subjects, papers, quotes }: ExamContent): Bank {
  const bank = { ...emptyBank(), quotes };
  for (const [scope, mains] of [
    ['subject', subjects],
    ['exam', papers],
  ] as const) {
    bank.categories[scope] = mains.map(({ title, topics }) => {
      const listed = topics.map((topic) => {
        const units = topic.subTopics.map((subTopic) =>
          addUnit(bank, exam, scope, { mainTopic: title, topic: topic.title }, subTopic),
        );
        return {
          topicTitle: topic.title,
          questionCount: sumOf(units, (unit) => unit.questions.length),
          subTopics: units.filter(({ place }) => place.subTopic).map(listUnit),
        };
      });
      const questionCount = sumOf(listed, (topic) => topic.questionCount);
      return { mainTopic: title, questionCount, topics: listed };
    });
  }
  return bank;
}

function addUnit(
  bank: Bank,
  exam: ExamContext,
  scope: Scope,
  { mainTopic, topic }: { mainTopic: string; topic: string },
  { title, questions, cards = [], material }: SampleSubTopic,
): Unit {
  const subTopicId = idOf(exam.dataName, scope, mainTopic, topic, title);
  const place = { subTopicId, collectionName: mainTopic, mainTopic, topic, subTopic: title };
  const unit: Unit = { place, scope, questions: [], cards: [] };

  unit.questions = questions.map(({ answer, year, stored, ...sample }) => {
    const question = {
      _id: idOf(subTopicId, 'question', sample.question),
      ...sample,
      answerIndex: sample.options.indexOf(answer),
      exam: exam.exam,
      ...(year && { _pyq: { exam: exam.exam, year } }),
    };
    return { unit, question, sent: { ...question, ...stored } };
  });
  unit.cards = cards.map((card) => ({
    _id: idOf(subTopicId, 'card', card.concept),
    ...card,
    exam: exam.exam,
    category: topic,
  }));
  if (material) {
    const { text, mnemonics = [], examTraps = [], comparisonTables = [], ...rest } = material;
    unit.material = {
      ...place,
      type: scope,
      studyMaterial: text,
      ...rest,
      mnemonics,
      examTraps,
      comparisonTables,
      flashCards: unit.cards,
      subject: mainTopic,
      estimatedReadMinutes: Math.ceil(text.split(/\s+/).length / WORDS_A_MINUTE),
    };
  }

  bank.units.push(unit);
  bank.unitById.set(subTopicId, unit);
  for (const each of unit.questions) bank.questionById.set(each.question._id, each);
  for (const card of unit.cards) bank.cardById.set(card._id, { card, unit });
  return unit;
}

function listUnit({ place, questions }: Unit) {
  const years = questions.flatMap(({ question }) => question._pyq?.year ?? []);
  return {
    subTopicTitle: place.subTopic,
    subTopicId: place.subTopicId,
    questionCount: questions.length,
    pyqCount: years.length,
    pyqYears: [...new Set(years)].sort((a, b) => b - a),
  };
}
