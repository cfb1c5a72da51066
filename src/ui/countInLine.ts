interface TileTexts {
  label: string;
  value: string;
  note?: string;
}

/** In points, at the usual size of letters: of the value, and of what stands around it. */
const VALUE_LETTER = 10.5;
const SMALL_LETTER = 5.9;
/** The paddings and borders of a tile. */
const TILE_FRAME = 10;
const GAP = 6;
/** What the page and a card leave beside the tiles. */
const PAGE_FRAME = 64;

/** A note may take two lines, which are never of the same length. */
const SHARE_OF_NOTE = 0.6;

const widthOf = ({ label, value, note = '' }: TileTexts) => ({
  value: value.length * VALUE_LETTER,
  words: SMALL_LETTER * Math.max(label.length, note.length * SHARE_OF_NOTE),
});

/**
 * How many tiles stand in a line, so that no value is broken in two and all lines are alike. By the
 * length of their texts: measured, they would be drawn twice.
 */
export function countInLine(tiles: readonly TileTexts[], width: number, fontScale: number): number {
  const widths = tiles.map(widthOf);
  const room = width - PAGE_FRAME + GAP;
  const fitting = (widest: number) => Math.floor(room / (widest * fontScale + TILE_FRAME + GAP));
  const most = Math.min(
    fitting(Math.max(...widths.map(({ value }) => value))),
    // Long words go on in another line, rather than fill one with a single tile.
    Math.max(2, fitting(Math.max(...widths.map(({ words }) => words)))),
  );
  const lines = Math.ceil(tiles.length / Math.max(1, most));
  return Math.ceil(tiles.length / lines);
}
