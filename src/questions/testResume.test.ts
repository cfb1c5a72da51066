/*
 * Runs the records of unfinished tests against the app's key-value storage, with keys built from
 * kind, questions, part and user. What one record writes is looked up through another record or
 * `earlierTest`, so the tests cover both modules together. The clock is faked, because the order
 * of saved tests depends on when they were written.
 */
import type { Question, QuizMeta } from '../api/shapes/questions';
import { kv, storage } from '../core/kv';
import * as session from '../core/session/session';
import { earlierTest, isDealtEachTime, resumeKey } from './unfinishedTests';
import { createResumeRecord, NO_TIME } from './testResume';

const metaOf = (subTopicId: string): QuizMeta => ({
  collectionName: '',
  mainTopic: 'Polity',
  topic: '',
  subTopic: '',
  subTopicId,
  type: 'subject',
});
const POLITY = 'f'.repeat(24);
/**
 * Each letter is one question: 'abc' gives three, with the ids a, b and c.
 */
const setOf = (ids: string): Question[] => [...ids].map((_id) => ({ _id, _subTopicId: POLITY }));
const begun = { flags: new Set<string>(), index: 0, startedAt: 1, time: NO_TIME };

/**
 * The mocked `currentUserId` reads this at each call, so assigning it switches the user.
 */
let user = 'me';
/** Opens the record of a test as the test runner does. */
function open(subTopicId: string, ids: string, part?: string) {
  const questions = setOf(ids);
  const deck = { questions, meta: metaOf(subTopicId), title: ids };
  // The key is fixed here: a record that is already open keeps its user when `user` changes later.
  const key = resumeKey(deck.meta, '', user, questions, part);
  const record = createResumeRecord(key, isDealtEachTime(deck.meta) ? deck : undefined);
  return {
    ...record,
    key,
    deck,
    answer: (answers: Record<string, number>) => record.write({ ...begun, answers }),
    answers: () => record.read(questions, 0)?.answers,
  };
}
const offered = (subTopicId: string) => earlierTest(metaOf(subTopicId))?.deck.title;
const useExam = (dataName: string) => kv.setJSON('cv_auth_user', { selectedExam: { dataName } });

beforeEach(() => {
  jest.useFakeTimers();
  storage.clearAll();
  user = 'me';
  jest.spyOn(session, 'currentUserId').mockImplementation(() => user);
});

test("decks with common questions don't share their answers", () => {
  const decks = [
    open(POLITY, 'abc'),
    open(POLITY, 'b', 'wrong'),
    open('daily-test', 'ab'),
    open('daily-test', 'ac'),
    open('custom-test', 'ab'),
    open('custom-test', 'abc'),
    open('plan-today-test', 'ab'),
    open('mistake-review', 'ab'),
    open('power-check', 'ab'),
    open('weekly-easy', 'ab'),
  ];
  // The answer is the deck's position, so an overwritten one would show. The second deck holds
  // only b, and reading drops answers to questions outside the deck.
  const answerOf = (at: number) => ({ [at === 1 ? 'b' : 'a']: at });
  decks.forEach((deck, at) => deck.answer(answerOf(at)));
  expect(decks.map((deck) => deck.answers())).toEqual(decks.map((_, at) => answerOf(at)));
  decks[1]!.removeIfUnchanged();
  expect(decks[0]!.answers()).toEqual({ a: 0 });
});

test('a randomly dealt test is offered later with its questions, but only in its own exam', () => {
  useExam('one');
  open('custom-test', 'ab').answer({ a: 1 });
  // Without this both tests would have the same `savedAt`, and which is newest would be left open.
  jest.advanceTimersByTime(1);
  const last = open('custom-test', 'cd');
  last.answer({ c: 1, d: 1 });
  expect(earlierTest(metaOf('custom-test'))).toMatchObject({ deck: last.deck, answered: 2 });
  expect(offered('plan-today-test')).toBeUndefined();
  useExam('other');
  expect(offered('custom-test')).toBeUndefined();
  useExam('one');
  user = 'other';
  expect(offered('custom-test')).toBeUndefined();
  user = 'me';
  // Takes the stored questions along with the answers, so the older 'ab' is next in line.
  last.removeIfUnchanged();
  expect(offered('custom-test')).toBe('ab');
  open('random-topic', 'ef', 'wrong').answer({ e: 1 });
  expect(offered('random-topic')).toBe('ef');
});

test('the ten newest dealt tests stay, and every test of a subtopic', () => {
  open(POLITY, 'ab').answer({ a: 1 });
  user = 'other';
  open('custom-test', 'ab').answer({ a: 1 });
  user = 'me';
  // Twelve tests, a millisecond apart: a and b are daily tests, c to l custom ones. The first
  // write of k drops a, that of l drops b.
  for (const first of 'abcdefghijkl') {
    open(first < 'c' ? 'daily-test' : 'custom-test', `${first}z`).answer({ z: 1 });
    jest.advanceTimersByTime(1);
  }
  const keysFrom = (start: string) =>
    storage.getAllKeys().filter((key) => key.startsWith(start) && key.endsWith('@me'));
  // The ten from c to l, and the one of the subtopic, which has no hash and isn't counted towards
  // the limit.
  expect(keysFrom('pl-test-resume-')).toHaveLength(11);
  expect(keysFrom('pl-test-deck-')).toHaveLength(10);
  expect(open('daily-test', 'bz').answers()).toBeUndefined();
  expect(open(POLITY, 'ab').answers()).toEqual({ a: 1 });
  user = 'other';
  expect(open('custom-test', 'ab').answers()).toEqual({ a: 1 });
});
