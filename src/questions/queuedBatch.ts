import { requestSave } from '../api/questionsApi';
import { savedIds } from '../api/savedIds';
import type { BookmarkItemType } from '../api/shapes/bookmarks';
import type { AttemptsBatch, WaitingFlip } from '../api/shapes/quiz';
import { listOf, recordsOf } from '../core/fields';
import { currentOwner } from '../core/offline/queueStore';
import { isRetryableTransportError } from '../core/requests/describeRequest';
import type { ApiResult, Ask } from '../core/requests/types';

function flipIn(ids: Set<string>, id: string): void {
  if (!ids.delete(id)) ids.add(id);
}

/** The flips that the service still lacks: an item that is as wanted already has got its flip. */
export function flipsToMake(flips: WaitingFlip[], saved: ReadonlySet<string>): WaitingFlip[] {
  const savedNow = new Set(saved);
  return flips.filter(({ questionId, isSaved }) => {
    if (savedNow.has(questionId) === isSaved) return false;
    flipIn(savedNow, questionId);
    return true;
  });
}

interface SavedCache {
  owner: string;
  kinds: Set<BookmarkItemType>;
  ids: Set<string>;
}

/** The items saved on the service. Fetched once per replay, which may send many flips. */
let savedCache: SavedCache | undefined;

/** To be called when a replay has ended. */
export const clearSavedCache = (): void => {
  savedCache = undefined;
};

const NOTHING_LEFT: ApiResult = { data: { success: true } };

/**
 * Sends a queued batch. If it is in doubt, flips that have arrived are left out: sent again, they would be
 * undone.
 */
export async function sendQueuedBatch(batch: AttemptsBatch, ask: Ask): Promise<ApiResult> {
  const send = (left: AttemptsBatch) => ask(requestSave(left));
  const flips = recordsOf(batch.bookmarkOps);
  if (!flips.length) return listOf(batch.attempts).length ? send(batch) : NOTHING_LEFT;
  const owner = JSON.stringify(currentOwner());
  if (savedCache?.owner !== owner) savedCache = { owner, kinds: new Set(), ids: new Set() };
  const { kinds, ids } = savedCache;
  for (const { itemType, userId } of flips) {
    if (kinds.has(itemType)) continue;
    const { data, error } = await savedIds(ask, { userId, itemType });
    if (error) {
      clearSavedCache();
      // A refused look-up doesn't stop the batch: the answers must not wait for the bookmarks.
      const mustWait = isRetryableTransportError(error) || error.status === 401;
      return mustWait || flips.some(({ isUnsure }) => isUnsure) ? { error } : send(batch);
    }
    kinds.add(itemType);
    for (const id of data.keys()) ids.add(id);
  }

  const bookmarkOps = flipsToMake(flips, ids);
  if (!bookmarkOps.length && !listOf(batch.attempts).length) return NOTHING_LEFT;
  const result = await send({ ...batch, bookmarkOps });
  if (result.error) clearSavedCache();
  else for (const { questionId } of bookmarkOps) flipIn(ids, questionId);
  return result;
}
