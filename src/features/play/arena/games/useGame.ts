import { useEffect, useEffectEvent, useRef } from 'react';
import { arenaApi } from '../../../../api/arenaApi';
import { failureMessage } from '../../../../core/requests/failureMessage';
import { useThunkDispatch } from '../../../../core/requests/useThunkDispatch';
import { userId } from '../../../../core/session/authSlice';
import { useCurrentUser } from '../../../../core/session/useCurrentUser';
import { logger } from '../../../../core/telemetry/logger';
import { useLiveState } from '../../../../core/useLiveState';
import { useActiveStopwatch } from '../../../../questions/useActiveStopwatch';
import { buildRunPayload, localGameBestKey, raiseBest, readBest } from '../records';
import { buildRounds } from '../rules/gameRounds';
import { gameSessionPayload, summarizeSession, toAttempts } from '../rules/gameScoring';
import { playableQuestions } from '../rules/playableQuestions';
import { questionsToRequest, type QuestionGame } from '../rules/questionGames';
import { useInFront } from '../../../../core/useInFront';
import { usePlaySaving } from '../usePlaySaving';
import type { BoardVerdict } from './boardTypes';
import {
  isFullyAnswered,
  isRevealed,
  nextRound,
  resolveRound,
  startGame,
  type GamePlay,
} from './gamePlay';

type GamePhase =
  | { name: 'loading' }
  | { name: 'failed'; message: string }
  /** None of the questions fits the game. */
  | { name: 'empty' }
  | { name: 'playing'; play: GamePlay; bestBefore: number };

const LOADING: GamePhase = { name: 'loading' };

const playOf = (phase: GamePhase) => (phase.name === 'playing' ? phase.play : null);

/** Plays a quick game: loads the questions, judges the rounds, saves the answers and the result. */
export function useGame(game: QuestionGame) {
  const user = useCurrentUser();
  const player = userId(user);
  const exam = user?.selectedExam?.name ?? '';
  const dispatch = useThunkDispatch();
  const { value: phase, ...live } = useLiveState(LOADING);
  const play = playOf(phase);
  const bestKey = localGameBestKey(game.id);

  const saving = usePlaySaving(() => {
    const unfinished = playOf(live.get());
    return unfinished && gameSessionPayload(unfinished.results, game, exam);
  });

  const lastLoad = useRef<object>(null);

  async function load() {
    const thisLoad = (lastLoad.current = {});
    const asked = { format: game.format, count: questionsToRequest(game) };
    const { data, error } = await dispatch(
      arenaApi.endpoints.getGameQuestions.initiate(asked, { track: false }),
    );
    if (lastLoad.current !== thisLoad) return;
    if (!data) {
      logger.error('arena: failed to load game questions', error);
      live.set({ name: 'failed', message: failureMessage(error) });
      return;
    }
    const rounds = buildRounds(game, playableQuestions(data.questions));
    if (!rounds.length) {
      live.set({ name: 'empty' });
      return;
    }
    saving.begin();
    live.set({ name: 'playing', play: startGame(rounds), bestBefore: readBest(bestKey) });
  }

  const open = useEffectEvent(() => void load());
  useEffect(() => {
    open();
    return () => void (lastLoad.current = null);
  }, []);

  const isInFront = useInFront();
  const { getElapsedMs } = useActiveStopwatch(play?.rounds[play.index], {
    paused: !play || isRevealed(play) || !isInFront,
    tick: false,
  });

  /** Saves the result as soon as the last round is over, before the player opens the results. */
  function end({ results }: GamePlay) {
    const { score } = summarizeSession(results);
    const best = raiseBest(bestKey, score) ? score : 0;
    const update = buildRunPayload({ gameId: game.id, best });
    saving.end(gameSessionPayload(results, game, exam), { update });
  }

  /** Applies a step to the current play, if there is one. */
  function apply(step: (play: GamePlay) => GamePlay) {
    const before = live.get();
    if (before.name !== 'playing') return;
    const next = step(before.play);
    if (next === before.play) return;
    live.set({ ...before, play: next });
    if (next.results === before.play.results) return;
    saving.addAnswers(toAttempts(next.results.slice(-1), player, game));
    if (isFullyAnswered(next)) end(next);
  }

  return {
    phase,
    /** Null when the time has run out. */
    resolve: (verdict: BoardVerdict | null) =>
      apply((before) => resolveRound(before, game, verdict, getElapsedMs())),
    goOn: () => apply(nextRound),
    /** Starts another play, with new questions. */
    start() {
      live.set(LOADING);
      void load();
    },
  };
}
