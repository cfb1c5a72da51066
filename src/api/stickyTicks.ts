import { isInDoubt } from '../core/requests/failureMessage';
import { inTurn } from './inTurn';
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

/** By note, the ticks that are on their way, and the lists that they send. */
const waiting = new Map<string, { list: Checklist }[]>();

/**
 * Each tick sends the whole list, in which those before it count as done. One that is refused is taken
 * out of the lists behind it, or the next tick would bring it to the service after all. One of which
 * nobody knows stays: it may have arrived.
 */
export function sendTick<Answer extends { error?: unknown }>(
  id: string,
  tick: StickyTick,
  send: (checklist: Checklist) => PromiseLike<Answer> | Answer,
): Promise<Answer> {
  const own = { list: tick.checklist };
  const ticks = waiting.get(id) ?? [];
  waiting.set(id, ticks);
  ticks.push(own);
  return inTurn(id, async () => {
    const answer = await send(withTick(own.list, tick));
    ticks.shift();
    if (answer.error && !isInDoubt(answer.error))
      for (const later of ticks) later.list = withTick(later.list, tick, false);
    if (!ticks.length) waiting.delete(id);
    return answer;
  });
}
