import type { StudyHighlight } from '../../api/shapes/books';
import type { Selection } from '../../components/study/reader/pageTypes';

type Color = StudyHighlight['color'];

/** In the order in which they are offered. */
export const HIGHLIGHT_COLOR_LABELS: Record<Color, string> = {
  yellow: 'Important',
  green: 'Key Point',
  blue: 'Definition',
  pink: 'Very Important',
  orange: 'Review',
  purple: 'Summary',
};

/** What the user decides about a highlight. */
export type NewMark = Pick<StudyHighlight, 'text' | 'startOffset' | 'endOffset' | 'color' | 'note'>;

/** Not stored yet. */
export type HighlightDraft = NewMark & { isDraft: true };

/** Null when nothing is selected that could be marked. */
export function draftOf({ text, start, end }: Selection): HighlightDraft | null {
  const passage = text.trim();
  if (!passage || end <= start) return null;
  const range = { startOffset: start, endOffset: end };
  return { isDraft: true, text: passage, ...range, color: 'yellow', note: '' };
}

/** Some records carry `id` in place of `_id`. */
export const highlightId = (highlight: { _id?: string; id?: string }): string =>
  String(highlight._id || highlight.id || '');
