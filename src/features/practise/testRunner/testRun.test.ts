/*
 * Runs whole tests against the key-value storage, with fake timers so that times can be checked to
 * the millisecond. Opening a second run under the same key stands for a restart of the app: it
 * finds what the first one stored. Many tests begin with `leaveOne`, which stores a run and moves
 * the time on by a minute.
 */
import type { Question, QuizMeta } from '../../../api/shapes/questions';
import { kv, storage } from '../../../core/kv';
import type { TestDeck } from '../../../questions/unfinishedTests';
import { createTestRun, type TestRun } from './testRun';

const KEY = 'pl-test-resume-one';
const START = 1_700_000_000_000;
/**
 * Each character becomes the id of one question: 'xb' is a deck of two.
 */
const deck = (ids: string): Question[] => [...ids].map((_id) => ({ _id }));
const wait = (ms: number) => jest.advanceTimersByTime(ms);

function open(ids = 'abcde') {
  const run = createTestRun(deck(ids), KEY);
  run.setInFront(true);
  return run;
}

const of = (run: TestRun) => {
  const { answers, flags, index, startedAt } = run.getState();
  return { answers, flags: [...flags].join(''), index, startedAt: startedAt - START };
};

// All runs share one key, so a record left by one test would be offered in the next.
beforeEach(() => {
  jest.useFakeTimers({ now: START });
  storage.clearAll();
});

afterEach(() => jest.restoreAllMocks());

/** Leaves a run without notice, with two of five questions answered. */
function leaveOne() {
  const run = open();
  run.answer('a', 0);
  run.answer('b', 1);
  run.flag('c');
  run.goTo(3);
  wait(60_000);
}

test('a test can be left at any moment and gone on with, counted from its first start', () => {
  leaveOne();
  const run = open();
  // The new run begins empty, with its own start a minute later. The offer changes nothing else in
  // the state until it is resumed.
  expect(of(run)).toEqual({ answers: {}, flags: '', index: 0, startedAt: 60_000 });
  expect(run.getState().offer?.answers).toEqual({ a: 0, b: 1 });
  run.resume();
  expect(of(run)).toEqual({ answers: { a: 0, b: 1 }, flags: 'c', index: 3, startedAt: 0 });
  expect(run.getState().offer).toBeUndefined();
  // The same option again removes the answer to b, and the next run shows that the removal was
  // stored too.
  run.answer('b', 1);
  expect(open().getState().offer?.answers).toEqual({ a: 0 });
});

describe('answers given while the offer is open', () => {
  const answerTwo = () => {
    const run = open();
    run.answer('b', 2);
    run.answer('d', 3);
    run.flag('e');
    return run;
  };
  // The newer answer to b wins over the earlier 1, and the flags of both runs are joined. The
  // position and the start are those of the earlier run.
  const both = { answers: { a: 0, b: 2, d: 3 }, flags: 'ce', index: 3, startedAt: 0 };

  test.each([
    ['come on top of the earlier ones', () => answerTwo()],
    ['are kept when the test is left without a decision', () => (answerTwo(), open())],
  ])('%s', (_, reopen) => {
    leaveOne();
    const run = reopen();
    run.resume();
    expect(of(run)).toEqual(both);
  });

  test('stay when the user starts fresh; the earlier ones go', () => {
    leaveOne();
    const run = answerTwo();
    wait(5000);
    run.startFresh();
    // The start is that of the decision, not of the opening: 60,000 ms in `leaveOne` and 5000
    // more.
    const fresh = { answers: { b: 2, d: 3 }, flags: 'e', index: 0, startedAt: 65_000 };
    expect(of(run)).toEqual(fresh);
    const next = open();
    next.resume();
    expect(of(next)).toEqual(fresh);
  });
});

test('starting fresh with nothing answered leaves nothing to resume', () => {
  leaveOne();
  open().startFresh();
  expect(kv.getString(KEY)).toBeNull();
});

test('of another deck under the same key only shared questions count', () => {
  leaveOne();
  expect(open('xyz').getState().offer).toBeUndefined();
  const run = open('xb');
  expect(run.getState().offer?.answers).toEqual({ b: 1 });
  run.resume();
  // The flag on c is dropped, as c isn't in this deck, and position 3 would lie outside it.
  expect(of(run)).toEqual({ answers: { b: 1 }, flags: '', index: 1, startedAt: 0 });
});

test.each(['', 'null', '7', '{', '{"answers":{}}', '{"answers":null,"flags":["a"]}'])(
  'a record of %j is no offer',
  (text) => {
    kv.set(KEY, text);
    expect(open().getState().offer).toBeUndefined();
  },
);

test('the time of a question is that of all its visits', () => {
  const run = open('ab');
  wait(10_000);
  run.goTo(1);
  wait(3000);
  run.goTo(0);
  run.answer('a', 1);
  // Outside the deck, so it is ignored and the visit to a goes on: 20,000 ms, or 30,000 with the
  // first visit.
  run.goTo(-1);
  wait(20_000);
  expect(run.visitMs()).toBe(20_000);
  expect(run.finish()).toMatchObject({
    startedAt: START,
    endedAt: START + 33_000,
    time: { total: 33_000, byQuestion: { a: 30_000, b: 3000 } },
  });
  run.retake();
  wait(1000);
  expect(run.finish()).toMatchObject({
    answers: {},
    time: { total: 1000, byQuestion: { a: 1000 } },
  });
});

describe('a night', () => {
  const NIGHT = 8 * 3_600_000;
  /** Spends a minute on the first question, and ten seconds on the second. */
  function takeSome() {
    const run = open('ab');
    wait(60_000);
    run.answer('a', 1);
    run.goTo(1);
    wait(10_000);
    return run;
  }

  test("doesn't count as time in the test, whether the app was closed or only covered", () => {
    const covered = takeSome();
    covered.setInFront(false);
    wait(NIGHT);
    expect(covered.takenMs()).toBe(70_000);

    const run = open('ab');
    wait(2000);
    run.resume();
    wait(3000);
    // The 2 seconds before resuming went to a, which was shown first: 60 + 2. Resuming moves to b,
    // which gets 10 + 3. The night is in neither.
    expect(run.finish()).toMatchObject({
      startedAt: START,
      time: { total: 75_000, byQuestion: { a: 62_000, b: 13_000 } },
    });
    run.startFresh();
    wait(1000);
    // Starting fresh resets the clock but not the position, so the new second belongs to b.
    expect(run.finish().time).toEqual({ total: 1000, byQuestion: { b: 1000 } });
  });

  test("in the background doesn't store a submitted test again", () => {
    const run = takeSome();
    run.submitted();
    // The run still holds its answers after submitting, so going to the background must not bring
    // the record back.
    run.setInFront(false);
    expect(kv.getString(KEY)).toBeNull();
  });
});

test('a submitted test is not offered again, unless it was opened and gone on with meanwhile', () => {
  leaveOne();
  const first = open();
  first.resume();
  const second = open();
  second.resume();
  second.answer('e', 0);
  // The second run has changed the record since the first one stored it, so this submission leaves
  // it in place.
  first.submitted();
  expect(open().getState().offer?.answers).toEqual({ a: 0, b: 1, e: 0 });
  second.submitted();
  expect(kv.getString(KEY)).toBeNull();
});

test('a full phone deletes cached answers for the test; once nothing is left, the user is told', () => {
  const run = open();
  kv.set('offline.cache.v1.x', 'a chapter');
  // Only the next write fails. The cached chapter is then deleted, and the answer still gets
  // stored.
  const set = jest.spyOn(storage, 'set').mockImplementationOnce(() => {
    throw new Error('full');
  });
  run.answer('a', 0);
  expect(run.getState().isKept).toBe(true);
  expect(kv.getString('offline.cache.v1.x')).toBeNull();
  set.mockImplementation(() => {
    throw new Error('full');
  });
  // Now each write fails. The answer stays in the state, so the test can go on, but `isKept` tells
  // that it isn't stored.
  run.answer('b', 0);
  expect(run.getState()).toMatchObject({ isKept: false, answers: { a: 0, b: 0 } });
});

test('resumed questions have the bookmarks that they had when the test was left', () => {
  const meta = { subTopicId: 'custom-test' } as QuizMeta;
  const run = createTestRun(deck('ab'), KEY, { questions: deck('ab'), meta, title: '' });
  run.answer('a', 1);
  run.keepBookmarks(({ _id }) => _id === 'b');
  const kept = () => kv.getJSON<TestDeck>('pl-test-deck-one')?.questions;
  // For a, no bookmark matches what the deck left open, so its status stays undefined instead of
  // becoming false.
  expect(kept()?.map(({ _userStatus }) => _userStatus?.isBookmarked)).toEqual([undefined, true]);
  run.submitted();
  // After submitting, a change of bookmarks must not store the deck again.
  run.keepBookmarks(() => true);
  expect(kept()).toBeUndefined();
});
