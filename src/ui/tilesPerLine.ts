interface TileTexts {
  label: string;
  value: string;
  note?: string;
}

/** The average width of a letter in points, at the default text size: in the value, and in the label and the note. */
const VALUE_LETTER = 10.5;
const SMALL_LETTER = 5.9;
/** A tile's padding and borders. */
const TILE_FRAME = 10;
const GAP = 6;
/** The padding of the page and of the card around the tiles. */
const PAGE_FRAME = 64;

/** A note may wrap to two lines, of which the longer one has about this share of the text. */
const SHARE_OF_NOTE = 0.6;

const widthOf = ({ label, value, note = '' }: TileTexts) => ({
  value: value.length * VALUE_LETTER,
  words: SMALL_LETTER * Math.max(label.length, note.length * SHARE_OF_NOTE),
});

/**
 * How many tiles fit in a line, so that no value wraps and all lines have about the same number. Estimated from the
 * length of the texts: measuring them would need a second layout.
 */
export function tilesPerLine(
  tiles: readonly TileTexts[],
  width: number,
  fontScale: number,
): number {
  const widths = tiles.map(widthOf);
  const room = width - PAGE_FRAME + GAP;
  const fitting = (widest: number) => Math.floor(room / (widest * fontScale + TILE_FRAME + GAP));
  const most = Math.min(
    fitting(Math.max(...widths.map(({ value }) => value))),
    // Long labels wrap: a tile gets a line of its own only for a long value.
    Math.max(2, fitting(Math.max(...widths.map(({ words }) => words)))),
  );
  const lines = Math.ceil(tiles.length / Math.max(1, most));
  return Math.ceil(tiles.length / lines);
}
