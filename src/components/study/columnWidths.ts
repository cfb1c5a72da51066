/** Average width of a letter, in ems. */
const LETTER = 0.62;

interface Sizes {
  /** The width that is visible without scrolling. */
  room: number;
  /** The width of a column of long texts in a table that has to scroll. */
  usual: number;
  /** The least width of a column of long texts in a table that fits without scrolling. */
  least: number;
  /** The size of the cells' text. */
  textPx: number;
  padding: number;
}

/** A short column is as wide as its longest line. Long columns share the rest of the room. */
export function columnWidths(
  rows: string[][],
  { room, usual, least, textPx, padding }: Sizes,
): number[] {
  const letters: number[] = [];
  for (const row of rows) {
    row.forEach((cell, column) => {
      const longest = Math.max(...cell.split('\n').map((line) => line.length));
      letters[column] = Math.max(letters[column] ?? 0, longest);
    });
  }
  // One extra letter, because digits are wide and a number must never break.
  const needs = letters.map((count) => Math.ceil((count + 1) * LETTER * textPx + padding));

  const widths: number[] = [];
  let left = room;
  [...needs.keys()]
    .sort((one, other) => needs[one]! - needs[other]!)
    .forEach((column, index) => {
      const share = Math.floor(left / (needs.length - index));
      const width = Math.min(needs[column]!, share < least ? usual : share);
      widths[column] = width;
      left -= width;
    });
  return widths;
}
