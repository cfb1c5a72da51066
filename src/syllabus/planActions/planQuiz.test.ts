/*
 * Tests which planned units a quiz asks for, how the answers become one deck, and how a planned
 * chapter is found in the syllabus. No store or request takes part: answers are handed in
 * directly, matched to the units by position.
 */
import { item, syllabus } from '../../../jest/samplePlan';
import type { PlanItem } from '../../api/shapes/study';
import { findMaterial } from './planMaterial';
import { questionsOfPlan, quizUnitsOf } from './planQuiz';

const DAY = '2026-12-24';
const ids = (items: PlanItem[]) => quizUnitsOf(items).map(({ subTopicId }) => subTopicId);

test('the first ten subtopics or chapters that can have questions are asked for, each once', () => {
  const many = Array.from({ length: 14 }, (_, index) => item(`S${index}`, DAY));
  expect(ids(many)).toEqual(many.slice(0, 10).map(({ subTopicId }) => subTopicId));
  const withoutId = { ...item('Rights', DAY), subTopicId: null };
  const chapter = { ...withoutId, subTopic: '' };
  const planned = [withoutId, many[1]!, chapter, many[0]!, many[1]!, chapter];
  // Rights has a subtopic title but no id, so it is left out. The chapter without a subtopic is
  // kept under its titles, with an empty id. Repeats keep their first place.
  expect(ids(planned)).toEqual(['id of S1', '', 'id of S0']);
});

test('every question knows its own subtopic, is dealt once, and fifty are enough', () => {
  const units = quizUnitsOf([
    item('Rights', DAY),
    { ...item('Banking', DAY, 1, 'Economy'), scope: 'exam', topic: '' },
    item('Duties', DAY),
  ]);
  const questions = (name: string, count: number) =>
    Array.from({ length: count }, (_, index) => ({ _id: `${name}${index}` }));
  const answerOf = (subTopicData: unknown) => ({ data: { topic: 'Money', subTopicData } }) as never;
  // Null and the empty object are dropped and r0 counts once. With r1 and b0 to b59 that makes 62
  // questions, cut to 50.
  const dealt = questionsOfPlan(units, [
    answerOf([...questions('r', 2), null, {}]),
    answerOf([...questions('r', 1), ...questions('b', 60)]),
    undefined,
  ]);
  expect(dealt).toHaveLength(50);
  // Banking was planned without a topic and takes Money from the answer. Rights keeps its own
  // topic although its answer says Money too.
  expect(dealt.slice(0, 3)).toEqual([
    {
      _id: 'r0',
      _mainTopic: 'Polity',
      _topic: 'Constitution',
      _subTopic: 'Rights',
      _subTopicId: 'id of Rights',
      _collectionName: 'Polity',
      _type: 'subject',
    },
    expect.objectContaining({ _id: 'r1' }),
    {
      _id: 'b0',
      _mainTopic: 'Economy',
      _topic: 'Money',
      _subTopic: 'Banking',
      _subTopicId: 'id of Banking',
      _collectionName: 'Economy',
      _type: 'exam',
    },
  ]);
  expect(questionsOfPlan(units, [answerOf('none'), undefined, answerOf(null)])).toEqual([]);
});

test('study material is found by today’s id or by the titles, and never for a chapter as a whole', () => {
  const rights = item('Rights', DAY);
  // The second is found by its titles, despite the trailing space, and the third by its id. Both
  // return today's titles.
  const planned = [
    rights,
    // The syllabus was published anew since: with other ids, or with another title.
    { ...rights, subTopicId: 'old id', mainTopic: 'Polity ' },
    { ...rights, mainTopic: 'Politics' },
  ];
  for (const each of planned) {
    expect(findMaterial(syllabus, each)).toMatchObject({
      item: { subTopicId: 'id of Rights' },
      collectionName: 'Polity',
      topicTitle: 'Constitution',
      subTopics: [{}, {}, {}],
    });
  }
  // A title in another case, a chapter without a subtopic, and a topic that the syllabus doesn't
  // have.
  const others = [
    item('rights', DAY),
    item('', DAY),
    { ...rights, subTopicId: '', topic: 'Courts' },
  ];
  for (const other of others) expect(findMaterial(syllabus, other)).toBeUndefined();
});
