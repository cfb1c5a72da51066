import { searchQuery, searchText } from '../../core/searchText';

/** Positions in a text. The end is excluded. */
export interface Span {
  start: number;
  end: number;
}

/** The matches in a text from `plainText`, from left to right and without overlap. */
export function searchMatches(text: string, query: string): Span[] {
  const wanted = searchQuery(query);
  const matches: Span[] = [];
  if (!wanted) return matches;
  const cuts: { end: number; length: number }[] = [];
  const searched = searchText(text, (end, length) => cuts.push({ end, length }));

  let missing = 0;
  let next = 0;
  /** The position in the text itself. Must be asked from left to right. */
  function positionOf(at: number): number {
    for (let cut = cuts[next]; cut && cut.end <= at + missing + cut.length; cut = cuts[++next]) {
      missing += cut.length;
    }
    return at + missing;
  }
  let at = searched.indexOf(wanted);
  while (at >= 0) {
    const end = at + wanted.length;
    matches.push({ start: positionOf(at), end: positionOf(end) });
    at = searched.indexOf(wanted, end);
  }
  return matches;
}
