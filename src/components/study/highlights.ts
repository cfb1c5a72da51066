import type { StudyHighlight } from '../../api/shapes/books';
import type { Selection } from './reader/pageTypes';

/** The part of a highlight that the user decides. */
export type NewMark = Pick<StudyHighlight, 'text' | 'startOffset' | 'endOffset' | 'color' | 'note'>;

/** A highlight that isn't saved yet. */
export type HighlightDraft = NewMark & { isDraft: true };

/** Null if the selection contains nothing to highlight. */
export function draftOf({ text, start, end }: Selection): HighlightDraft | null {
  const passage = text.trim();
  if (!passage || end <= start) return null;
  const range = { startOffset: start, endOffset: end };
  return { isDraft: true, text: passage, ...range, color: 'yellow', note: '' };
}

/** Some records carry `id` in place of `_id`. */
export const highlightId = (highlight: { _id?: string; id?: string }): string =>
  String(highlight._id || highlight.id || '');
