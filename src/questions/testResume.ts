import type { Question } from '../api/shapes/questions';
import { listOf } from '../core/fields';
import { kv, tryStore } from '../core/kv';
import { storeMakingRoom } from '../core/offline/expendable';
import { currentOwner } from '../core/offline/queueStore';
import { within } from '../core/within';
import { dropStaleTests, dropTest, keepDeck, type TestDeck } from './testPlaces';

/** How long a test was in front, in milliseconds. */
export interface TestTime {
  total: number;
  /** Each question over all its visits. */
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

/** As it is stored. */
export interface TestResume extends Omit<TestProgress, 'flags'> {
  flags: string[];
  savedAt: number;
  /** The exam in which it was begun. */
  dataName: string;
  /** Only in old ones: the deck that a shared place was for. */
  deck?: string;
}

export const NO_TIME: TestTime = { total: 0, byQuestion: {} };
const USUAL_ANSWER_MS = 90_000;

/** Older ones know their start alone, and may have been left for a night since. */
const likelyTime = ({ startedAt = 0, savedAt = 0 }: Partial<TestResume>, answers: number) => ({
  ...NO_TIME,
  total: within(savedAt - startedAt, 0, answers * USUAL_ANSWER_MS) || 0,
});

/** What the phone keeps of an unfinished test under one key; `deck`: with its questions. */
export function createResumeRecord(key: string, deck?: TestDeck) {
  const storedText = () => tryStore(() => kv.getString(key));
  // Its user may be signed out before the last write.
  const { dataName } = currentOwner();
  let ownText = storedText();
  let isDeckKept = false;

  /** False when the phone has no room left. */
  function write({ answers, flags, index, startedAt, time }: TestProgress): boolean {
    const savedAt = Date.now();
    const test = { answers, flags: [...flags], index, startedAt, time, savedAt, dataName };
    const text = JSON.stringify(test satisfies TestResume);
    if (!storeMakingRoom(key, text)) return false;
    if (!ownText) dropStaleTests();
    ownText = text;
    isDeckKept ||= !deck || keepDeck(key, deck);
    return isDeckKept;
  }

  function remove() {
    dropTest(key);
    ownText = null;
    isDeckKept = false;
  }
  const isOwn = () => ownText !== null && storedText() === ownText;

  return {
    /** Only what belongs to this deck; nothing when none of its questions was answered. */
    read(questions: Question[], openedAt: number): TestProgress | undefined {
      const stored = tryStore(() => kv.getJSON<Partial<TestResume>>(key));
      const ids = new Set(questions.map(({ _id }) => _id));
      const answers = Object.entries(stored?.answers ?? {}).filter(([id]) => ids.has(id));
      if (!stored || !answers.length) return undefined;
      return {
        answers: Object.fromEntries(answers),
        flags: new Set(listOf(stored.flags).filter((id) => ids.has(id))),
        index: within(stored.index || 0, 0, questions.length - 1),
        startedAt: stored.startedAt || openedAt,
        time: stored.time ?? likelyTime(stored, answers.length),
      };
    },

    write,

    /** The same answers a while later, unless the test was submitted or gone on with elsewhere. */
    renew(progress: TestProgress): void {
      if (isOwn()) write(progress);
    },

    /** Its questions as they stand by now. */
    renewDeck(questions: Question[]): void {
      if (deck && isOwn()) keepDeck(key, { ...deck, questions });
    },

    remove,

    /** The test is submitted. Opened a second time meanwhile, it may have new answers by now. */
    removeOwn(): void {
      if (isOwn()) remove();
    },
  };
}

const sumOf = (earlier: TestTime, since: TestTime): TestTime => {
  const byQuestion = { ...earlier.byQuestion };
  for (const [id, ms] of Object.entries(since.byQuestion)) {
    byQuestion[id] = (byQuestion[id] ?? 0) + ms;
  }
  return { total: earlier.total + since.total, byQuestion };
};

/** An earlier run with what was done since over it. */
export const mergeProgress = (earlier: TestProgress, since: TestProgress): TestProgress => ({
  ...earlier,
  answers: { ...earlier.answers, ...since.answers },
  flags: new Set([...earlier.flags, ...since.flags]),
  time: sumOf(earlier.time, since.time),
});
