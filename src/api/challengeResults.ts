import { readSessionDataName } from '../core/examScope';
import { recordsOf } from '../core/fields';
import { cacheKeyFor, readCache, writeCache } from '../core/offline/responseCache';
import { unsentFor } from '../core/offline/unsentWrites';
import { queuedFor } from '../core/offline/queueStore';
import { isRetryableTransportError } from '../core/requests/describeRequest';
import { path } from '../core/requests/path';
import type { ApiResult, Ask } from '../core/requests/types';
import { currentUser, currentUserId } from '../core/session/session';
import type { ArenaResult } from './shapes/arena';
import type { QuizAnswers } from './shapes/quiz';

// A challenge can be played only once. So the phone shows the user's result before the service has it.

type ChallengeAnswer = Pick<QuizAnswers['getChallenge'], 'challenge' | 'canPlay'>;

export const challengePath = (code: string) => path`/quiz/games/challenge/${code}`;
export const resultPath = (code: string) => `${challengePath(code)}/result`;

export function addOwnResult(answer: ChallengeAnswer, result: ArenaResult): void {
  const { challenge } = answer;
  if (!challenge) return;
  answer.canPlay = false;
  const userId = currentUserId();
  const results = recordsOf(challenge.results);
  if (results.length > 1 || results.some((one) => String(one.userId) === userId)) return;
  challenge.results = [...results, { ...result, userId, name: currentUser()?.name ?? 'You' }];
  if (results.length) challenge.status = 'complete';
}

/** Adds a result that is in flight or queued. */
export function addWaitingResult(answer: ChallengeAnswer): void {
  const sentTo = resultPath(String(answer.challenge?.code));
  const [result] = [...queuedFor<ArenaResult>(sentTo), ...unsentFor<ArenaResult>(sentTo)];
  if (result) addOwnResult(answer, result);
}

/**
 * Sends a queued result. If an earlier try has arrived without an answer, the service refuses this one, with any status.
 * It counts as saved all the same, since the challenge lists it.
 */
export async function sendWaitingResult(
  url: string,
  body: ArenaResult,
  ask: Ask,
): Promise<ApiResult> {
  const userId = currentUserId();
  const answer = await ask({ url, method: 'POST', body });
  if (!answer.error) return answer;
  const now = await ask(url.replace(/\/result$/, ''));
  const results = recordsOf((now.data as ChallengeAnswer | undefined)?.challenge?.results);
  const isSaved = results.some((one) => String(one.userId) === userId);
  return isSaved || isRetryableTransportError(now.error) ? now : answer;
}

/** Adds a result to the phone's copy of its challenge, which is shown without a connection. */
export function storeOwnResult(code: string, result: ArenaResult): void {
  const key = cacheKeyFor({ url: challengePath(code), method: 'GET' }, readSessionDataName());
  const stored = readCache<ChallengeAnswer>(key)?.data;
  if (!stored) return;
  addOwnResult(stored, result);
  writeCache(key, stored);
}
