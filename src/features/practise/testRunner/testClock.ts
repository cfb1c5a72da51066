import { createStopwatch } from '../../../core/stopwatch';
import { NO_TIME, type TestTime } from '../../../questions/testResume';

/** Measures how long a test, and each of its questions, is on the screen. Stands still until `run(true)`. */
export function createTestClock(earlier: TestTime = NO_TIME) {
  const total = createStopwatch(earlier.total);
  let visit = createStopwatch();
  let isRunning = false;
  let shown = '';
  /** The time of each question, without the current visit. */
  let { byQuestion } = earlier;
  const withVisit = () =>
    shown ? { ...byQuestion, [shown]: (byQuestion[shown] ?? 0) + visit.elapsed() } : byQuestion;

  return {
    run(next: boolean): void {
      isRunning = next;
      total.run(next);
      visit.run(next);
    },
    show(id: string | undefined): void {
      if (!id || id === shown) return;
      byQuestion = withVisit();
      shown = id;
      visit = createStopwatch();
      visit.run(isRunning);
    },
    read: (): TestTime => ({ total: total.elapsed(), byQuestion: withVisit() }),
    /** The time of the whole test, in milliseconds. */
    total: total.elapsed,
    /** The time since the shown question was last opened, in milliseconds. */
    visit: () => visit.elapsed(),
  };
}
