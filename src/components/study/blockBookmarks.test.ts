/*
 * Checks how cards of the feed become bookmarks. For each card the identifier, the body to be sent
 * and the question test are compared together, since a card is either a box with both values or a
 * question with neither.
 */
import type { FeedItem } from '../../api/shapes/feed';
import { blockBookmarkBody, blockBookmarkIdFor, isQuestionBookmark } from './blockBookmarks';

/**
 * The fields that say where a card belongs. They must turn up unchanged in the body of each box.
 */
const place = {
  subTopicId: 's1',
  collectionName: 'polity',
  contentType: 'subject',
  mainTopic: 'Polity',
  topic: 'Parliament',
  subTopic: 'Sessions',
};
const item = (fields: object) => ({ ...place, ...fields }) as FeedItem;
const table = { type: 'TABLE', headers: ['Session'] };
const trap = { kind: 'trap', title: 'Trap', text: 'Not the President' };

// The position of an aid is read from the end of its key. "aid:s1:x2" doesn't end in a colon and
// digits, so its position is 0.
test.each([
  [
    'a block',
    { type: 'block', key: 'b:9', payload: { block: table, index: 7 } },
    'block:s1:7',
    { kind: 'block', blockIndex: 7, snapshot: table, blockType: 'TABLE' },
  ],
  [
    'an aid',
    { type: 'aid', key: 'aid:s1:trap:2', payload: trap },
    'trap:s1:2',
    { kind: 'trap', blockIndex: 2, snapshot: trap, blockType: 'TRAP' },
  ],
  [
    'an aid without a kind or a position',
    { type: 'aid', key: 'aid:s1:x2', payload: {} },
    'mnemonic:s1:0',
    { kind: 'mnemonic', blockIndex: 0, snapshot: {}, blockType: '' },
  ],
  [
    'a chapter',
    { type: 'topic', key: 't:3', payload: { title: 'Sessions' } },
    'topic:s1:0',
    { kind: 'topic', blockIndex: 0, snapshot: { title: 'Sessions' }, blockType: 'CHAPTER' },
  ],
])('%s is saved as a box', (_, fields, id, box) => {
  expect(blockBookmarkIdFor(item(fields))).toBe(id);
  expect(blockBookmarkBody(item(fields))).toEqual({ ...place, ...box });
  expect(isQuestionBookmark(item(fields))).toBe(false);
});

test.each(['mcq', 'flashcard'])('a card of type %s is no box', (type) => {
  expect(isQuestionBookmark(item({ type }))).toBe(true);
  expect(blockBookmarkBody(item({ type }))).toBeNull();
  expect(blockBookmarkIdFor(item({ type }))).toBeNull();
});
