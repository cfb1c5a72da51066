/** Study text as every position in it is counted: with plain line feeds, and accents composed. */
export const plainText = (text: string | undefined): string =>
  (text ?? '').replace(/\r\n/g, '\n').replace(/\r/g, '').normalize('NFC');

/** Where `part` begins, nearest to `at`; of two equally near ones the earlier, and -1 for none. */
export function nearestOccurrence(text: string, part: string, at: number): number {
  const near = Math.max(at, 0);
  const before = text.lastIndexOf(part, near);
  const after = text.indexOf(part, near);
  if (before < 0 || after < 0) return Math.max(before, after);
  return near - before <= after - near ? before : after;
}
