/*
 * Takes the choices for a custom test along their whole path: read from storage, changed by
 * choosing and typing, then turned into a request, a total and a deck's description. Storage is
 * emptied before each test, so `config()` starts from the usual values unless a test stores
 * something first. The functions return changed copies, which lets one test build on the result of
 * an earlier step.
 */
import { kv, storage } from '../core/kv';
import {
  chooseAll,
  chooseNone,
  enterCount,
  enterTotal,
  metaOf,
  missingIn,
  requestOf,
  toggleSubject,
  totalOf,
} from './customTest';
import { readCustomTestConfig, saveCustomTestConfig } from './customTestConfig';

const KEY = 'pl-custom-test-config';

beforeEach(() => storage.clearAll());

const config = (changed: Partial<ReturnType<typeof readCustomTestConfig>> = {}) => ({
  ...readCustomTestConfig(),
  ...changed,
});
/**
 * Chooses the subjects that have a count, unless a list is given. Such a list can hold a name
 * twice, one without a count, or leave out one that has a count.
 */
const perSubject = (subjectCounts: Record<string, number>, subjects = Object.keys(subjectCounts)) =>
  config({ distribution: 'perSubject', subjects, subjectCounts });

test('the record keeps its fields, and whatever else stands there gives the usual test', () => {
  const usual = { subjects: [], questionCount: 50, distribution: 'equal', subjectCounts: {} };
  for (const stored of [
    '',
    'broken',
    'null',
    '7',
    '[]',
    '{"subjects":"Polity","questionCount":"9"}',
  ]) {
    kv.set(KEY, stored);
    expect(readCustomTestConfig()).toEqual(usual);
  }
  // Entries are judged one by one: null drops out of the subjects and the text '5' out of the
  // counts, while the good entries beside them stay.
  kv.setJSON(KEY, {
    subjects: ['Polity', null],
    questionCount: 20,
    distribution: 'perSubject',
    subjectCounts: { Polity: 5, History: '5' },
  });
  const read = readCustomTestConfig();
  saveCustomTestConfig(read);
  expect(kv.getString(KEY)).toBe(
    '{"subjects":["Polity"],"questionCount":20,"distribution":"perSubject","subjectCounts":{"Polity":5}}',
  );
});

// A name that is listed twice counts twice: 30 + 100 + 30 + 10 = 170. Economy has no count and
// takes the usual 10; Left isn't chosen, so its 9 is ignored.
test.each([
  ['all subjects', config(), { limit: 50, distribution: 'equal' }, 50],
  [
    'an equal split',
    config({
      subjects: ['Polity', 'Art, Culture'],
      questionCount: 7,
      subjectCounts: { Polity: 3 },
    }),
    { subjects: 'Polity,Art, Culture', limit: 7, distribution: 'equal' },
    7,
  ],
  [
    'a count for each, also twice, beyond a hundred, and chosen without one',
    perSubject({ Polity: 100, History: 30, Left: 9 }, ['History', 'Polity', 'History', 'Economy']),
    {
      subjects: 'History,Polity,History,Economy',
      counts: '30,100,30,10',
      distribution: 'perSubject',
    },
    170,
  ],
])('asks for %s', (_what, chosen, asked, total) => {
  expect(missingIn(chosen)).toBeNull();
  expect(requestOf(chosen)).toEqual(asked);
  expect(totalOf(chosen)).toBe(total);
});

test('a count for each needs a subject and a question', () => {
  const nothing = perSubject({});
  // Without subjects, the total is the question count, even if the distribution is by subject.
  expect([missingIn(nothing), totalOf(nothing)]).toEqual(['Select at least one subject', 50]);
  expect(missingIn(perSubject({ Polity: 0 }))).toBe(
    'Set at least 1 question for selected subjects',
  );
});

test('subjects are chosen with a count of their own, all with a share each', () => {
  const one = toggleSubject(enterCount(config(), 'Polity', '3'), 'Polity');
  const two = toggleSubject(one, 'History');
  expect(two).toMatchObject({
    subjects: ['Polity', 'History'],
    subjectCounts: { Polity: 3, History: 10 },
  });
  // "Polity" is both a subject and an exam.
  const all = chooseAll(one, ['Polity', 'Economy', 'Polity']);
  // The duplicate counts for the share, too: 50 / 3 rounds down to 16. Polity keeps its 3, because
  // existing counts go over the shares.
  expect(all).toMatchObject({
    subjects: ['Polity', 'Economy', 'Polity'],
    subjectCounts: { Polity: 3, Economy: 16 },
  });
  const rest = toggleSubject(all, 'Polity');
  expect(rest).toMatchObject({ subjects: ['Economy'] });
  expect(rest.subjectCounts).toEqual({ Economy: 16 });
  expect(chooseNone(rest)).toEqual(config());
  // 50 / 60 would round down to 0, but a share is at least 1, so the total rises to 60.
  const many = Array.from({ length: 60 }, (_, index) => `Subject ${index}`);
  expect(totalOf({ ...chooseAll(config(), many), distribution: 'perSubject' })).toBe(60);
});

// A subject may have 0 questions, the total may not. An entry without a number keeps the total of
// 50, but sets a subject's count to 0.
test.each([
  ['20', 20, 20],
  ['250', 100, 100],
  ['0', 1, 0],
  ['', 50, 0],
  ['x', 50, 0],
])('"%s" typed over 50 gives a total of %d, and a subject %d', (entry, total, count) => {
  expect(enterTotal(config(), entry).questionCount).toBe(total);
  expect(enterCount(perSubject({ Polity: 50 }), 'Polity', entry).subjectCounts).toEqual({
    Polity: count,
  });
});

test('a deck says what it was made of', () => {
  expect(metaOf(config(), 'practice')).toEqual({
    collectionName: 'Custom Test',
    mainTopic: 'All Subjects',
    topic: 'Practice',
    subTopic: 'Custom',
    subTopicId: 'custom-practice',
    type: 'subject',
  });
  expect(metaOf(config({ subjects: ['Polity', 'History'] }), 'test')).toMatchObject({
    mainTopic: 'Polity, History',
    topic: 'Test',
    subTopicId: 'custom-test',
  });
});
