import type { Question } from '../api/shapes/questions';
import { listOf } from '../core/fields';
import { kv, tryStore } from '../core/kv';
import { storeMakingRoom } from '../core/offline/storeMakingRoom';
import { currentOwner } from '../core/offline/queueStore';
import { clampBetween } from '../core/clampBetween';
import type { StoredKey } from '../core/storedKeys';
import { dropStaleTests, dropTest, keepDeck, type TestDeck } from './unfinishedTests';

/** How long a test was on the screen, in milliseconds. */
export interface TestTime {
  total: number;
  /** By question id, summed up over all visits. */
  byQuestion: Record<string, number>;
}

/** How far a test has got. */
export interface TestProgress {
  /** The chosen options, by question. */
  answers: Record<string, number>;
  flags: ReadonlySet<string>;
  index: number;
  startedAt: number;
  time: TestTime;
}

/** A `TestProgress` as it is stored. */
export interface TestResume extends Omit<TestProgress, 'flags'> {
  flags: string[];
  savedAt: number;
  /** The exam in which it was begun. */
  dataName: string;
}

export const NO_TIME: TestTime = { total: 0, byQuestion: {} };

/** Stores an unfinished test under `key`; if `deck` is given, its questions too. */
export function createResumeRecord(key: StoredKey, deck?: TestDeck) {
  const storedText = () => tryStore(() => kv.getString(key));
  // Read now: the user may be signed out before the last write.
  const { dataName } = currentOwner();
  let lastText = storedText();
  let isDeckKept = false;

  /** False when the phone has no room left. */
  function write({ answers, flags, index, startedAt, time }: TestProgress): boolean {
    const savedAt = Date.now();
    const test = { answers, flags: [...flags], index, startedAt, time, savedAt, dataName };
    const text = JSON.stringify(test satisfies TestResume);
    if (!storeMakingRoom(key, text)) return false;
    if (!lastText) dropStaleTests();
    lastText = text;
    isDeckKept ||= !deck || keepDeck(key, deck);
    return isDeckKept;
  }

  function remove() {
    dropTest(key);
    lastText = null;
    isDeckKept = false;
  }
  const isUnchanged = () => lastText !== null && storedText() === lastText;

  return {
    /** The stored progress in these questions; undefined when none of them was answered. */
    read(questions: Question[], openedAt: number): TestProgress | undefined {
      const stored = tryStore(() => kv.getJSON<Partial<TestResume>>(key));
      const ids = new Set(questions.map(({ _id }) => _id));
      const answers = Object.entries(stored?.answers ?? {}).filter(([id]) => ids.has(id));
      if (!stored || !answers.length) return undefined;
      return {
        answers: Object.fromEntries(answers),
        flags: new Set(listOf(stored.flags).filter((id) => ids.has(id))),
        index: clampBetween(stored.index || 0, 0, questions.length - 1),
        startedAt: stored.startedAt || openedAt,
        time: stored.time ?? NO_TIME,
      };
    },

    write,

    /** Updates the stored progress, unless the test was submitted or continued elsewhere meanwhile. */
    update(progress: TestProgress): void {
      if (isUnchanged()) write(progress);
    },

    /** Updates the stored questions. */
    updateDeck(questions: Question[]): void {
      if (deck && isUnchanged()) keepDeck(key, { ...deck, questions });
    },

    remove,

    /** For a submitted test. Newer answers stay: it may have been opened a second time meanwhile. */
    removeIfUnchanged(): void {
      if (isUnchanged()) remove();
    },
  };
}

const sumOf = (earlier: TestTime, later: TestTime): TestTime => {
  const byQuestion = { ...earlier.byQuestion };
  for (const [id, ms] of Object.entries(later.byQuestion)) {
    byQuestion[id] = (byQuestion[id] ?? 0) + ms;
  }
  return { total: earlier.total + later.total, byQuestion };
};

/** Adds later progress to an earlier run's; the later answers win. */
export const mergeProgress = (earlier: TestProgress, later: TestProgress): TestProgress => ({
  ...earlier,
  answers: { ...earlier.answers, ...later.answers },
  flags: new Set([...earlier.flags, ...later.flags]),
  time: sumOf(earlier.time, later.time),
});
