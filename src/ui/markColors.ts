import type { StudyHighlight } from '../api/shapes/books';

/** The meanings of the colours of highlights and sticky notes, in the order in which they are offered. */
export const COLOR_NAMES = {
  yellow: 'Important',
  green: 'Key Point',
  blue: 'Definition',
  pink: 'Very Important',
  orange: 'Review',
  purple: 'Summary',
} satisfies Record<StudyHighlight['color'], string>;
export type MarkColor = keyof typeof COLOR_NAMES;
export const MARK_COLORS = Object.keys(COLOR_NAMES) as MarkColor[];
