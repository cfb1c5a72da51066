import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { failureMessage } from '../../../../core/requests/failureMessage';
import { useThunkDispatch } from '../../../../core/requests/useThunkDispatch';
import { userId } from '../../../../core/session/authSlice';
import { useCurrentUser } from '../../../../core/session/useCurrentUser';
import { useLiveState } from '../../../../core/useLiveState';
import { useActiveStopwatch } from '../../../../questions/useActiveStopwatch';
import { createTally } from '../records';
import { challengeResult } from '../rules/challenges';
import { createRun, isOver, safeScore, walkAway, type RunState } from '../rules/runEngine';
import { REVEAL_MS, type Lifeline, type RunMode } from '../rules/runModes';
import { runAttempts, runSessionPayload } from '../rules/runRecords';
import { useInFront } from '../../../../core/useInFront';
import { usePlaySaving, type Ending } from '../usePlaySaving';
import { useSecondsInFront } from '../../../../core/useSecondsInFront';
import {
  afterSecond,
  bankAndMoveOn,
  clockOf,
  latestRun,
  moveOn,
  showAnswer,
  startPlay,
  takeLifeline,
  type RunPlay,
} from './runPlay';
import { loadRunQuestions, type RunScope, type RunSupply } from './runSupply';

/** What the player has chosen before a run. */
interface RunChoice {
  scope?: RunScope;
  durationSeconds?: number;
}

type RunPhase =
  | { name: 'setup' }
  | { name: 'loading' }
  | { name: 'failed'; message: string }
  /** There are too few questions, or the challenge can't be played. */
  | { name: 'empty' }
  | { name: 'playing'; opponent: RunSupply['opponent']; bestBefore: number };

const SETUP: RunPhase = { name: 'setup' };
const LOADING: RunPhase = { name: 'loading' };

/**
 * Plays runs of a mode: loads the questions, runs the clock, saves the answers and the result. `code` is a
 * challenge's; empty for ordinary runs.
 */
export function useRun(mode: RunMode, code: string) {
  const user = useCurrentUser();
  const player = userId(user);
  const exam = user?.selectedExam?.name ?? '';
  const dispatch = useThunkDispatch();
  const needsSetup = mode.kind === 'timeAttack' || mode.needsScope !== undefined;
  const [phase, setPhase] = useState(needsSetup ? SETUP : LOADING);
  const { value: play, ...live } = useLiveState<RunPlay | null>(null);
  const tally = useRef<ReturnType<typeof createTally>>(null);

  const saving = usePlaySaving(() => {
    const unfinished = live.get();
    return unfinished && runSessionPayload(latestRun(unfinished), exam);
  });

  /** What to save if the run ends here. A challenge can't be repeated: an unfinished run counts, too. */
  function endingOf(run: RunState): Ending {
    const score = safeScore(run);
    return {
      update: isOver(run) || score > 0 ? tally.current!.count(score) : null,
      result: code ? { code, ...challengeResult(run) } : undefined,
    };
  }

  /** Applies a step to the current run, if there is one. */
  function apply(step: (play: RunPlay) => RunPlay) {
    const before = live.get();
    if (!before) return;
    const next = step(before);
    live.set(next);
    const [was, is] = [latestRun(before), latestRun(next)];
    if (isOver(was)) return;
    // Saved with the last answer, before the player opens the results.
    if (isOver(is)) saving.end(runSessionPayload(is, exam), endingOf(is));
    else if (safeScore(is) !== safeScore(was) || (code && is.results !== was.results)) {
      saving.secure(endingOf(is));
    }
  }

  const choice = useRef<RunChoice>({});
  /** The load in flight. */
  const loading = useRef<object>(null);

  async function load() {
    const thisLoad = (loading.current = {});
    const { scope = null, durationSeconds } = choice.current;
    const answer = await loadRunQuestions(dispatch, { mode, code, scope, userId: player });
    if (loading.current !== thisLoad) return;
    loading.current = null;
    const { supply } = answer;
    if (!supply) {
      setPhase({ name: 'failed', message: failureMessage(answer.error) });
      return;
    }
    const run = supply !== 'missing' && createRun(mode.id, supply.questions, { durationSeconds });
    if (!run) {
      setPhase({ name: 'empty' });
      return;
    }
    tally.current = createTally(mode.id);
    const { bestBefore } = tally.current;
    setPhase({ name: 'playing', opponent: supply.opponent, bestBefore });
    saving.begin();
    live.set(startPlay(run));
  }

  const open = useEffectEvent(() => {
    if (!needsSetup) void load();
  });
  useEffect(() => {
    open();
    return () => void (loading.current = null);
  }, []);

  const { shown } = play ?? {};
  const question = play ? play.run.results.length + play.run.skipped : null;
  const isInFront = useInFront();
  const { getElapsedMs } = useActiveStopwatch(question, {
    paused: Boolean(shown) || !isInFront,
    tick: false,
  });

  function withAnswer(before: RunPlay, picked: number | null): RunPlay {
    const next = showAnswer(before, picked, getElapsedMs());
    const run = next !== before && next.shown?.next;
    if (run) saving.addAnswers(runAttempts(run, player, run.results.slice(-1)));
    return next;
  }

  const isAsking = play !== null && !shown && !isOver(play.run);
  useSecondsInFront(play && clockOf(play), isAsking, () =>
    apply((before) => (before.shown ? before : (afterSecond(before) ?? withAnswer(before, null)))),
  );

  const goOn = () => apply(moveOn);
  const goOnByItself = useEffectEvent(goOn);
  const revealMs = REVEAL_MS[mode.id] ?? null;
  useEffect(() => {
    if (!shown || revealMs === null) return;
    const timer = setTimeout(goOnByItself, revealMs);
    return () => clearTimeout(timer);
  }, [shown, revealMs]);

  return {
    phase,
    /** Null until there are questions. */
    play,
    /** Starts a run with these choices, or with those of the last one. */
    start(chosen: RunChoice = choice.current) {
      // A second tap: the questions are being loaded already.
      if (loading.current) return;
      choice.current = chosen;
      live.set(null);
      setPhase(LOADING);
      void load();
    },
    answer: (picked: number) => apply((before) => withAnswer(before, picked)),
    /** Leaves an answer that is shown until the player goes on. */
    goOn,
    bank: () => apply(bankAndMoveOn),
    takeLifeline: (name: Lifeline) => apply((before) => takeLifeline(before, name)),
    walkAway: () => apply((before) => ({ ...before, run: walkAway(before.run) })),
  };
}

export type RunControls = ReturnType<typeof useRun>;
