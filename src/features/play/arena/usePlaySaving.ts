import { useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';
import { SAVE_GAME } from '../../../api/arenaApi';
import type { ArenaProgressUpdate, ArenaResult, ArenaSession } from '../../../api/shapes/arena';
import type { Attempt } from '../../../api/shapes/quiz';
import { keepUnsent } from '../../../core/offline/unsentWrites';
import { currentOwner, type WriteOwner } from '../../../core/offline/queueStore';
import { useAttemptQueue } from '../../../questions/useAttemptQueue';
import { useArenaWrites } from './useArenaWrites';

interface Ending {
  update: ArenaProgressUpdate | null;
  /** Of a challenge. */
  result?: ArenaResult & { code: string };
}

/**
 * Saves what is played: each answer as it is given, and one record a play, when it ends or the screen
 * closes. While the app is away, the phone holds the record of the play so far: if the system ends the
 * app meanwhile, the next start sends it.
 */
export function usePlaySaving(sessionSoFar: () => ArenaSession | null) {
  const queue = useAttemptQueue();
  const { saveSession, saveProgress, submitResult } = useArenaWrites();
  /** Whose play is under way. */
  const player = useRef<WriteOwner>(null);

  const follow = useEffectEvent((state: string, copy: object) => {
    if (state === 'active') return void keepUnsent(copy, null);
    queue.drainQuietly();
    const body = player.current && sessionSoFar();
    if (body) keepUnsent(copy, { ...player.current!, url: SAVE_GAME, body });
  });
  const leave = useEffectEvent(() => {
    const body = player.current && sessionSoFar();
    if (body) saveSession(body, player.current!);
    player.current = null;
  });
  useEffect(() => {
    const copy = {};
    const appState = AppState.addEventListener('change', (state) => follow(state, copy));
    return () => {
      appState.remove();
      leave();
      keepUnsent(copy, null);
    };
  }, []);

  return {
    begin(): void {
      player.current = currentOwner();
    },
    addAnswers(attempts: Attempt[]): void {
      queue.addAttempt(...attempts);
    },
    /** The play is over; said twice, it counts once. */
    end(session: ArenaSession | null, { update, result }: Ending): void {
      const owner = player.current;
      if (!owner) return;
      player.current = null;
      queue.drainQuietly();
      if (session) saveSession(session, owner);
      if (update) saveProgress(update, owner);
      if (result) {
        const { code, ...body } = result;
        submitResult(code, body, owner);
      }
    },
  };
}
