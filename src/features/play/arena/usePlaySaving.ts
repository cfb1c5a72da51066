import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState } from 'react-native';
import { SAVE_GAME, SAVE_GAME_PROGRESS } from '../../../api/arenaApi';
import { resultPath } from '../../../api/challengeResults';
import type { ArenaProgressUpdate, ArenaResult, ArenaSession } from '../../../api/shapes/arena';
import type { Attempt } from '../../../api/shapes/quiz';
import { keepUnsent } from '../../../core/offline/unsentWrites';
import { currentOwner, type WriteOwner } from '../../../core/offline/queueStore';
import { useAttemptQueue } from '../../../questions/useAttemptQueue';
import { useArenaWrites } from './useArenaWrites';

/** What is sent at the end of a play, beside its answers and its session record. */
export interface Ending {
  update: ArenaProgressUpdate | null;
  /** The player's result in a challenge. */
  result?: ArenaResult & { code: string };
}

const EMPTY_ENDING: Ending = { update: null };

/**
 * Saves a play, be it a run or a quick game: each answer as it is given, and one session record when the play
 * ends or the screen closes. While the app is in the background, the phone stores that record: if the system
 * ends the app, the next start sends it.
 */
export function usePlaySaving(sessionSoFar: () => ArenaSession | null) {
  const queue = useAttemptQueue();
  const { saveSession, saveProgress, submitResult } = useArenaWrites();
  /** The owner of the current play; null without one. */
  const playOwner = useRef<WriteOwner>(null);
  const secured = useRef(EMPTY_ENDING);
  const [copies] = useState(() => ({ session: {}, update: {}, result: {} }));

  function end(session: ArenaSession | null, { update, result }: Ending): void {
    const owner = playOwner.current;
    if (!owner) return;
    playOwner.current = null;
    queue.drainQuietly();
    if (session) saveSession(session, owner);
    if (update) saveProgress(update, owner);
    if (result) {
      const { code, ...body } = result;
      submitResult(code, body, owner);
    }
    // From here on, the requests store copies of their own.
    for (const copy of Object.values(copies)) keepUnsent(copy, null);
  }

  const onAppState = useEffectEvent((state: string) => {
    if (state === 'active') {
      keepUnsent(copies.session, null);
      return;
    }
    queue.drainQuietly();
    const owner = playOwner.current;
    const body = owner && sessionSoFar();
    if (body) keepUnsent(copies.session, { ...owner, url: SAVE_GAME, body });
  });
  const onUnmount = useEffectEvent(() => end(playOwner.current && sessionSoFar(), secured.current));
  useEffect(() => {
    const appState = AppState.addEventListener('change', onAppState);
    return () => {
      appState.remove();
      onUnmount();
    };
  }, []);

  return {
    begin(): void {
      playOwner.current = currentOwner();
      secured.current = EMPTY_ENDING;
    },
    addAnswers(attempts: Attempt[]): void {
      queue.addAttempt(...attempts);
    },
    /** Stores what counts from now on, even if the player leaves or the app ends. */
    secure(ending: Ending): void {
      const owner = playOwner.current;
      if (!owner) return;
      secured.current = ending;
      const { update: body, result } = ending;
      // Stored at once: until the service has these points, its total must not replace the phone's.
      if (body) keepUnsent(copies.update, { ...owner, url: SAVE_GAME_PROGRESS, body });
      // Stored at once, too: a crash would leave no time for it, and the challenge could be played again.
      if (result) {
        const { code, ...own } = result;
        keepUnsent(copies.result, { ...owner, url: resultPath(code), body: own });
      }
    },
    /** Ends the play; a second call does nothing. */
    end,
  };
}
