import type { Question } from '../../../api/shapes/questions';
import { createListeners } from '../../../core/listeners';
import type { StoredKey } from '../../../core/storedKeys';
import type { TestDeck } from '../../../questions/unfinishedTests';
import {
  createResumeRecord,
  mergeProgress,
  type TestProgress,
} from '../../../questions/testResume';
import type { TakenTest } from './scoreTest';
import { createTestClock } from './testClock';

interface TestRunState extends Omit<TestProgress, 'time'> {
  /** The progress of an earlier run, until the user has decided whether to resume it. */
  offer?: TestProgress;
  /** False when the phone has no room for the answers. */
  isKept: boolean;
}

const hasAnswers = ({ answers }: Pick<TestProgress, 'answers'>) => Object.keys(answers).length > 0;

export type TestRun = ReturnType<typeof createTestRun>;

/** A test in progress. The app may end without notice: each change is stored before its call returns. */
export function createTestRun(questions: Question[], key: StoredKey, deck?: TestDeck) {
  const record = createResumeRecord(key, deck);
  const listeners = createListeners();
  let clock = createTestClock();
  let isInFront = false;

  const newState = (): TestRunState => ({
    answers: {},
    flags: new Set(),
    index: 0,
    startedAt: Date.now(),
    isKept: true,
  });
  let state = newState();
  state.offer = record.read(questions, state.startedAt);

  function show(next: TestRunState) {
    state = next;
    clock.show(questions[next.index]?._id);
    listeners.call();
  }
  clock.show(questions[0]?._id);

  function restartClock(earlier?: TestProgress['time']) {
    clock = createTestClock(earlier);
    clock.run(isInFront);
  }

  function change(changes: Partial<TestRunState>) {
    const next = { ...state, ...changes };
    const own = { ...next, time: clock.read() };
    const kept = next.offer ? mergeProgress(next.offer, own) : own;
    show({ ...next, isKept: hasAnswers(kept) ? record.write(kept) : next.isKept });
  }

  return {
    getState: () => state,
    subscribe: listeners.add,
    /** The time taken, in milliseconds. Counts only while the test is on the screen. */
    takenMs: () => clock.total(),
    /** The time since the current question was last opened. */
    visitMs: () => clock.visit(),

    /**
     * Runs the clock while the test is visible. Afterwards the time is stored: the app may end without
     * notice.
     */
    setInFront(isVisible: boolean): void {
      isInFront = isVisible;
      clock.run(isVisible);
      if (isVisible || state.offer || !hasAnswers(state)) return;
      record.update({ ...state, time: clock.read() });
    },

    /**
     * Stores the bookmarks as they are now. A sign-out deletes the flips that were made since the deck was
     * dealt: if a question came back in its old state, the next tap would flip it the wrong way.
     */
    keepBookmarks(isBookmarked: (question: Question) => boolean): void {
      const isAsDealt = (question: Question) =>
        isBookmarked(question) === (question._userStatus?.isBookmarked ?? false);
      if (questions.every(isAsDealt)) return;
      record.updateDeck(
        questions.map((each) => {
          // What the deck didn't tell stays unknown.
          if (isAsDealt(each)) return each;
          return {
            ...each,
            _userStatus: { ...each._userStatus, isBookmarked: isBookmarked(each) },
          };
        }),
      );
    },

    /** The same option again removes the answer. */
    answer(id: string, option: number): void {
      if (!id) return;
      const { [id]: chosen, ...others } = state.answers;
      change({ answers: chosen === option ? others : { ...others, [id]: option } });
    },

    flag(id: string): void {
      if (!id) return;
      const flags = new Set(state.flags);
      if (!flags.delete(id)) flags.add(id);
      change({ flags });
    },

    /** Ignores a position outside the deck. */
    goTo(index: number): void {
      if (index !== state.index && questions[index]) change({ index });
    },

    resume(): void {
      if (!state.offer) return;
      const { time, ...merged } = mergeProgress(state.offer, { ...state, time: clock.read() });
      restartClock(time);
      change({ ...merged, offer: undefined });
    },

    /** Answers given while the offer was shown stay. */
    startFresh(): void {
      record.remove();
      restartClock();
      change({ offer: undefined, startedAt: Date.now() });
    },

    /** The test as it stands now, to be scored. */
    finish(): Omit<TakenTest, 'meta'> {
      const { answers, flags, startedAt } = state;
      return { questions, answers, flags, startedAt, endedAt: Date.now(), time: clock.read() };
    },

    submitted: record.removeIfUnchanged,

    retake(): void {
      restartClock();
      show(newState());
    },
  };
}
