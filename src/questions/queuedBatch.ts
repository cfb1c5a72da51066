import { SAVE_ATTEMPTS, unsavedBatches } from '../api/questionsApi';
import { savedIds } from '../api/savedIds';
import type { BookmarkItemType } from '../api/shapes/bookmarks';
import type { AttemptsBatch, BookmarkOp, WaitingFlip } from '../api/shapes/quiz';
import { listOf, recordsOf } from '../core/fields';
import { currentOwner } from '../core/offline/queueStore';
import { isRetryableTransportError } from '../core/requests/describeRequest';
import type { ApiResult, Ask } from '../core/requests/types';
import type { BookmarkMarks } from './bookmarkMarks';

const flipsIn = ({ bookmarkOps }: AttemptsBatch) => recordsOf(bookmarkOps);

/** Whether the flip was made without knowing the service's state. */
export const isUnsure = ({ isSaved }: WaitingFlip): boolean => isSaved !== undefined;

function flipIn(ids: Set<string>, id: string): void {
  if (!ids.delete(id)) ids.add(id);
}

/**
 * The flips of a batch in doubt that the service still lacks. An item's mark is the state that the user wants in
 * the end. Undoing the item's later flips gives the state that a flip should reach: if the service has that
 * state already (`saved`), the flip has arrived. `unsent` has all waiting flips, those of this batch too.
 * A flip that was made in an unknown state says itself what it should reach.
 */
export function flipsToMake(
  flips: WaitingFlip[],
  saved: ReadonlySet<string>,
  marks: BookmarkMarks = {},
  unsent: WaitingFlip[] = [],
): BookmarkOp[] {
  const savedNow = new Set(saved);

  function wantedState({ questionId: id, isSaved }: WaitingFlip, at: number) {
    const mark = marks[id];
    if (isSaved !== undefined || !mark) return isSaved;
    const flipsOfItem = (some: BookmarkOp[]) =>
      some.filter((flip) => flip.questionId === id).length;
    const later = Math.max(0, flipsOfItem(unsent) - flipsOfItem(flips.slice(0, at + 1)));
    return mark.isBookmarked === (later % 2 === 0);
  }

  return flips.flatMap((waiting, at) => {
    if (savedNow.has(waiting.questionId) === wantedState(waiting, at)) return [];
    flipIn(savedNow, waiting.questionId);
    const { isSaved, ...flip } = waiting;
    return [flip];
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
export async function sendQueuedBatch(
  batch: AttemptsBatch,
  readMarks: () => BookmarkMarks,
  ask: Ask,
): Promise<ApiResult> {
  const send = (body: AttemptsBatch) => ask({ url: SAVE_ATTEMPTS, method: 'POST', body });
  const flips = flipsIn(batch);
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
      return mustWait || flips.some(isUnsure) ? { error } : send(batch);
    }
    kinds.add(itemType);
    for (const id of data) ids.add(id);
  }

  // The user may have tapped while the lists were read.
  const bookmarkOps = flipsToMake(flips, ids, readMarks(), unsavedBatches().flatMap(flipsIn));
  if (!bookmarkOps.length && !listOf(batch.attempts).length) return NOTHING_LEFT;
  const result = await send({ ...batch, bookmarkOps });
  if (result.error) clearSavedCache();
  else for (const { questionId } of bookmarkOps) flipIn(ids, questionId);
  return result;
}
