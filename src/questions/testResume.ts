import type { Question, QuizMeta } from '../api/shapes/questions';
import { listOf } from '../core/fields';
import { djb2 } from '../core/hash';
import { kv, tryStore } from '../core/kv';
import { setFirst } from '../core/offline/expendable';

/** How far a test has got. */
export interface TestProgress {
  /** The chosen options, by question. */
  answers: Record<string, number>;
  flags: ReadonlySet<string>;
  index: number;
  startedAt: number;
}

/** As it is stored. Decks that are not one subtopic share a key by their kind. */
interface TestResume extends Omit<TestProgress, 'flags'> {
  flags: string[];
  savedAt: number;
  /** The only deck that it is for; absent where any deck of the key may go on with it. */
  deck?: string;
}

/** The next set of this kind has other questions: an unfinished one can't be gone on with later. */
export const isDealtAnew = ({ subTopicId }: QuizMeta): boolean =>
  subTopicId === 'custom-test' || subTopicId.startsWith('random-');

export const deckMark = (questions: Question[]): string =>
  djb2(questions.map(({ _id }) => _id).join());

/** It outlives a sign-out: whoever uses the phone next has a key of their own. */
export function resumeKey(
  { subTopicId }: QuizMeta,
  title: string,
  userId: string,
  questions: Question[] = [],
  part = '',
): string {
  // Every window of the daily quiz comes under this name, and some have questions in common.
  const deck = subTopicId === 'daily-test' ? `-${deckMark(questions)}` : '';
  // A test of the wrong ones alone would write over an unfinished one of the whole subtopic.
  const of = part && `-${part}`;
  return `pl-test-resume-${subTopicId || title}${deck}${of}${userId && `@${userId}`}`;
}

/** What the phone keeps of an unfinished test under one key, for one deck alone if it is named. */
export function createResumeRecord(key: string, deck?: string) {
  const storedText = () => tryStore(() => kv.getString(key));
  let ownText = storedText();
  const remove = () => void tryStore(() => kv.delete(key));

  return {
    /** Only what belongs to this deck; nothing when none of its questions was answered. */
    read(questions: Question[], openedAt: number): TestProgress | undefined {
      const stored = tryStore(() => kv.getJSON<Partial<TestResume>>(key));
      if (deck && stored?.deck !== deck) return undefined;
      const ids = new Set(questions.map(({ _id }) => _id));
      const answers = Object.entries(stored?.answers ?? {}).filter(([id]) => ids.has(id));
      if (!answers.length) return undefined;
      return {
        answers: Object.fromEntries(answers),
        flags: new Set(listOf(stored?.flags).filter((id) => ids.has(id))),
        index: Math.min(Math.max(0, stored?.index || 0), questions.length - 1),
        startedAt: stored?.startedAt || openedAt,
      };
    },

    /** False when the phone has no room left. */
    write({ answers, flags, index, startedAt }: TestProgress): boolean {
      const record: TestResume = {
        answers,
        flags: [...flags],
        index,
        startedAt,
        savedAt: Date.now(),
        deck,
      };
      const text = JSON.stringify(record);
      const isStored = setFirst(key, text);
      if (isStored) ownText = text;
      return isStored;
    },

    remove,

    /** The test is submitted. Opened a second time meanwhile, it may have new answers by now. */
    removeOwn(): void {
      if (storedText() === ownText) remove();
    },
  };
}

/** An earlier run with what was done since over it. */
export const mergeProgress = (earlier: TestProgress, since: TestProgress): TestProgress => ({
  ...earlier,
  answers: { ...earlier.answers, ...since.answers },
  flags: new Set([...earlier.flags, ...since.flags]),
});
