import type { StudyHighlight } from '../../../../api/shapes/books';
import { recordsOf } from '../../../../core/fields';
import { nearestOccurrence } from '../../plainText';
import type { Span } from '../../searchMatches';

export interface PlacedHighlight extends Span {
  id: string;
  color: string;
}

/** As the service sends them, whatever that is. */
type Received = { [Name in keyof StudyHighlight]?: unknown } & { id?: unknown };

/** In their order. What has no place in this text is left out. */
export const placeHighlights = (text: string, highlights: StudyHighlight[]): PlacedHighlight[] =>
  recordsOf<Received>(highlights).flatMap((highlight) => {
    const place = placeOf(text, highlight);
    if (!place) return [];
    return {
      ...place,
      id: String(highlight._id ?? highlight.id ?? ''),
      color: String(highlight.color),
    };
  });

const withoutSpaces = (text: string) => text.replace(/\s+/g, '');

/** The saved text decides: positions can come from an older version of the material. */
function placeOf(text: string, highlight: Received): Span | null {
  const { startOffset: start, endOffset: end, source, text: saved } = highlight;
  if (typeof start !== 'number' || typeof end !== 'number') return null;
  // Made on a card, its positions don't count in this text.
  if (source && source !== 'notes') return null;
  const isInText = start >= 0 && end <= text.length && start < end;
  if (!saved || typeof saved !== 'string') return isInText ? { start, end } : null;
  if (isInText && withoutSpaces(text.slice(start, end)) === withoutSpaces(saved)) {
    return { start, end };
  }
  const found = nearestOccurrence(text, saved, start);
  return found < 0 ? null : { start: found, end: found + saved.length };
}
