import { useEffect } from 'react';
import { afterPaint } from '../../../core/afterPaint';
import { useInFront } from '../../../core/useInFront';
import { useLiveState } from '../../../core/useLiveState';
import { useSecondsInFront } from '../../../core/useSecondsInFront';
import { useStableCallbacks } from '../../../core/useStableCallbacks';
import { useTimeoutInFront } from '../../../core/useTimeoutInFront';
import { useActiveStopwatch } from '../../../questions/useActiveStopwatch';
import {
  afterComparison,
  afterRevealStep,
  afterSecond,
  afterVerdict,
  giveAnswer,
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

/**
 * Plays the levels of a game. `onEnd` is called once for each run that ends, but not for one that the user
 * leaves.
 */
export function useLevelPlay(mode: BrainGame, onEnd: (run: BrainRun) => void) {
  const { value: play, get, set } = useLiveState<LevelPlay | null>(null);
  const problem = play && currentProblem(play.run);
  // Loads the problem generators after the first paint: neither the levels nor the first tap should wait for
  // them.
  useEffect(() => afterPaint(() => void currentProblem(null)), []);

  function apply(step: (play: LevelPlay) => LevelPlay) {
    const before = get();
    if (!before) return;
    const next = step(before);
    set(next);
    if (before.run.status === 'playing' && next.run.status !== 'playing') onEnd(next.run);
  }

  /** Applies a tap, unless the problem that it was meant for is answered or has been replaced. */
  const applyTap = (step: (play: LevelPlay) => LevelPlay) =>
    apply((latest) =>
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
  useTimeoutInFront(verdict ?? null, VERDICT_MS, () =>
    apply((latest) => afterVerdict(latest, getElapsedMs())),
  );
  useTimeoutInFront(reveal ?? null, revealMs(problem), () => apply(afterRevealStep));
  useTimeoutInFront(
    play && !verdict && flipped?.length === 2 ? flipped : null,
    play ? comparisonMs(play) : 0,
    () => apply(afterComparison),
  );
  useSecondsInFront(problem, isAsking, () => apply(afterSecond));

  // Stable: otherwise each second and each digit would re-render all cells and keys.
  const board = useStableCallbacks({
    onDigit: (digit: string) => applyTap((latest) => typeDigit(latest, digit)),
    onBack: () => applyTap(eraseDigit),
    onClear: () => applyTap(clearDigits),
    onSubmit: () => applyTap(submitDigits),
    onBool: (isTrue: boolean) => applyTap((latest) => giveAnswer(latest, isTrue)),
    onPick: (index: number) => applyTap((latest) => pick(latest, index)),
    onUndo: () => applyTap(undoPick),
  });

  return {
    /** Null until a level is started. */
    play,
    problem,
    start: (level: number) => set(startLevel(mode, level, Date.now())),
    leave: () => set(null),
    giveUp: () => apply(giveUp),
    board,
  };
}

export type BoardHandlers = ReturnType<typeof useLevelPlay>['board'];
