import { SAVE_ATTEMPTS, unsavedBatches } from '../api/questionsApi';
import { savedIds } from '../api/savedIds';
import type { BookmarkItemType } from '../api/shapes/bookmarks';
import type { AttemptsBatch, BookmarkOp } from '../api/shapes/quiz';
import { listOf, recordsOf } from '../core/fields';
import { currentOwner } from '../core/offline/queueStore';
import { isRetryableTransportError } from '../core/requests/describeRequest';
import type { ApiResult, Ask } from '../core/requests/types';
import type { BookmarkMarks } from './bookmarkMarks';

const flipsIn = ({ bookmarkOps }: AttemptsBatch) => recordsOf(bookmarkOps);

function flipIn(ids: Set<string>, id: string): void {
  if (!ids.delete(id)) ids.add(id);
}

/**
 * The flips of a batch that the service still lacks: it may have made them, though its answer was lost. The
 * mark says how the user has left an item. If that is "saved", and one more flip of it waits behind this one,
 * this one was to leave it unsaved: where the service has it so (`saved`), the flip isn't sent again.
 */
export function flipsToMake(
  flips: BookmarkOp[],
  saved: ReadonlySet<string>,
  marks: BookmarkMarks,
  underWay: BookmarkOp[],
): BookmarkOp[] {
  const standings = new Set(saved);
  return flips.filter(({ questionId: id }, at) => {
    const mark = marks[id];
    if (!mark) return true;
    const countIn = (some: BookmarkOp[]) => some.filter((flip) => flip.questionId === id).length;
    const following = Math.max(0, countIn(underWay) - countIn(flips.slice(0, at + 1)));
    const isWanted = mark.isBookmarked === (following % 2 === 0);
    if (standings.has(id) === isWanted) return false;
    flipIn(standings, id);
    return true;
  });
}

interface Known {
  owner: string;
  kinds: Set<BookmarkItemType>;
  ids: Set<string>;
}

/** What the service has as saved. Asked for once a replay, in which many flips may have waited. */
let known: Known | undefined;

/** The replay is over. */
export const forgetSaved = (): void => {
  known = undefined;
};

const NOTHING_LEFT: ApiResult = { data: { success: true } };

/**
 * Sends a batch that has waited. Maybe it has arrived before, and only its answer was lost: the service
 * would flip its bookmarks back.
 */
export async function sendWaitingBatch(
  batch: AttemptsBatch,
  marks: BookmarkMarks,
  ask: Ask,
): Promise<ApiResult> {
  const send = (body: AttemptsBatch) => ask({ url: SAVE_ATTEMPTS, method: 'POST', body });
  const flips = flipsIn(batch);
  if (!flips.length) return listOf(batch.attempts).length ? send(batch) : NOTHING_LEFT;
  const owner = JSON.stringify(currentOwner());
  if (known?.owner !== owner) known = { owner, kinds: new Set(), ids: new Set() };
  const { kinds, ids } = known;
  for (const { itemType, userId } of flips) {
    if (kinds.has(itemType)) continue;
    const { data, error } = await savedIds(ask, { userId, itemType });
    if (error) {
      forgetSaved();
      // Whatever else it is, it must not hold up the answers.
      return isRetryableTransportError(error) || error.status === 401 ? { error } : send(batch);
    }
    kinds.add(itemType);
    for (const id of data) ids.add(id);
  }

  const bookmarkOps = flipsToMake(flips, ids, marks, unsavedBatches().flatMap(flipsIn));
  if (!bookmarkOps.length && !listOf(batch.attempts).length) return NOTHING_LEFT;
  const result = await send({ ...batch, bookmarkOps });
  if (result.error) forgetSaved();
  else for (const { questionId } of bookmarkOps) flipIn(ids, questionId);
  return result;
}
