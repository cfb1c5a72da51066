import { z } from 'zod';
import { studyBlock } from './blocks';
import {
  answered,
  count,
  counts,
  done,
  enveloped,
  flags,
  id,
  place,
  scope,
  text,
  texts,
  type Answers,
} from './common';
import { difficulty, pyqFilter, questionFormat } from './questions';

const reason = z.enum(['due', 'weak', 'fresh', 'discover']);

const card = <Type extends string, Payload extends z.ZodType>(type: Type, payload: Payload) =>
  z.strictObject({
    ...place,
    subTopicId: id,
    key: text,
    type: z.literal(type),
    reason,
    ...flags('recycled', 'bookmarked'),
    difficulty: z.union([difficulty, z.literal('')]),
    contentType: scope,
    context: z.strictObject({
      summary: z.array(text),
      excerpt: text,
      truncated: z.boolean(),
      readMinutes: count,
    }),
    payload,
  });

const feedAid = z.discriminatedUnion('kind', [
  z.strictObject({ kind: z.literal('mnemonic'), ...texts('title', 'device', 'explanation') }),
  z.strictObject({ kind: z.literal('trap'), ...texts('title', 'text') }),
  z.strictObject({
    kind: z.literal('comparison'),
    title: text,
    headers: z.array(text),
    rows: z.array(z.array(text)),
  }),
]);

const feedItem = z.discriminatedUnion('type', [
  card(
    'mcq',
    z.strictObject({
      questionId: id,
      question: text,
      options: z.array(text),
      answerIndex: count,
      explanation: text,
      format: questionFormat,
      pyq: z.strictObject({ exam: text, year: count }).optional(),
      exam: text,
    }),
  ),
  card('flashcard', z.strictObject({ cardId: id, ...texts('concept', 'detail', 'category') })),
  card(
    'topic',
    z.strictObject({
      ...texts('title', 'teaser'),
      truncated: z.boolean(),
      summary: z.array(text),
      ...counts('readMinutes', 'questionCount', 'flashCount'),
    }),
  ),
  card('block', z.strictObject({ block: studyBlock, index: count })),
  card('aid', feedAid),
]);
export type FeedItem = z.infer<typeof feedItem>;
export type FeedItemType = FeedItem['type'];

const feedSubject = z.strictObject({
  ...texts('collectionName', 'name'),
  type: scope,
  questionCount: count,
});
export type FeedSubject = z.infer<typeof feedSubject>;

export const feedAsked = z.object({
  limit: z.int().min(1).max(100).optional(),
  types: z.array(z.enum(['mcq', 'flashcard', 'topic', 'block', 'aid'])).optional(),
  /** Collection names. */
  subjects: z.array(text).optional(),
  /** Keys of cards already dealt. */
  exclude: z.array(text).optional(),
  pyq: pyqFilter.optional(),
});
export type FeedAsked = z.infer<typeof feedAsked>;

export const seenReport = z.object({
  key: text,
  type: text,
  reason: text,
  action: z.enum(['seen', 'answered', 'flipped', 'saved', 'opened', 'shared']),
  dwellMs: z.number(),
});
export type SeenReport = z.infer<typeof seenReport>;

export const feedAnswers = {
  getFeedPage: answered({ data: z.array(feedItem), meta: z.strictObject({}) }),
  getFeedSubjects: answered({ dataName: text, data: z.array(feedSubject) }),
  recordFeedSeen: done,
  getFeedStats: enveloped(z.strictObject({})),
};
export type FeedAnswers = Answers<typeof feedAnswers>;

const boxKind = z.enum(['block', 'topic', 'mnemonic', 'trap', 'comparison']);
export type BoxKind = z.infer<typeof boxKind>;

/** A saved block or study aid. To remove one, its kind, subtopic and index are enough. */
export const blockBookmark = z.object({
  subTopicId: id,
  blockIndex: count,
  kind: boxKind,
  mainTopic: text,
  collectionName: text.default(''),
  contentType: text.default(''),
  topic: text.default(''),
  subTopic: text.default(''),
  blockType: text.default(''),
  snapshot: z.record(text, z.unknown()).nullable().default(null),
});
export type BlockBookmarkToggle = z.input<typeof blockBookmark>;

const savedBox = z.strictObject({
  _id: id,
  ...place,
  subTopicId: id,
  blockIndex: count,
  kind: boxKind,
  ...texts('contentType', 'blockType', 'preview'),
  snapshot: z.record(text, z.unknown()).nullable(),
});
export type SavedBox = z.infer<typeof savedBox>;

export const blockBookmarkAnswers = {
  toggleBlockBookmark: done,
  getBlockBookmarks: answered({ data: z.array(savedBox), total: count, hasMore: z.boolean() }),
  /** Identifiers made of kind, subtopic and index, joined by ":". */
  getBlockBookmarkStatus: answered({ saved: z.array(text) }),
};
export type BlockBookmarkAnswers = Answers<typeof blockBookmarkAnswers>;
