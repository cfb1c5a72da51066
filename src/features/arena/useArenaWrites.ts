import { resultPath } from '../../api/challengeResults';
import { quizApi, SAVE_GAME, SAVE_GAME_PROGRESS } from '../../api/quizApi';
import type { ArenaProgressUpdate, ArenaResult, ArenaSession } from '../../api/shapes/arena';
import {
  keepUnsent,
  queueOnReturn,
  sendUnsent,
  type UnsentWrite,
} from '../../core/offline/unsentWrites';
import { currentOwner, type WriteOwner } from '../../core/offline/writeQueue';
import type { ApiError } from '../../core/requests/types';
import { useThunkDispatch } from '../../core/requests/useThunkDispatch';
import { logger } from '../../core/telemetry/logger';

/** For good: a missing sign-in or a busy service passes. */
const isRefusal = ({ status }: ApiError) =>
  typeof status === 'number' && status >= 400 && status < 500 && ![401, 429].includes(status);

/** Each write has a copy on the phone until the service has it, under its own user and exam. */
async function deliver(
  write: UnsentWrite,
  post: () => PromiseLike<{ error?: unknown }>,
): Promise<void> {
  keepUnsent(write, write);
  const error = await sendUnsent(write, async () => (await post()).error);
  if (!error) return;
  logger.error(`Arena: ${write.url} was not taken`, error);
  if (isRefusal(error as ApiError)) keepUnsent(write, null);
  else queueOnReturn(write);
}

/** What the Arena tells the service beside the answers. Nobody waits for it. */
export function useArenaWrites() {
  const dispatch = useThunkDispatch();
  const { saveGameSession, saveGameProgress, submitChallengeResult } = quizApi.endpoints;
  const untracked = { track: false };
  return {
    /** A whole play. */
    saveSession(body: ArenaSession, owner: WriteOwner = currentOwner()) {
      void deliver({ ...owner, url: SAVE_GAME, body }, () =>
        dispatch(saveGameSession.initiate(body, untracked)),
      );
    },
    saveProgress(body: ArenaProgressUpdate, owner: WriteOwner = currentOwner()) {
      void deliver({ ...owner, url: SAVE_GAME_PROGRESS, body }, () =>
        dispatch(saveGameProgress.initiate(body, untracked)),
      );
    },
    submitResult(code: string, body: ArenaResult, owner: WriteOwner = currentOwner()) {
      void deliver({ ...owner, url: resultPath(code), body }, () =>
        dispatch(submitChallengeResult.initiate({ code, ...body }, untracked)),
      );
    },
  };
}
