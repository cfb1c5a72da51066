/*
 * Works out what is saved when a reader bookmarks a card that isn't a question.
 * `blockBookmarkTarget` reduces the card to a box, and both exported functions build on it, so the
 * identifier and the body agree on kind and position. For cards that have no box, both return
 * null.
 */
import { blockBookmarkKey } from '../../api/blockBookmarkApi';
import type { BlockBookmarkToggle, FeedItem } from '../../api/shapes/feed';

type Box = Pick<BlockBookmarkToggle, 'kind' | 'blockIndex' | 'snapshot' | 'blockType'>;

/** Questions and flash cards have bookmarks of their own: they are never saved as boxes. */
export const isQuestionBookmark = <Item extends FeedItem>(
  item: Item,
): item is Extract<Item, { type: 'mcq' | 'flashcard' }> =>
  item.type === 'mcq' || item.type === 'flashcard';

/** The box that a card of the feed shows, if any. */
function blockBookmarkTarget(item: FeedItem | null | undefined): Box | null {
  switch (item?.type) {
    case 'block': {
      // Spreading a missing payload gives an empty object, so the reads below can't throw.
      const payload: Partial<typeof item.payload> = { ...item.payload };
      return {
        kind: 'block',
        blockIndex: Number(payload.index) || 0,
        snapshot: payload.block,
        blockType: payload.block?.type ?? '',
      };
    }
    case 'aid': {
      const snapshot: Partial<typeof item.payload> = { ...item.payload };
      const kind = snapshot.kind ?? '';
      // Takes the digits after the last colon: "aid:s1:trap:2" gives 2. A key without such an
      // ending gives 0.
      const blockIndex = Number(/:(\d+)$/.exec(item.key)?.[1] ?? 0);
      // Only `kind` falls back to "mnemonic". `blockType` is made from the kind as it was sent, so
      // it stays empty if that was missing.
      return { kind: kind || 'mnemonic', blockIndex, snapshot, blockType: kind.toUpperCase() };
    }
    case 'topic':
      return { kind: 'topic', blockIndex: 0, snapshot: item.payload, blockType: 'CHAPTER' };
    default:
      return null;
  }
}

export function blockBookmarkBody(item: FeedItem): BlockBookmarkToggle | null {
  const box = blockBookmarkTarget(item);
  if (!box) return null;
  const { subTopicId, collectionName, contentType, mainTopic, topic, subTopic } = item;
  return { subTopicId, collectionName, contentType, mainTopic, topic, subTopic, ...box };
}

export function blockBookmarkIdFor(item: FeedItem): string | null {
  const box = blockBookmarkTarget(item);
  return box && blockBookmarkKey(box.kind, item.subTopicId, box.blockIndex);
}
