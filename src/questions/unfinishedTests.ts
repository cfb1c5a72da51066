import type { Question, QuizMeta } from '../api/shapes/questions';
import { djb2 } from '../core/hash';
import { kv, storage, tryStore } from '../core/kv';
import { storeMakingRoom } from '../core/offline/storeMakingRoom';
import { currentOwner } from '../core/offline/queueStore';
import type { StoredKey } from '../core/storedKeys';
import type { TestResume } from './testResume';

// The storage keys of unfinished tests. Tests outlive a sign-out, so each key ends in its user's id.

const RESUME = 'pl-test-resume-';
const DECK = 'pl-test-deck-';

export interface TestDeck {
  questions: Question[];
  meta: QuizMeta;
  title: string;
}

/** Kinds of tests that have other questions each time, like those that begin with "random-". */
const DEALT = ['custom-test', 'plan-today-test', 'mistake-review', 'power-check'];

const isDealtKind = (kind: string) => DEALT.includes(kind) || kind.startsWith('random-');

/** Whether the next test of this kind has other questions: then only the phone can bring these back. */
export const isDealtEachTime = ({ subTopicId }: QuizMeta): boolean => isDealtKind(subTopicId);

const deckHash = (questions: Question[]): string => djb2(questions.map(({ _id }) => _id).join());

export function resumeKey(
  { subTopicId }: QuizMeta,
  title: string,
  userId: string,
  questions: Question[] = [],
  part = '',
): StoredKey {
  // Decks of these kinds share a `subTopicId` and can share questions: a hash tells them apart.
  const isHashed = isDealtKind(subTopicId) || subTopicId === 'daily-test';
  // `part`: a test of only the wrong questions would overwrite one of the whole subtopic.
  const suffix = isHashed ? deckHash(questions) : part;
  return `${RESUME}${subTopicId || title}${suffix && `-${suffix}`}${userId && `@${userId}`}`;
}

const deckKey = (key: StoredKey) => `${DECK}${key.slice(RESUME.length)}` as const;

export function dropTest(key: StoredKey): void {
  tryStore(() => kv.delete(key));
  tryStore(() => kv.delete(deckKey(key)));
}

/**
 * Keys that end in a hash of the questions: each deck has its own, while other tests have one per subtopic.
 */
const HASHED_KEY = /^pl-test-resume-(.+)-[0-9a-z]+@(.+)$/;
const MOST_HASHED = 10;

/** The user's tests under such keys, the newest first. */
function hashedTests(userId: string) {
  const tests = (storage.getAllKeys() as StoredKey[]).flatMap((key) => {
    const [, kind = '', owner] = HASHED_KEY.exec(key) ?? [];
    if (owner !== userId || !(isDealtKind(kind) || kind === 'daily-test')) return [];
    return [{ key, kind, ...tryStore(() => kv.getJSON<Partial<TestResume>>(key)) }];
  });
  return tests.sort((a, b) => (b.savedAt || 0) - (a.savedAt || 0));
}

/** Each day adds new keys: only the newest tests stay. */
export function dropStaleTests(): void {
  const { userId } = currentOwner();
  for (const { key } of hashedTests(userId).slice(MOST_HASHED)) dropTest(key);
}

/** False when the phone has no room left. */
export const keepDeck = (key: StoredKey, deck: TestDeck): boolean =>
  storeMakingRoom(deckKey(key), JSON.stringify(deck));

/** The last unfinished test of the same kind, with its questions. */
export function earlierTest({ subTopicId }: QuizMeta) {
  if (!isDealtKind(subTopicId)) return undefined;
  const { userId, dataName } = currentOwner();
  for (const { key, kind, answers = {}, ...test } of hashedTests(userId)) {
    if (kind !== subTopicId || test.dataName !== dataName) continue;
    const deck = tryStore(() => kv.getJSON<TestDeck>(deckKey(key)));
    if (deck) return { key, deck, answered: Object.keys(answers).length };
  }
  return undefined;
}
