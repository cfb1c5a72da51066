/** How wide a letter is drawn on average, in units of the text's size. */
const LETTER = 0.62;

interface Room {
  /** That can be seen at once. */
  room: number;
  /** Of a column whose texts need several lines. */
  usual: number;
  /** So narrow it may get to be seen without scrolling. */
  least: number;
  /** In which the cells are drawn. */
  textPx: number;
  padding: number;
}

/** A short column has the width of its longest line; the long ones share what is left of the room. */
export function columnWidths(
  rows: string[][],
  { room, usual, least, textPx, padding }: Room,
): number[] {
  const letters: number[] = [];
  for (const row of rows) {
    row.forEach((cell, column) => {
      const longest = Math.max(...cell.split('\n').map((line) => line.length));
      letters[column] = Math.max(letters[column] ?? 0, longest);
    });
  }
  // One more letter: a number must never break because its digits are wide.
  const needs = letters.map((count) => Math.ceil((count + 1) * LETTER * textPx + padding));

  const widths: number[] = [];
  let left = room;
  [...needs.keys()]
    .sort((one, other) => needs[one]! - needs[other]!)
    .forEach((column, place) => {
      const share = Math.floor(left / (needs.length - place));
      const width = Math.min(needs[column]!, share < least ? usual : share);
      widths[column] = width;
      left -= width;
    });
  return widths;
}
