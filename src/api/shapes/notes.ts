/*
 * Defines the zod schemas for study notes, search hits and sticky notes, and derives the
 * TypeScript types from them, so that editing a schema changes its type too. What the service
 * sends is described mostly by strict objects, which reject an unknown key. What the user enters
 * goes through plain objects, which drop unknown keys without an error. The answer maps tie each
 * endpoint name to the schema of its answer.
 */
import { z } from 'zod';
import {
  answered,
  count,
  counts,
  done,
  enveloped,
  flags,
  id,
  iso,
  scope,
  text,
  texts,
  type Answers,
} from './common';
import { highlightColor } from './books';

const noteType = z.enum(['folder', 'note']);

const noteNode = z.strictObject({
  _id: id,
  type: noteType,
  name: text,
  /** HTML. */
  body: text.optional(),
  // A getter delays the reference to noteNode until the schema is first used. As an ordinary
  // property it would be read while the constant is still being initialised, and loading the
  // module would throw.
  get children() {
    return z.array(noteNode).optional();
  },
  createdAt: iso,
  updatedAt: iso,
});
export type NoteNode = z.infer<typeof noteNode>;

/**
 * Trimming comes before the length check, so a name of three spaces becomes empty and fails with
 * this message.
 */
const noteName = text.trim().min(1, 'Please enter a name.');

export const newNote = z.object({
  type: noteType,
  name: noteName,
  body: text.optional(),
  /** The top level when absent. */
  parentId: text.nullish(),
  exam: text.optional(),
});
export type NewNote = z.infer<typeof newNote>;

/** The editor sends the title as it is being typed, so it may be blank. */
export const noteChange = z.object({ name: text.trim(), body: text.optional() });
export type NoteChange = z.infer<typeof noteChange>;

/**
 * The whole answer of getOtherNotes can be null, so test for that before reading its tree. Entries
 * of searchNotes are unknown and need narrowing before use.
 */
export const noteAnswers = {
  getNotesTree: answered({ tree: z.array(noteNode) }),
  getOtherNotes: answered({ tree: z.array(noteNode) }).nullable(),
  searchNotes: answered({ notes: z.array(z.unknown()) }),
  getNote: noteNode,
  createNote: noteNode,
  updateNote: done,
  deleteNote: done,
};
export type NoteAnswers = Answers<typeof noteAnswers>;

const topicHit = z.strictObject({
  type: z.enum(['mainTopic', 'topic', 'subtopic']),
  sectionType: scope,
  ...texts('label', 'breadcrumb', 'mainTopic'),
  topic: text.optional(),
  subTopic: text.optional(),
  questionCount: count,
});
const noteHit = z.strictObject({ _id: id, name: text, type: noteType, color: text.optional() });

export const searchAnswers = {
  globalSearch: enveloped(
    z.strictObject({
      topics: z.array(topicHit),
      notes: z.array(noteHit),
      totals: z.strictObject(counts('topics', 'notes')),
    }),
  ),
};
export type SearchAnswers = Answers<typeof searchAnswers>;
export type GlobalSearchResult = SearchAnswers['globalSearch'];

const checklistItem = z.object({ _id: text, text, done: z.boolean() });

const sticky = {
  title: text.max(120, 'Use at most 120 characters for the title.'),
  body: text.max(5000, 'Use at most 5000 characters.'),
  color: highlightColor,
  tags: z.array(text),
  checklist: z.array(checklistItem),
  reminderAt: iso.nullable(),
  ...flags('isPinned', 'isArchived', 'isCollapsed'),
  /** Its position on the board. */
  x: z.number().optional(),
  y: z.number().optional(),
  source: z
    .object(texts('subject', 'topic', 'subtopic'))
    .partial()
    .optional(),
  exam: text.optional(),
};

const stickyNote = z.strictObject({ _id: id, ...sticky });
export type StickyNote = z.infer<typeof stickyNote>;

/**
 * The later checklist key replaces the one spread from sticky. Since partial makes every field
 * optional, a change can carry one field alone, and a reminderAt of null stays distinct from one
 * that is left out.
 */
export const stickyNoteChange = z
  .object({
    ...sticky,
    /** A new item has no identifier yet. */
    checklist: z.array(checklistItem.partial({ _id: true })),
  })
  .partial();
export type StickyNoteChange = z.infer<typeof stickyNoteChange>;

export interface StickyNotesAsked {
  search?: string;
  color?: string;
  tag?: string;
  archived?: 'true';
  pinned?: 'true';
}

export const stickyNoteAnswers = {
  getStickyNotes: answered({
    notes: z.array(stickyNote),
    tags: z.array(text),
    ...counts('pinnedCount', 'maxPinned', 'total'),
  }),
  createStickyNote: done,
  updateStickyNote: done,
  deleteStickyNote: done,
};
export type StickyNoteAnswers = Answers<typeof stickyNoteAnswers>;
