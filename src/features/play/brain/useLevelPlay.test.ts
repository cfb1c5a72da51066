/*
 * Plays whole levels through the hook on a fake clock and checks what counts as an answer, what
 * costs time and when a run ends. The clock moves in steps that let React render in between,
 * because the hook's next timer depends on the last render. Tests that need the opposite, a tap or
 * a tick that comes before the render, put both into one `act`. Expected times rest on 650 ms for
 * a verdict, and on the seconds and limits that the level itself gives.
 */
import { act, renderHook } from '@testing-library/react-native';
import { fakeAppState } from '../../../../jest/appState';
import { findBrainMode } from './rules/catalogue';
import type { MatchProblem } from './rules/problems/problem';
import type { BrainRun } from './rules/run';
import { useLevelPlay } from './useLevelPlay';

let setAppState: ReturnType<typeof fakeAppState>;

beforeEach(() => {
  // The clock starts at 0, so `Date.now()`, which the hook hands to `startLevel`, is the same in
  // each test.
  jest.useFakeTimers({ now: 0 });
  setAppState = fakeAppState();
});
afterEach(() => jest.useRealTimers());

/** Advances the clock in small steps: each timer is only set once the change by the last one has rendered. */
function pass(ms: number) {
  for (let left = ms; left > 0; left -= 50) {
    // `act` renders and runs effects before the next step. In one big advance, a timer that
    // follows from a render would start too late. 120 ms become steps of 50, 50 and 20.
    act(() => void jest.advanceTimersByTime(Math.min(50, left)));
  }
}

function open(engineId: string, modeId: string) {
  const ended: BrainRun[] = [];
  const { result, unmount } = renderHook(() =>
    useLevelPlay(findBrainMode(engineId, modeId)!, (run) => ended.push(run)),
  );
  // `play` is null until a level is started, so this has to come before the getters below, which
  // assert that it isn't.
  act(() => result.current.start(1));
  const play = () => result.current.play!;
  return {
    ended,
    play,
    leave: unmount,
    /** What the hook returned last. `board` keeps its identity between renders. */
    drawn: () => result.current,
    /** All taps within one render. */
    tap: (...cells: number[]) => act(() => cells.forEach(result.current.board.onPick)),
    right: () => Number(result.current.problem!.answer),
    counts: () => {
      const { index, solved, mistakes } = play().run;
      return [index, solved, mistakes];
    },
  };
}

test('an answer counts once, for the problem that it was given to', () => {
  const game = open('scan', 'find');
  const { target } = game.play().run.params;
  for (let solved = 1; solved <= target; solved++) {
    const right = game.right();
    const wrong = right ? 0 : 1;
    // The first tap sets the verdict at once, before any render, so the second and third find the
    // problem answered and are dropped.
    game.tap(right, right, wrong);
    pass(600);
    game.tap(wrong);
    // A late tap, meant for the last problem: the next one hasn't rendered yet.
    act(() => {
      // These 50 ms complete the verdict's 650, so the run has moved on while `onPick` still
      // belongs to the old problem. The two differ, and the tap is ignored.
      jest.advanceTimersByTime(50);
      game.drawn().board.onPick(wrong);
    });
    expect(game.play().verdict).toBeNull();
    expect(game.counts()).toEqual([solved, solved, 0]);
  }
  // A minute more adds no second entry to `ended`: the end is reported once.
  pass(60_000);
  expect(game.ended).toMatchObject([{ status: 'cleared', solved: target, stars: 3 }]);
});

test('the time of a run includes the fractions of a second of every answer', () => {
  const game = open('scan', 'find');
  const { target, seconds } = game.play().run.params;
  for (let solved = 1; solved <= target; solved++) {
    pass(900);
    // 900 ms are short of a second, so the clock still shows its full time for every problem.
    expect(game.play().run.clock).toBe(seconds);
    game.tap(game.right());
    pass(650);
  }
  // Counting whole seconds would give 0 here. With a target of 10, ten answers of 0.9 s make 9.
  // The 650 ms of each verdict aren't included, as the stopwatch is paused then.
  expect(game.ended).toMatchObject([{ elapsed: Math.floor(0.9 * target) }]);
});

test('an answer in the last moment counts, even if the clock runs out before the next render', () => {
  const game = open('scan', 'find');
  pass(game.play().run.params.seconds * 1000 - 50);
  // Without a render in between, the tap can't stop the timer of the last second, which still
  // fires after the answer.
  act(() => {
    game.drawn().board.onPick(game.right());
    jest.advanceTimersByTime(50);
  });
  pass(650);
  expect(game.counts()).toEqual([1, 1, 0]);
});

test('typing doesn’t stop the clock, and a time-out clears the typed number', () => {
  const game = open('calc', 'sprint');
  const { seconds } = game.play().run.params;
  const { board } = game.drawn();
  for (const digit of '123456789') {
    act(() => board.onDigit(digit));
    // Nine digits take 3600 ms, so three seconds have passed. The draft stops at seven digits.
    pass(400);
  }
  expect(game.play()).toMatchObject({ draft: '1234567', run: { clock: seconds - 3 } });
  // Together with the 3600 ms of typing, this ends 50 ms before the time-out.
  pass(seconds * 1000 - 3650);
  act(() => {
    jest.advanceTimersByTime(50);
    // The time-out has just replaced the problem, so this digit and the submission are dropped
    // instead of counting against the next one.
    board.onDigit('1');
    board.onSubmit();
  });
  expect(game.play()).toMatchObject({ draft: '', verdict: null, run: { index: 1, mistakes: 1 } });

  // Leading zeros don't make a right number wrong.
  act(() => [...`00${game.right()}`].forEach(game.drawn().board.onDigit));
  act(() => game.drawn().board.onSubmit());
  expect(game.play().verdict).toMatchObject({ correct: true });
  pass(650);
  expect(game.play()).toMatchObject({ draft: '', run: { solved: 1, clock: seconds } });

  pass(2 * seconds * 1000);
  // Three time-outs use up the three lives. The problem solved in between was answered without any
  // time passing, so the sum is three full clocks.
  expect(game.play().run).toMatchObject({ status: 'failed', lives: 0, elapsed: 3 * seconds });
  pass(60_000);
  expect(game.ended).toEqual([game.play().run]);
});

test('a sequence plays before the clock runs, and takes taps only after it', () => {
  const game = open('span', 'digits');
  const { seconds, showMs = 0 } = game.play().run.params;
  const answer = game.drawn().problem!.answer as number[];
  expect(game.play().reveal).toEqual({ step: 0 });
  pass(showMs);
  // A tap during the sequence isn't kept, even if it is the right one.
  game.tap(answer[0]!);
  expect(game.play()).toMatchObject({ reveal: { step: 1 }, picks: [] });
  pass(showMs);
  pass(showMs);
  // The third item has been shown, and the clock hasn't lost a second to the sequence.
  expect(game.play()).toMatchObject({ reveal: null, run: { clock: seconds } });
  pass(1000);
  expect(game.play().run.clock).toBe(seconds - 1);
  // If undo left the 9 in place, the picks that follow would be wrong.
  game.tap(9);
  act(() => game.drawn().board.onUndo());
  // The last right pick brings the verdict, so the extra 9 is no longer added.
  game.tap(...answer, 9);
  expect(game.play()).toMatchObject({ picks: answer, verdict: { correct: true } });
  pass(650);
  expect(game.play()).toMatchObject({ reveal: { step: 0 }, picks: [], run: { solved: 1 } });
});

/** The indexes of a board's cards, pair by pair. */
function pairsOf({ cards }: MatchProblem): [number, number][] {
  // Keeps the index where a face appears first; its partner is at the last index. Cards A, B, A, B
  // give [0, 2] and [1, 3].
  const firsts = cards.flatMap((face, at) => (cards.indexOf(face) === at ? [at] : []));
  return firsts.map((at) => [at, cards.lastIndexOf(cards[at]!)]);
}

test('cards are turned two at a time, until they are matched or the flips are used up', () => {
  const game = open('pairs', 'match');
  const problem = () => game.drawn().problem as MatchProblem;
  const [first, second, third] = pairsOf(problem()) as [number, number][];
  // One card from each of two pairs, so these two never match.
  const differ = [first![0], second![0]] as const;
  // The same card again doesn't count as the second one, and a third card stays closed while two
  // are compared. The turn counts as one flip.
  game.tap(differ[0], ...differ, third![0]);
  expect(game.play()).toMatchObject({ flipped: differ, flips: 1 });
  pass(650);
  game.tap(third![0]);
  expect(game.play().flipped).toEqual(differ);
  // Cards that differ are turned back after 700 ms, so the tap at 650 came too early.
  pass(50);
  expect(game.play()).toMatchObject({ flipped: [], matched: [] });
  const { flipBudget } = problem();
  // One turn is used already, and three must remain for the three pairs. A budget of 8 would waste
  // turns 2 to 5 here.
  for (let turn = 2; turn <= flipBudget - 3; turn++) {
    game.tap(...differ);
    pass(700);
  }
  // The last pair takes the last turn.
  for (const pair of [first!, second!, third!]) {
    game.tap(...pair, first![0]);
    // A matching pair is settled sooner than the 700 ms of two that differ.
    pass(350);
  }
  expect(game.play()).toMatchObject({ flips: flipBudget, verdict: { correct: true } });
  pass(650);

  const [one, other] = pairsOf(problem());
  // No turn finds a pair, so the verdict must stay open until the budget is spent, and then be
  // wrong.
  for (let turn = 1; turn <= problem().flipBudget; turn++) {
    expect(game.play().verdict).toBeNull();
    game.tap(one![0], other![0]);
    pass(700);
  }
  expect(game.play().verdict).toMatchObject({ correct: false });
});

test('a time-out cancels the comparison of two cards', () => {
  const game = open('pairs', 'match');
  const { seconds } = game.play().run.params;
  pass(seconds * 1000 - 100);
  const [pair] = pairsOf(game.drawn().problem as MatchProblem);
  game.tap(...pair!);
  // The clock goes on during a comparison, so the time-out comes before the pair is settled.
  pass(100);
  expect(game.play()).toMatchObject({ flipped: [], flips: 0, run: { index: 1, mistakes: 1 } });
  // Long enough for the old comparison to have ended: it mustn't mark cards on the new board as
  // matched.
  pass(700);
  expect(game.play()).toMatchObject({ matched: [], verdict: null });
});

// One row for each state that waits for a timer; `taps` leads into it, and `waits` names the field
// that shows it.
test.each([
  { game: 'scan find', during: 'a verdict', taps: [0], waits: 'verdict' },
  { game: 'pairs match', during: 'a comparison', taps: [0, 1], waits: 'flipped' },
  { game: 'span digits', during: 'a sequence', taps: [], waits: 'reveal' },
] as const)('giving up during $during ends the run at once', (given) => {
  const game = open(...(given.game.split(' ') as [string, string]));
  game.tap(...given.taps);
  expect(game.play()[given.waits]).toBeTruthy();
  // The second call finds a run that is no longer playing, so `onEnd` isn't called again.
  act(() => {
    game.drawn().giveUp();
    game.drawn().giveUp();
  });
  // The pending verdict isn't recorded: no result, no mistake and no lost life.
  const over = { status: 'failed', index: 0, mistakes: 0, lives: 3, results: [], stars: 0 };
  expect(game.ended).toMatchObject([over]);
  // The next run is unaffected.
  act(() => game.drawn().start(1));
  const fresh = game.play();
  // Longer than a verdict (650 ms) or a comparison (700 ms), so a leftover timer would show, but
  // too short for the clock to lose a second.
  pass(800);
  expect(game.play()).toEqual(fresh);
  expect(game.ended).toHaveLength(1);
});

test('a level pauses while the app is in the background, and stops when the screen is closed', () => {
  const game = open('scan', 'find');
  pass(900);
  setAppState('background');
  pass(60_000);
  // The 900 ms before were less than a second, and the minute in the background adds nothing.
  expect(game.play().run.elapsed).toBe(0);
  setAppState('active');
  pass(1000);
  expect(game.play().run.elapsed).toBe(1);
  game.tap(game.right());
  setAppState('background');
  pass(60_000);
  // The verdict waits as well: its 650 ms don't run out in the background.
  expect(game.play()).toMatchObject({ verdict: { correct: true }, run: { index: 0 } });
  // Unmounted while the verdict is pending, so its timer mustn't go on when the app returns.
  game.leave();
  setAppState('active');
  pass(60_000);
  expect(game.ended).toEqual([]);
});
