import type { Question } from '../../../api/shapes/questions';
import { createListeners } from '../../../core/listeners';
import type { TestDeck } from '../../../questions/testPlaces';
import {
  createResumeRecord,
  mergeProgress,
  type TestProgress,
} from '../../../questions/testResume';
import type { TakenTest } from './scoreTest';
import { createTestClock } from './testClock';

interface TestRunState extends Omit<TestProgress, 'time'> {
  /** An earlier run, until the user has decided about it. */
  offer?: TestProgress;
  /** False when the phone has no room for the answers. */
  isKept: boolean;
}

const hasAnswers = ({ answers }: Pick<TestProgress, 'answers'>) => Object.keys(answers).length > 0;

export type TestRun = ReturnType<typeof createTestRun>;

/**
 * A test being taken. The screen may be left at any moment without a word: each change is on the
 * phone when its call returns.
 */
export function createTestRun(questions: Question[], key: string, deck?: TestDeck) {
  const record = createResumeRecord(key, deck);
  const listeners = createListeners();
  let clock = createTestClock();
  let isInFront = false;

  const begin = (): TestRunState => ({
    answers: {},
    flags: new Set(),
    index: 0,
    startedAt: Date.now(),
    isKept: true,
  });
  let state = begin();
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
    /** In milliseconds; only what is in front counts. */
    takenMs: () => clock.total(),
    /** Of the question shown. */
    visitMs: () => clock.visit(),

    /** Somebody sees the test, or not any more: the app may be ended then without a word. */
    setInFront(isSeen: boolean): void {
      isInFront = isSeen;
      clock.run(isSeen);
      if (isSeen || state.offer || !hasAnswers(state)) return;
      record.update({ ...state, time: clock.read() });
    },

    /**
     * A sign-out takes from the phone which bookmarks were flipped since the questions were dealt, and
     * the service only flips: on a question that comes back as it was, a tap would do the opposite.
     */
    keepBookmarks(isBookmarked: (question: Question) => boolean): void {
      const wasBookmarked = ({ _userStatus }: Question) => _userStatus?.isBookmarked ?? false;
      if (questions.every((each) => isBookmarked(each) === wasBookmarked(each))) return;
      record.updateDeck(
        questions.map((each) => {
          const _userStatus = { ...each._userStatus, isBookmarked: isBookmarked(each) };
          return { ...each, _userStatus } as Question;
        }),
      );
    },

    /** The chosen option once more takes the answer back. */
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

    /** Past either end it stays where it is. */
    goTo(index: number): void {
      if (index !== state.index && questions[index]) change({ index });
    },

    resume(): void {
      if (!state.offer) return;
      const { time, ...merged } = mergeProgress(state.offer, { ...state, time: clock.read() });
      restartClock(time);
      change({ ...merged, offer: undefined });
    },

    /** What was answered while the offer showed stays. */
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
      show(begin());
    },
  };
}
