/** Positions in a text, the end excluded. */
export interface Span {
  start: number;
  end: number;
}

/** Every position stays: "İ" alone would become longer. */
const inSmallLetters = (text: string) => text.replace(/İ/g, 'i').toLowerCase();

/** In a text from `plainText`, from left to right. No match begins inside another. */
export function searchMatches(text: string, query: string): Span[] {
  const wanted = inSmallLetters(query.trim().normalize('NFC'));
  const matches: Span[] = [];
  if (!wanted) return matches;
  const searched = inSmallLetters(text);
  let start = searched.indexOf(wanted);
  while (start >= 0) {
    const end = start + wanted.length;
    matches.push({ start, end });
    start = searched.indexOf(wanted, end);
  }
  return matches;
}
