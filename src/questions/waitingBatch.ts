import { SAVE_ATTEMPTS, unsavedBatches } from '../api/quizApi';
import { savedIds } from '../api/savedIds';
import type { AttemptsBatch, BookmarkOp } from '../api/shapes/quiz';
import { listOf, recordsOf } from '../core/fields';
import { isRetryableTransportError } from '../core/requests/describeRequest';
import type { ApiRequest, ApiResult } from '../core/requests/types';
import type { BookmarkMarks } from './bookmarkMarks';

const flipsIn = ({ bookmarkOps }: AttemptsBatch) => recordsOf(bookmarkOps);

/**
 * The flips that are still to be made: each is to leave its item as the user wants it, which is as the
 * mark says, less the flips that follow.
 */
export function flipsToMake(
  flips: BookmarkOp[],
  saved: ReadonlySet<string>,
  marks: BookmarkMarks,
  underWay: BookmarkOp[],
): BookmarkOp[] {
  const standings = new Set(saved);
  const following = underWay.map(({ questionId }) => questionId);
  return flips.filter(({ questionId: id }) => {
    following.splice(following.indexOf(id), 1);
    const mark = marks[id];
    if (!mark) return true;
    const isEven = following.filter((other) => other === id).length % 2 === 0;
    const isWanted = isEven === mark.isBookmarked;
    if (standings.has(id) === isWanted) return false;
    if (isWanted) standings.add(id);
    else standings.delete(id);
    return true;
  });
}

/**
 * Sends a batch that has waited. Maybe it has arrived before, and only its answer was lost: the service
 * would flip its bookmarks back.
 */
export async function sendWaitingBatch(
  batch: AttemptsBatch,
  marks: BookmarkMarks,
  ask: (request: ApiRequest) => PromiseLike<ApiResult>,
): Promise<ApiResult> {
  const send = (body: AttemptsBatch) => ask({ url: SAVE_ATTEMPTS, method: 'POST', body });
  const flips = flipsIn(batch);
  if (!flips.length) return send(batch);
  const saved = new Set<string>();
  for (const itemType of new Set(flips.map((flip) => flip.itemType))) {
    const found = await savedIds(ask, { userId: flips[0]!.userId, itemType });
    if (found.error) {
      const { error } = found;
      // Whatever else it is, it must not hold up the answers.
      return isRetryableTransportError(error) || error.status === 401 ? { error } : send(batch);
    }
    for (const id of found.data) saved.add(id);
  }
  const bookmarkOps = flipsToMake(flips, saved, marks, unsavedBatches().flatMap(flipsIn));
  const isDone = !bookmarkOps.length && !listOf(batch.attempts).length;
  return isDone ? { data: { success: true } } : send({ ...batch, bookmarkOps });
}
