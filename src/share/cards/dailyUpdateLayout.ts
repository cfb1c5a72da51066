import { fontSizeFor, type FontSizes } from './fontSize';

// Chooses the updates that fit on a day's card before the card is drawn, by estimated line breaks.

const MAX_UPDATES = 10;
const LIST_HEIGHT = 1059;
const LIST_WIDTH = 945;
const GAP = 16;
/** The gap between the list and the closing line. */
const ABOVE_CLOSING_LINE = 12;
/** In parts of the font size. */
const GLYPH_WIDTH = 0.5;
const LINE_HEIGHT = 1.4;

/** By the total length of all titles. */
const SIZES: FontSizes = [
  [300, 40],
  [600, 36],
  [900, 32],
  [Infinity, 28],
];

export interface Update {
  title?: string | null;
}

export const updateTitle = (update: Update): string => update.title || 'Update';

/** Sizes are pixels of the image. `extra` counts the updates that don't fit, for the closing line. */
export function dailyUpdateShareLayout(
  updates: readonly (Update | null | undefined)[] | null | undefined,
) {
  const all = (updates ?? []).filter((update) => !!update);
  const candidates = all.slice(0, MAX_UPDATES);
  const total = candidates.reduce((sum, { title }) => sum + (title ?? '').length, 0);
  const fontPx = fontSizeFor(total, SIZES);
  const lineHeightPx = fontPx * LINE_HEIGHT;
  const lineLength = Math.floor(LIST_WIDTH / (fontPx * GLYPH_WIDTH));

  const items: Update[] = [];
  let used = 0;
  for (const update of candidates) {
    const height = Math.ceil(updateTitle(update).length / lineLength) * lineHeightPx + GAP;
    const isLast = items.length + 1 === all.length;
    const reserve = isLast ? 0 : lineHeightPx + ABOVE_CLOSING_LINE;
    if (items.length > 0 && used + height + reserve > LIST_HEIGHT) break;
    items.push(update);
    used += height;
  }
  return { items, extra: all.length - items.length, fontPx, lineHeightPx, gapPx: GAP };
}
