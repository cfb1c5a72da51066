import type { StudyHighlight } from '../../../../api/shapes/books';
import { recordsOf } from '../../../../core/fields';
import { nearestOccurrence, plainText } from '../../plainText';
import type { Span } from '../../searchMatches';

export interface LocatedHighlight extends Span {
  id: string;
  color: string;
}

/** A highlight as the service sends it: no field is certain. */
type Received = { [Name in keyof StudyHighlight]?: unknown } & { id?: unknown };

/** Finds each highlight in the text. Those that aren't in it are left out. */
export const locateHighlights = (text: string, highlights: StudyHighlight[]): LocatedHighlight[] =>
  recordsOf<Received>(highlights).flatMap((highlight) => {
    const span = spanOf(text, highlight);
    if (!span) return [];
    return {
      ...span,
      id: String(highlight._id ?? highlight.id ?? ''),
      color: String(highlight.color),
    };
  });

const withoutSpaces = (text: string) => text.replace(/\s+/g, '');

/** The saved text counts more than the saved positions, which may be those of an older version. */
function spanOf(text: string, highlight: Received): Span | null {
  const { startOffset: start, endOffset: end, source, text: saved } = highlight;
  if (typeof start !== 'number' || typeof end !== 'number') return null;
  // The positions of a highlight that was made on a card belong to another text.
  if (source && source !== 'notes') return null;
  const isInText = start >= 0 && end <= text.length && start < end;
  if (!saved || typeof saved !== 'string') return isInText ? { start, end } : null;
  if (isInText && withoutSpaces(text.slice(start, end)) === withoutSpaces(saved)) {
    return { start, end };
  }
  const part = plainText(saved);
  const found = nearestOccurrence(text, part, start);
  return found < 0 ? null : { start: found, end: found + part.length };
}
