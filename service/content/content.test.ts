import { studyMaterial } from '../../src/api/shapes/books';
import type { QuestionFormat } from '../../src/api/shapes/questions';
import { createBank, type Bank } from '../bank';
import { feedPage } from '../rules/feed';
import { library } from './library';

const banks = library.map((content) => [content.exam.exam, createBank(content)] as const);
const questionsOf = ({ questionById }: Bank) =>
  [...questionById.values()].map(({ question }) => question);

/** The labels of a question's own lines: "1. …", "A. …", "i. …". */
const labelsOf = (text: string) =>
  text.split('\n').flatMap((line) => /^([A-D1-5]|[iv]+)\. \S/.exec(line)?.[1] ?? []);

it.each(banks)(
  '%s: every question has one right option and reads as its format says',
  (_, bank) => {
    const faults = questionsOf(bank).filter(({ question, options, answerIndex, type }) => {
      const labels = labelsOf(question);
      const right = options[answerIndex] ?? '';
      if (answerIndex < 0 || options.length < 4 || new Set(options).size < options.length)
        return true;
      // Games take these apart.
      if (type === 'CHRONOLOGY') return right.split(', ').sort().join() !== labels.join();
      if (type === 'MATCH') {
        const pairs = [...right.matchAll(/([A-D])-([iv]+)/g)];
        return (
          labels.length < 6 ||
          pairs
            .flatMap((pair) => pair.slice(1))
            .sort()
            .join() !== [...labels].sort().join()
        );
      }
      if (type === 'STATEMENT') return labels.length < 2;
      if (type === 'FILL_BLANK') return !question.includes('___') || right.length > 40;
      return false;
    });
    expect(faults).toEqual([]);
  },
);

it.each(banks)('%s: titles can be joined to lists, and no subtopic is there twice', (_, bank) => {
  const titles = bank.units.map(({ place }) => place.subTopic);
  expect(new Set(titles).size).toBe(titles.length);
  const all = bank.units.flatMap(({ place }) => [place.mainTopic, place.topic, place.subTopic]);
  expect(all.filter((title) => /[,|]|::/.test(title))).toEqual([]);
  const materials = bank.units.flatMap(({ material }) => material ?? []);
  for (const material of materials) studyMaterial.parse(material);
});

it.each(banks)('%s: there is something to read wherever a card of the Feed leads', (_, bank) => {
  const cards = feedPage(bank, undefined, { limit: Infinity }, 0);
  expect(cards.length).toBeGreaterThan(bank.units.length);
  const bare = cards.filter(({ subTopicId }) => !bank.unitById.get(subTopicId)?.material);
  expect([...new Set(bare.map(({ subTopic }) => subTopic))]).toEqual([]);
});

it('has enough of each kind for every game and every sort of study block', () => {
  const bank = banks[0]![1];
  const countOf = (type: QuestionFormat) =>
    questionsOf(bank).filter((question) => question.type === type).length;
  const needed = { ODD_ONE_OUT: 16, CHRONOLOGY: 24, MATCH: 32, STATEMENT: 40, FILL_BLANK: 15 };
  for (const [type, least] of Object.entries(needed)) {
    expect([type, countOf(type as QuestionFormat)]).toEqual([type, expect.any(Number)]);
    expect(countOf(type as QuestionFormat)).toBeGreaterThanOrEqual(least);
  }
  for (const difficulty of ['EASY', 'MEDIUM', 'HARD']) {
    const short = questionsOf(bank).filter(
      (question) =>
        question.difficulty === difficulty &&
        question.type !== 'MATCH' &&
        question.question.length <= 240,
    );
    expect(short.length).toBeGreaterThanOrEqual(15);
  }
  const blocks = bank.units.map(
    ({ material }) => new Set(material?.blocks.map(({ type }) => type)),
  );
  expect(Math.max(...blocks.map(({ size }) => size))).toBe(17);
});
