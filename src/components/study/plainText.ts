/**
 * Normalises line breaks, accents and blanks: all stored positions refer to study text in this form. Where a web page's
 * no-break spaces keep all words together, lines would break inside them. Older highlights are stored with such spaces.
 */
export const plainText = (text: string | undefined): string =>
  (text ?? '')
    .replace(/\r\n/g, '\n')
    .replace(/\r/g, '')
    .replace(/\u00a0/g, ' ')
    .normalize('NFC');

/** The start of the occurrence nearest to `at`: of two equally near ones the earlier, -1 for none. */
export function nearestOccurrence(text: string, part: string, at: number): number {
  const near = Math.max(at, 0);
  const before = text.lastIndexOf(part, near);
  const after = text.indexOf(part, near);
  if (before < 0 || after < 0) return Math.max(before, after);
  return near - before <= after - near ? before : after;
}
