import { isInDoubt } from '../core/requests/failureMessage';
import type { StickyNoteChange } from './shapes/notes';

type Checklist = NonNullable<StickyNoteChange['checklist']>;

/** A tap on an item, and the list in which it was shown. */
export interface StickyTick {
  checklist: Checklist;
  at: number;
}

/** The list with the tapped item as the tap leaves it, or as it was before. */
export function withTick(list: Checklist, { checklist, at }: StickyTick, isTaken = true) {
  const item = checklist[at];
  return list.map((other, index) =>
    item && (item._id ? other._id === item._id : index === at)
      ? { ...other, done: item.done !== isTaken }
      : other,
  );
}

/** Ticks that go with one request. */
interface Batch<Answer> {
  /** As it was shown before the first of them. */
  list: Checklist;
  ticks: StickyTick[];
  answer?: Promise<Answer>;
}

/** By note, those that wait for their turn. */
const waiting = new Map<string, Batch<any>>();

/**
 * The service takes whole lists, in which the ticks before count as done. So one request brings all that wait.
 * A tick that is refused is taken out of the next list, or it would arrive after all. One of which nobody knows
 * stays: it may have arrived.
 */
export function sendTick<Answer extends { error?: Parameters<typeof isInDoubt>[0] }>(
  id: string,
  tick: StickyTick,
  send: (makeBody: () => StickyNoteChange) => PromiseLike<Answer>,
): Promise<Answer> {
  const next = waiting.get(id) as Batch<Answer> | undefined;
  if (next) {
    next.ticks.push(tick);
    return next.answer!;
  }
  const own: Batch<Answer> = { list: tick.checklist, ticks: [tick] };
  waiting.set(id, own);
  function makeBody() {
    waiting.delete(id);
    return { checklist: own.ticks.reduce((list, one) => withTick(list, one), own.list) };
  }
  async function follow() {
    const answer = await send(makeBody);
    const later = waiting.get(id);
    if (later && answer.error && !isInDoubt(answer.error)) {
      later.list = own.ticks.reduceRight((list, one) => withTick(list, one, false), later.list);
    }
    return answer;
  }
  own.answer = follow();
  return own.answer;
}
