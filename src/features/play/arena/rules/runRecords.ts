import type { ArenaSession } from '../../../../api/shapes/arena';
import type { Attempt } from '../../../../api/shapes/quiz';
import { questionAttempt, questionResult, type PlayAnswer } from './answerRecords';
import { modeOf, type RunState } from './runEngine';

// The records of a run that are sent to the service.

/** The answers as attempts, for the revision schedule. */
export const runAttempts = (
  { modeId, results }: RunState,
  userId: string,
  answers: PlayAnswer[] = results,
): Attempt[] =>
  answers.flatMap(
    (answer) => questionAttempt(answer, userId, { source: 'arena-run', sourceId: modeId }) ?? [],
  );

const OUTCOMES = {
  running: 'quit',
  won: 'won',
  lost: 'lost',
  timeup: 'timeup',
  banked: 'walked',
} as const satisfies Record<RunState['status'], ArenaSession['outcome']>;

export const sessionOutcome = ({ status }: RunState) => OUTCOMES[status];

/** The record of a finished or abandoned run; null if nothing was answered. */
export function runSessionPayload(
  run: RunState,
  exam: string,
  now = new Date(),
): ArenaSession | null {
  if (!run.results.length) return null;
  return {
    kind: 'run',
    gameId: run.modeId,
    label: modeOf(run).label,
    exam,
    score: run.score,
    bestStreak: run.bestStreak,
    outcome: sessionOutcome(run),
    skippedCount: run.skipped,
    endedAt: now.toISOString(),
    questionResults: run.results.map(questionResult),
  };
}
