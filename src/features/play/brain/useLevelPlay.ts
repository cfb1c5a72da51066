import { useEffect } from 'react';
import { afterPaint } from '../../../core/afterPaint';
import { useInFront } from '../../../core/useInFront';
import { useLiveState } from '../../../core/useLiveState';
import { useSecondsInFront } from '../../../core/useSecondsInFront';
import { useStable } from '../../../core/useStable';
import { useTimeInFront } from '../../../core/useTimeInFront';
import { useActiveStopwatch } from '../../../questions/useActiveStopwatch';
import {
  afterComparison,
  afterRevealStep,
  afterSecond,
  afterVerdict,
  answer,
  clearDigits,
  comparisonMs,
  eraseDigit,
  giveUp,
  pick,
  revealMs,
  startLevel,
  submitDigits,
  typeDigit,
  undoPick,
  type LevelPlay,
} from './levelPlay';
import type { BrainGame } from './rules/catalogue';
import { currentProblem, type BrainRun } from './rules/run';

const VERDICT_MS = 650;

/** One run after another. `onEnd` is called once for each that ends, not for one that is left. */
export function useLevelPlay(mode: BrainGame, onEnd: (run: BrainRun) => void) {
  const { value: play, get, set } = useLiveState<LevelPlay | null>(null);
  const problem = play && currentProblem(play.run);
  // Runs the generators' modules: neither the levels nor the first tap on one should wait for them.
  useEffect(() => afterPaint(() => void currentProblem(null)), []);

  function take(step: (play: LevelPlay) => LevelPlay) {
    const before = get();
    if (!before) return;
    const next = step(before);
    set(next);
    if (before.run.status === 'playing' && next.run.status !== 'playing') onEnd(next.run);
  }

  /** For taps: they are meant for the problem on the screen, and for no other that has come since. */
  const act = (step: (play: LevelPlay) => LevelPlay) =>
    take((latest) =>
      currentProblem(latest.run) === problem && !latest.verdict ? step(latest) : latest,
    );

  const { verdict, reveal, flipped } = play ?? {};
  const isAsking = problem !== null && !verdict && !reveal;
  const isInFront = useInFront();
  const { getElapsedMs } = useActiveStopwatch(play?.run.problems, {
    paused: !isAsking || !isInFront,
    capMs: Infinity,
    tick: false,
  });
  useTimeInFront(verdict ?? null, VERDICT_MS, () =>
    take((latest) => afterVerdict(latest, getElapsedMs())),
  );
  useTimeInFront(reveal ?? null, revealMs(problem), () => take(afterRevealStep));
  useTimeInFront(
    play && !verdict && flipped?.length === 2 ? flipped : null,
    play ? comparisonMs(play) : 0,
    () => take(afterComparison),
  );
  useSecondsInFront(problem, isAsking, () => take(afterSecond));

  // A new second or digit would else draw every cell and key again.
  const board = useStable({
    onDigit: (digit: string) => act((latest) => typeDigit(latest, digit)),
    onBack: () => act(eraseDigit),
    onClear: () => act(clearDigits),
    onSubmit: () => act(submitDigits),
    onBool: (isTrue: boolean) => act((latest) => answer(latest, isTrue)),
    onPick: (index: number) => act((latest) => pick(latest, index)),
    onUndo: () => act(undoPick),
  });

  return {
    /** Null while no level has been begun. */
    play,
    problem,
    start: (level: number) => set(startLevel(mode, level, Date.now())),
    leave: () => set(null),
    giveUp: () => take(giveUp),
    board,
  };
}

export type BoardHandlers = ReturnType<typeof useLevelPlay>['board'];
