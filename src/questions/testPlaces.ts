import type { Question, QuizMeta } from '../api/shapes/questions';
import { djb2 } from '../core/hash';
import { kv, storage, tryStore } from '../core/kv';
import { storeMakingRoom } from '../core/offline/expendable';
import { currentOwner } from '../core/offline/queueStore';
import type { TestResume } from './testResume';

// Where the phone keeps an unfinished test. It outlives a sign-out: whoever uses the phone next has
// places of their own.

const RESUME = 'pl-test-resume-';
const DECK = 'pl-test-deck-';

export interface TestDeck {
  questions: Question[];
  meta: QuizMeta;
  title: string;
}

const REVIEWS = ['mistake-review', 'power-check'];
const DEALT = ['custom-test', 'plan-today-test', ...REVIEWS];

const isKindDealt = (kind: string) => DEALT.includes(kind) || kind.startsWith('random-');

/** The next one of this kind has other questions: only the phone can bring these back. */
export const isDealtAnew = ({ subTopicId }: QuizMeta): boolean => isKindDealt(subTopicId);

const deckMark = (questions: Question[]): string => djb2(questions.map(({ _id }) => _id).join());

export function resumeKey(
  { subTopicId }: QuizMeta,
  title: string,
  userId: string,
  questions: Question[] = [],
  part = '',
): string {
  // Several decks come under one of these names, and can have questions in common.
  const hasMark = isKindDealt(subTopicId) || subTopicId === 'daily-test';
  // A test of the wrong ones alone would write over an unfinished one of the whole subtopic.
  const of = hasMark ? deckMark(questions) : part;
  return `${RESUME}${subTopicId || title}${of && `-${of}`}${userId && `@${userId}`}`;
}

export function dropTest(key: string): void {
  tryStore(() => kv.delete(key));
  tryStore(() => kv.delete(key.replace(RESUME, DECK)));
}

/** The places that end in a mark of their questions: one for each deck, where others have one for all. */
const MARKED = /^pl-test-resume-(.+)-[0-9a-z]+@(.+)$/;
const MOST_MARKED = 10;

/** Those of a user, what was saved last first. */
function markedTests(userId: string) {
  const tests = storage.getAllKeys().flatMap((key) => {
    const [, kind = '', owner] = MARKED.exec(key) ?? [];
    if (owner !== userId || !(isKindDealt(kind) || kind === 'daily-test')) return [];
    return [{ key, kind, ...tryStore(() => kv.getJSON<Partial<TestResume>>(key)) }];
  });
  return tests.sort((a, b) => (b.savedAt || 0) - (a.savedAt || 0));
}

/** Their number would grow with each day: the stalest go. */
export function dropStaleTests(): void {
  const { userId } = currentOwner();
  for (const { key } of markedTests(userId).slice(MOST_MARKED)) dropTest(key);
}

/** False when the phone has no room left. */
export const keepDeck = (key: string, deck: TestDeck): boolean =>
  storeMakingRoom(key.replace(RESUME, DECK), JSON.stringify(deck));

/** The last unfinished test of the same kind, with the questions that it was dealt. */
export function earlierTest({ subTopicId }: QuizMeta) {
  if (!isKindDealt(subTopicId)) return undefined;
  const { userId, dataName } = currentOwner();
  for (const { key, kind, answers = {}, ...test } of markedTests(userId)) {
    if (kind !== subTopicId || test.dataName !== dataName) continue;
    const deck = tryStore(() => kv.getJSON<TestDeck>(key.replace(RESUME, DECK)));
    if (deck) return { key, deck, answered: Object.keys(answers).length };
  }
  return undefined;
}

/**
 * For tests that were left unfinished in an earlier version of the app: there all tests of one kind shared a
 * place, and a review had that of its first question's subtopic. Such a test moves to its own place when its
 * questions are opened again.
 */
export function takeFromSharedPlace(
  key: string,
  opened: TestDeck,
  userId: string,
  part = '',
): void {
  const { questions, meta } = opened;
  const isReview = REVIEWS.includes(meta.subTopicId);
  const shared = isReview ? questions[0]?._subTopicId : meta.subTopicId;
  const sharedKey = `${RESUME}${shared}${part && `-${part}`}@${userId}`;
  const test = tryStore(() => kv.getJSON<Partial<TestResume>>(sharedKey));
  // One with a `time` is from this version: a test of the subtopic itself.
  if (!test?.answers || test.time || kv.getString(key)) return;
  const { answers, deck } = test;
  const isOwn = deck
    ? deck === deckMark(questions)
    : questions.some(({ _id, _subTopicId }) => _id in answers && _subTopicId !== shared);
  if (!isOwn) return;
  const { dataName } = currentOwner();
  if (!storeMakingRoom(key, JSON.stringify({ ...test, deck: undefined, dataName }))) return;
  kv.delete(sharedKey);
  // Left again without an answer, it is to be offered later.
  keepDeck(key, opened);
}
