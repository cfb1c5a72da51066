import { SAVE_GAME_PROGRESS } from '../../api/quizApi';
import type { ArenaProgress, ArenaProgressUpdate } from '../../api/shapes/arena';
import { unsentFor } from '../../core/offline/unsentWrites';
import { waitingFor } from '../../core/offline/writeQueue';
import type { ApiRequest, ApiResult } from '../../core/requests/types';
import { readWeekly } from './records';

/**
 * Sends an update that has waited. The service may have taken it although no answer came: once more,
 * its points would count twice. The phone's total, less what waits, is what the service had before.
 */
export async function sendWaitingProgress(
  update: ArenaProgressUpdate,
  ask: (request: ApiRequest) => PromiseLike<ApiResult>,
): Promise<ApiResult> {
  const points = update.weekly?.addPoints ?? 0;
  if (points && update.weekly?.key === readWeekly().week) {
    const answer = await ask(SAVE_GAME_PROGRESS);
    const { week, total } = readWeekly();
    const waiting = [
      ...waitingFor<ArenaProgressUpdate>(SAVE_GAME_PROGRESS),
      ...unsentFor<ArenaProgressUpdate>(SAVE_GAME_PROGRESS),
    ].reduce((sum, { weekly }) => sum + (weekly?.key === week ? weekly.addPoints : 0), 0);
    const { weekly } = (answer.data as { progress?: ArenaProgress } | undefined)?.progress ?? {};
    if (weekly?.key === week && weekly.total === total - waiting + points) return answer;
  }
  return ask({ url: SAVE_GAME_PROGRESS, method: 'POST', body: update });
}
