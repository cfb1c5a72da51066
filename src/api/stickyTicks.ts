import { isInDoubt, wasAborted } from '../core/requests/failureMessage';
import type { StickyNoteChange } from './shapes/notes';

type Checklist = NonNullable<StickyNoteChange['checklist']>;

/** A tap on the item at `at` of a checklist, as the list was shown then. */
export interface StickyTick {
  checklist: Checklist;
  at: number;
}

/** The list with the tapped item flipped, or as it was before the tap. */
export function withTick(list: Checklist, { checklist, at }: StickyTick, isFlipped = true) {
  const item = checklist[at];
  return list.map((other, index) =>
    item && (item._id ? other._id === item._id : index === at)
      ? { ...other, done: item.done !== isFlipped }
      : other,
  );
}

/** Ticks that are sent with one request. */
interface Batch<Answer> {
  /** The checklist before the first of these ticks. */
  list: Checklist;
  ticks: StickyTick[];
  answer?: Promise<Answer>;
}

/** By note, the batch that waits until the change before it is answered. */
const waiting = new Map<string, Batch<any>>();

/**
 * Sends a tick, together with all others that wait. The service takes whole checklists only, so a refused tick
 * is taken out of the next list: otherwise it would be saved after all. A tick in doubt stays, as it may have
 * arrived.
 */
export function sendTick<Answer extends { error?: Parameters<typeof isInDoubt>[0] }>(
  id: string,
  tick: StickyTick,
  send: (makeBody: (isCopy?: boolean) => StickyNoteChange) => PromiseLike<Answer>,
): Promise<Answer> {
  const waitingBatch = waiting.get(id) as Batch<Answer> | undefined;
  if (waitingBatch) {
    waitingBatch.ticks.push(tick);
    return waitingBatch.answer!;
  }
  const batch: Batch<Answer> = { list: tick.checklist, ticks: [tick] };
  waiting.set(id, batch);
  function makeBody(isCopy?: boolean) {
    // After a copy, the batch still waits: more ticks may join it, and refused ones are taken out.
    if (!isCopy) waiting.delete(id);
    return { checklist: batch.ticks.reduce((list, one) => withTick(list, one), batch.list) };
  }
  async function sendBatch() {
    const answer = await send(makeBody);
    // The copy's answer may have been the last one: later ticks need a batch of their own.
    if (waiting.get(id) === batch) waiting.delete(id);
    const next = waiting.get(id);
    const isRefused = answer.error && !isInDoubt(answer.error) && !wasAborted(answer.error);
    if (next && isRefused) {
      next.list = batch.ticks.reduceRight((list, one) => withTick(list, one, false), next.list);
    }
    return answer;
  }
  batch.answer = sendBatch();
  return batch.answer;
}
