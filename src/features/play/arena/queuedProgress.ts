import { SAVE_GAME_PROGRESS } from '../../../api/arenaApi';
import type { ArenaProgress, ArenaProgressUpdate } from '../../../api/shapes/arena';
import { unsentFor } from '../../../core/offline/unsentWrites';
import { queuedFor } from '../../../core/offline/queueStore';
import type { ApiResult, Ask } from '../../../core/requests/types';
import { readWeekly } from './records';

/**
 * Sends a queued update that is in doubt: sent twice, its run would count twice. It has arrived if the
 * service's total equals the phone's, less what else is unsent.
 */
export async function sendQueuedProgress(
  update: ArenaProgressUpdate,
  ask: Ask,
): Promise<ApiResult> {
  const own = update.weekly;
  if (own?.key === readWeekly().week) {
    const answer = await ask(SAVE_GAME_PROGRESS);
    const { week, total, runs } = readWeekly();
    const unsent = [
      ...queuedFor<ArenaProgressUpdate>(SAVE_GAME_PROGRESS),
      ...unsentFor<ArenaProgressUpdate>(SAVE_GAME_PROGRESS),
    ].flatMap(({ weekly }) => (weekly?.key === week ? [weekly] : []));
    const expected = {
      total: unsent.reduce((sum, { addPoints }) => sum - addPoints, total + own.addPoints),
      runs: unsent.reduce((sum, { addRuns }) => sum - addRuns, runs + own.addRuns),
    };
    const { weekly } = (answer.data as { progress?: ArenaProgress } | undefined)?.progress ?? {};
    const hasArrived = weekly?.total === expected.total && weekly.runs === expected.runs;
    if (weekly?.key === week && hasArrived) return answer;
  }
  return ask({ url: SAVE_GAME_PROGRESS, method: 'POST', body: update });
}
