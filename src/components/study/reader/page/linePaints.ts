import { searchMatches, type Span } from '../../searchMatches';
import type { LocatedHighlight } from './locateHighlights';

/** Everything that is marked in the text at the moment. */
export interface Marks {
  highlights: LocatedHighlight[];
  /** The passage being read aloud. */
  chunk: Span | null;
  query: string;
  /** Position of the current search match, or -1. */
  currentMatch: number;
}

/** A part of a line with the same look throughout. */
export interface Paint extends Span {
  /** Covers the mark of the passage being read aloud. */
  highlight?: LocatedHighlight;
  /** Several highlights overlap. */
  isShared: boolean;
  isSpoken: boolean;
  match?: 'match' | 'current';
}

export interface TextLine {
  /** Position of the line in the whole text. */
  start: number;
  /** Includes the line feed. */
  text: string;
}

/** Splits a text without losing a character: positions in the joined lines are those in the text. */
export function linesOf(text: string): TextLine[] {
  let start = 0;
  return (text.match(/[^\n]*\n|[^\n]+/g) ?? []).map((line) => {
    start += line.length;
    return { start: start - line.length, text: line };
  });
}

const isWithin = (one: Span, other: Span) =>
  one.start >= other.start && one.end <= other.end && one.end - one.start < other.end - other.start;

/** The first highlight, but a shorter one within it goes on top: it would never be visible below. */
const topmost = (highlights: LocatedHighlight[]) =>
  highlights.reduce<LocatedHighlight | undefined>(
    (top, next) => (top && !isWithin(next, top) ? top : next),
    undefined,
  );

/** The painted parts of a line, from left to right. */
export function paintsOf({ start, text }: TextLine, marks: Marks): Paint[] {
  const end = start + text.length;
  const reachesLine = (span: Span) => span.start < end && span.end > start;
  const highlights = marks.highlights.filter(reachesLine);
  const chunk = marks.chunk && reachesLine(marks.chunk) ? marks.chunk : null;
  // No match spans two lines, so each line can be searched by itself.
  const matches = searchMatches(text, marks.query).map((match) => ({
    start: start + match.start,
    end: start + match.end,
  }));

  const edges = new Set<number>();
  for (const span of [...highlights, ...matches, ...(chunk ? [chunk] : [])]) {
    edges.add(Math.max(span.start, start)).add(Math.min(span.end, end));
  }
  const sorted = [...edges].sort((one, other) => one - other);
  const matchEnds = new Map(matches.map((match) => [match.start, match.end]));

  const paints: Paint[] = [];
  sorted.slice(1).forEach((to, index) => {
    const from = sorted[index]!;
    const covers = (span: Span) => span.start <= from && span.end >= to;
    const covering = highlights.filter(covers);
    const highlight = topmost(covering);
    const isShared = covering.length > 1;
    const isSpoken = !highlight && chunk !== null && covers(chunk);
    // A match that is cut by the edge of a highlight or of the spoken chunk isn't marked.
    const isMatch = matchEnds.get(from) === to;
    const match = isMatch ? (from === marks.currentMatch ? 'current' : 'match') : undefined;
    const last = paints[paints.length - 1];
    if (!highlight && !isSpoken && !match) return;
    const continuesLast =
      last?.end === from &&
      last.highlight === highlight &&
      last.isShared === isShared &&
      !last.match &&
      !match;
    if (continuesLast) last.end = to;
    else paints.push({ start: from, end: to, highlight, isShared, isSpoken, match });
  });
  return paints;
}
