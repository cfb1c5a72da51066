/*
 * Hands three kinds of results to `deliver`: whole plays, progress and challenge results. Each
 * write goes there in two forms, a plain record of owner, address and body, and a function that
 * sends it through the API at once. The two must describe the same request. Callers get nothing
 * back, so they can't wait for a write or learn that it failed.
 */
import { resultPath } from '../../../api/challengeResults';
import { deliver } from '../../../core/offline/unsentWrites';
import { arenaApi, SAVE_GAME, SAVE_GAME_PROGRESS } from '../../../api/arenaApi';
import type { ArenaProgressUpdate, ArenaResult, ArenaSession } from '../../../api/shapes/arena';
import { currentOwner, type WriteOwner } from '../../../core/offline/queueStore';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';

/** Sends the Arena's results in the background. The answers have a queue of their own. */
export function useArenaWrites() {
  const dispatch = useThunkDispatch();
  const { saveGameSession, saveGameProgress, submitChallengeResult } = arenaApi.endpoints;
  const untracked = { track: false };
  return {
    /** The record of a whole play. */
    saveSession(body: ArenaSession, owner: WriteOwner = currentOwner()) {
      void deliver({ ...owner, url: SAVE_GAME, body }, () =>
        dispatch(saveGameSession.initiate(body, untracked)),
      );
    },
    // The default owner is looked up when this is called; a caller that saves on behalf of an
    // earlier user has to pass that one.
    saveProgress(body: ArenaProgressUpdate, owner: WriteOwner = currentOwner()) {
      void deliver({ ...owner, url: SAVE_GAME_PROGRESS, body }, () =>
        dispatch(saveGameProgress.initiate(body, untracked)),
      );
    },
    submitResult(code: string, body: ArenaResult, owner: WriteOwner = currentOwner()) {
      // The record has the code in its address, while the endpoint takes it as an argument beside
      // the body.
      void deliver({ ...owner, url: resultPath(code), body }, () =>
        dispatch(submitChallengeResult.initiate({ code, ...body }, untracked)),
      );
    },
  };
}
