import { NO_TIME, type TestTime } from '../../../questions/testResume';

/**
 * How long a test is in front, and each of its questions. Not by the phone's clock, which may be set
 * right meanwhile. It stands still until it is told to run.
 */
export function createTestClock(earlier: TestTime = NO_TIME) {
  let { total } = earlier;
  const byQuestion = { ...earlier.byQuestion };
  let shown = '';
  let visit = 0;
  let since: number | null = null;
  const running = () => (since === null ? 0 : performance.now() - since);

  function settle() {
    const ms = running();
    total += ms;
    visit += ms;
    if (shown) byQuestion[shown] = (byQuestion[shown] ?? 0) + ms;
    if (since !== null) since += ms;
  }

  return {
    run(isRunning: boolean): void {
      settle();
      since = isRunning ? performance.now() : null;
    },
    show(id: string | undefined): void {
      if (!id || id === shown) return;
      settle();
      shown = id;
      visit = 0;
    },
    read(): TestTime {
      settle();
      return { total, byQuestion: { ...byQuestion } };
    },
    /** Of the whole test, in milliseconds. */
    total: () => total + running(),
    /** Of the question shown, since it was last opened. */
    visit: () => visit + running(),
  };
}
