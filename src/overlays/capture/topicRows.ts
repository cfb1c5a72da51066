/*
 * Turns the answer of a global search into one short list of rows, and a chosen topic row into the
 * sheet's subject, topic and subtopic. Notes are given a `type` and `label`, so that both kinds of
 * row can be told apart and shown alike.
 */
import type { GlobalSearchResult } from '../../api/shapes/notes';
import { displayText } from '../../core/displayText';
import { listOf } from '../../core/fields';
import type { CaptureFields } from './captureFields';

type Found = NonNullable<GlobalSearchResult['data']>;
export type TopicHit = NonNullable<Found['topics']>[number];

interface NoteRow {
  type: 'note';
  label: string;
  breadcrumb?: string;
}
export type SearchRow = TopicHit | NoteRow;

const MAX_ROWS = 8;

/** Topics first, then the user's own notes. */
export function topicRows(found: GlobalSearchResult | undefined): SearchRow[] {
  // `type` and `label` come after the spread, so they win over fields of the same name in the
  // note.
  const notes = listOf(found?.data?.notes).map((note) => ({
    ...note,
    type: 'note' as const,
    label: note.name,
  }));
  // The cut comes after joining: 5 topics leave room for 3 notes, and 8 topics for none.
  return [...listOf(found?.data?.topics), ...notes].slice(0, MAX_ROWS);
}

/** A result's place in the syllabus. The levels below the result stay empty. */
export function contextOf(hit: TopicHit): Pick<CaptureFields, 'subject' | 'topic' | 'subtopic'> {
  const isSubtopic = hit.type === 'subtopic';
  return {
    subject: displayText(hit.mainTopic),
    topic: isSubtopic || hit.type === 'topic' ? displayText(hit.topic) : '',
    subtopic: isSubtopic ? displayText(hit.subTopic) : '',
  };
}
