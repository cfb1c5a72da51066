import type { Question } from '../../../api/shapes/questions';
import { createListeners } from '../../../core/listeners';
import {
  createResumeRecord,
  mergeProgress,
  type TestProgress,
} from '../../../questions/testResume';
import type { TakenTest } from './scoreTest';

export interface TestRunState extends TestProgress {
  /** An earlier run, until the user has decided about it. */
  offer?: TestProgress;
  /** False when the phone has no room for the answers. */
  isKept: boolean;
}

export type TestRun = ReturnType<typeof createTestRun>;

/** How long each question was on screen, over all its visits; time in the background counts. */
function createVisitTimes() {
  const spent: Record<string, number> = {};
  let shown = '';
  let since = 0;

  function settle(now: number) {
    if (shown) spent[shown] = (spent[shown] ?? 0) + now - since;
    since = now;
  }

  return {
    show(id: string | undefined): void {
      if (!id || id === shown) return;
      settle(Date.now());
      shown = id;
    },
    until(now: number): Record<string, number> {
      settle(now);
      return { ...spent };
    },
  };
}

/**
 * A test being taken. The screen may be left at any moment without a word: each change is on the
 * phone when its call returns.
 */
export function createTestRun(questions: Question[], key: string, deck?: string) {
  const record = createResumeRecord(key, deck);
  const listeners = createListeners();
  let times = createVisitTimes();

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
    times.show(questions[next.index]?._id);
    listeners.call();
  }
  times.show(questions[0]?._id);

  function change(changes: Partial<TestRunState>) {
    const next = { ...state, ...changes };
    const kept = next.offer ? mergeProgress(next.offer, next) : next;
    const hasAnswers = Object.keys(kept.answers).length > 0;
    show({ ...next, isKept: hasAnswers ? record.write(kept) : next.isKept });
  }

  return {
    getState: () => state,
    subscribe: listeners.add,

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
      if (state.offer) change({ ...mergeProgress(state.offer, state), offer: undefined });
    },

    /** What was answered while the offer showed stays. */
    startFresh(): void {
      record.remove();
      change({ offer: undefined, startedAt: Date.now() });
    },

    /** The test as it stands now, to be scored. */
    finish(): Omit<TakenTest, 'meta'> {
      const { answers, flags, startedAt } = state;
      const endedAt = Date.now();
      return { questions, answers, flags, startedAt, endedAt, timeSpent: times.until(endedAt) };
    },

    submitted: record.removeOwn,

    retake(): void {
      times = createVisitTimes();
      show(begin());
    },
  };
}
