/** Positions in a text. The end is excluded. */
export interface Span {
  start: number;
  end: number;
}

/** Lower case without shifting positions: only "İ" would become longer. */
const lowerCased = (text: string) => text.replace(/İ/g, 'i').toLowerCase();

/** The matches in a text from `plainText`, from left to right and without overlap. */
export function searchMatches(text: string, query: string): Span[] {
  const wanted = lowerCased(query.trim().normalize('NFC'));
  const matches: Span[] = [];
  if (!wanted) return matches;
  const searched = lowerCased(text);
  let start = searched.indexOf(wanted);
  while (start >= 0) {
    const end = start + wanted.length;
    matches.push({ start, end });
    start = searched.indexOf(wanted, end);
  }
  return matches;
}
