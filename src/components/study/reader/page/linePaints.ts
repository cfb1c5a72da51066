import { searchMatches, type Span } from '../../searchMatches';
import type { PlacedHighlight } from './placeHighlights';

/** What is marked in the text at the moment. */
export interface Marks {
  highlights: PlacedHighlight[];
  /** Being read aloud. */
  chunk: Span | null;
  query: string;
  /** Where the current match begins. */
  currentMatch: number;
}

/** One stretch of a line that looks the same throughout. */
export interface Paint extends Span {
  /** Stands above the voice. */
  highlight?: PlacedHighlight;
  /** More than one highlight covers it. */
  isShared: boolean;
  isSpoken: boolean;
  match?: 'match' | 'current';
}

export interface TextLine {
  /** Where it begins in the whole text. */
  start: number;
  /** With its line feed. */
  text: string;
}

/** The lines joined are the text again: not a character is lost. */
export function linesOf(text: string): TextLine[] {
  let start = 0;
  return (text.match(/[^\n]*\n|[^\n]+/g) ?? []).map((line) => {
    start += line.length;
    return { start: start - line.length, text: line };
  });
}

/** A line of signs alone stands between two sections. */
export const isRuleLine = (line: string): boolean => /^[ \t]*[-–—_*=#]{3,}[ \t]*\n?$/.test(line);

/** One that lies within another would never be seen below it. */
const isWithin = (one: Span, other: Span) =>
  one.start >= other.start && one.end <= other.end && one.end - one.start < other.end - other.start;

/** The first of them, but one within it stands above it. */
const topmost = (highlights: PlacedHighlight[]) =>
  highlights.reduce<PlacedHighlight | undefined>(
    (top, next) => (top && !isWithin(next, top) ? top : next),
    undefined,
  );

/** What of a line is painted, from left to right. */
export function paintsOf({ start, text }: TextLine, marks: Marks): Paint[] {
  const end = start + text.length;
  const reachesLine = (span: Span) => span.start < end && span.end > start;
  const highlights = marks.highlights.filter(reachesLine);
  const chunk = marks.chunk && reachesLine(marks.chunk) ? marks.chunk : null;
  // A match never goes on in the next line, so each line is searched by itself.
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
    // One that the edge of a highlight or of the spoken chunk cuts in two isn't marked.
    const isMatch = matchEnds.get(from) === to;
    const match = isMatch ? (from === marks.currentMatch ? 'current' : 'match') : undefined;
    const last = paints[paints.length - 1];
    if (!highlight && !isSpoken && !match) return;
    const goesOn =
      last?.end === from &&
      last.highlight === highlight &&
      last.isShared === isShared &&
      !last.match &&
      !match;
    if (goesOn) last.end = to;
    else paints.push({ start: from, end: to, highlight, isShared, isSpoken, match });
  });
  return paints;
}
