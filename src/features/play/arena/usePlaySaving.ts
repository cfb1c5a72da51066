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

/** What a play leaves behind beside its answers and its record. */
export interface Ending {
  update: ArenaProgressUpdate | null;
  /** Of a challenge. */
  result?: ArenaResult & { code: string };
}

const NOTHING: Ending = { update: null };

/**
 * Saves what is played: each answer as it is given, and one record a play, when it ends or the screen
 * closes. While the app is away, the phone holds what the play has come to: if the system ends the app
 * meanwhile, the next start sends it.
 */
export function usePlaySaving(sessionSoFar: () => ArenaSession | null) {
  const queue = useAttemptQueue();
  const { saveSession, saveProgress, submitResult } = useArenaWrites();
  /** Whose play is under way. */
  const player = useRef<WriteOwner>(null);
  const safe = useRef(NOTHING);
  const [copies] = useState(() => ({ session: {}, update: {}, result: {} }));

  function end(session: ArenaSession | null, { update, result }: Ending): void {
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
    // From here on, the requests have copies of their own.
    for (const copy of Object.values(copies)) keepUnsent(copy, null);
  }

  const follow = useEffectEvent((state: string) => {
    if (state === 'active') {
      keepUnsent(copies.session, null);
      return;
    }
    queue.drainQuietly();
    const owner = player.current;
    const body = owner && sessionSoFar();
    if (body) keepUnsent(copies.session, { ...owner, url: SAVE_GAME, body });
  });
  const leave = useEffectEvent(() => end(player.current && sessionSoFar(), safe.current));
  useEffect(() => {
    const appState = AppState.addEventListener('change', follow);
    return () => {
      appState.remove();
      leave();
    };
  }, []);

  return {
    begin(): void {
      player.current = currentOwner();
      safe.current = NOTHING;
    },
    addAnswers(attempts: Attempt[]): void {
      queue.addAttempt(...attempts);
    },
    /** From now on this holds, also if the play is left or the app ends. */
    secure(ending: Ending): void {
      const owner = player.current;
      if (!owner) return;
      safe.current = ending;
      const { update: body, result } = ending;
      // At once: until the service has these points, its total must not replace the phone's.
      if (body) keepUnsent(copies.update, { ...owner, url: SAVE_GAME_PROGRESS, body });
      // An app that ends in front tells nobody first, and the challenge could be begun anew.
      if (result) {
        const { code, ...own } = result;
        keepUnsent(copies.result, { ...owner, url: resultPath(code), body: own });
      }
    },
    /** The play is over; said twice, it counts once. */
    end,
  };
}
