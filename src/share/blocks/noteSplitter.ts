/** Natural breaks, the best first. "।" ends a sentence in Devanagari. */
const BREAKS = ['\n\n', '\n', '। ', '. ', ' '];
/** The least share of a page that must be filled: an earlier break would leave it too empty. */
const LEAST_FILLED = 0.35;

/** Splits a long text into pages at natural breaks. */
export function splitStudyNoteTextForSharePages(
  text: string | null | undefined,
  limit: number,
): string[] {
  const pages: string[] = [];
  let rest = String(text ?? '').trim();
  while (rest.length > limit) {
    const end = pageEnd(rest, limit);
    pages.push(rest.slice(0, end).trim());
    rest = rest.slice(end).trim();
  }
  if (rest) pages.push(rest);
  return pages;
}

function pageEnd(text: string, limit: number): number {
  for (const mark of BREAKS) {
    const start = text.lastIndexOf(mark, limit);
    if (start > limit * LEAST_FILLED) return start + mark.length;
  }
  // An emoji takes two UTF-16 units: half of it would show as a broken box. A page holds at least one character.
  const cutsCharacter = (text.codePointAt(limit - 1) ?? 0) > 0xffff;
  return cutsCharacter ? limit - 1 || 2 : limit;
}
