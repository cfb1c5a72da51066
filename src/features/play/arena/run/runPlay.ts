import {
  answerQuestion,
  applyLifeline,
  bankPot,
  currentQuestion,
  endOnTime,
  isOver,
  questionSeconds,
  tickRunClock,
  type RunState,
} from '../rules/runEngine';
import { EXTRA_TIME_SECONDS, type Lifeline } from '../rules/runModes';

// The state of a run on the screen: the engine's state, the answer being shown, and the clock.

export interface RunPlay {
  run: RunState;
  /** The answer being shown, and the run after it. */
  shown: { picked: number | null; next: RunState } | null;
  /** The seconds left for the current question, or for the whole run if that has a fixed time. */
  secondsLeft: number;
}

export const startPlay = (run: RunState): RunPlay => ({
  run,
  shown: null,
  secondsLeft: run.runSeconds ?? questionSeconds(run) ?? 0,
});

/** The run, including the answer being shown. */
export const latestRun = ({ run, shown }: RunPlay): RunState => shown?.next ?? run;

/** The seconds to display: those of the whole run in modes where answers add or cost time. */
export const displayedSeconds = (play: RunPlay): number =>
  latestRun(play).clockSeconds ?? play.secondsLeft;

export function differsOnlyInClock(play: RunPlay | null, before: RunPlay | null): boolean {
  if (!play || !before || play.shown !== before.shown) return false;
  const names = Object.keys(play.run) as (keyof RunState)[];
  return names.every((name) => name === 'clockSeconds' || play.run[name] === before.run[name]);
}

/** Identifies the running clock: the same object for the whole run, or a new one for each question. */
export const clockOf = ({ run }: RunPlay): object | null =>
  run.runSeconds === null && run.clockSeconds === null ? currentQuestion(run) : run.questions;

export function showAnswer(play: RunPlay, picked: number | null, elapsedMs: number): RunPlay {
  if (play.shown || isOver(play.run)) return play;
  const secondsLeft = picked === null ? 0 : play.secondsLeft;
  const next = answerQuestion(play.run, picked, elapsedMs);
  return { ...play, secondsLeft, shown: { picked, next } };
}

/** Shows the next question, with its full time. */
const moveTo = (run: RunState, { secondsLeft }: RunPlay): RunPlay => ({
  run,
  shown: null,
  secondsLeft: run.runSeconds === null ? (questionSeconds(run) ?? 0) : secondsLeft,
});

export const moveOn = (play: RunPlay): RunPlay =>
  play.shown ? moveTo(play.shown.next, play) : play;

/** Banks the points that the shown answer has put at stake. */
export const bankAndMoveOn = (play: RunPlay): RunPlay =>
  play.shown ? moveTo(bankPot(play.shown.next), play) : play;

export function takeLifeline(play: RunPlay, name: Lifeline): RunPlay {
  const run = applyLifeline(play.run, name);
  if (play.shown || run === play.run) return play;
  if (name === 'skip') return moveTo(run, play);
  const extra = name === 'time' ? EXTRA_TIME_SECONDS : 0;
  return { ...play, run, secondsLeft: play.secondsLeft + extra };
}

/** The play one second later; null if the current question has run out of time. */
export function afterSecond(play: RunPlay): RunPlay | null {
  const { run } = play;
  if (run.clockSeconds !== null) return { ...play, run: tickRunClock(run) };
  const secondsLeft = play.secondsLeft - 1;
  if (secondsLeft > 0) return { ...play, secondsLeft };
  return run.runSeconds === null ? null : { ...play, run: endOnTime(run), secondsLeft: 0 };
}
