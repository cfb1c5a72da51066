// Which updates fit on a day's card is worked out before it is drawn, from estimated line breaks.

const MOST = 10;
const BUDGET = 1059;
const LIST_WIDTH = 945;
const GAP = 16;
/** The closing line stands this much below the list. */
const ABOVE_CLOSING_LINE = 12;
/** Of the font size. */
const GLYPH_WIDTH = 0.5;
export const LINE_HEIGHT = 1.4;

export interface Update {
  title?: string | null;
}

export const updateTitle = (update: Update): string => update.title || 'Update';

export function dailyUpdateFontPx(total: number): number {
  if (total > 900) return 28;
  if (total > 600) return 32;
  return total > 300 ? 36 : 40;
}

/** All sizes in pixels of the image. `extra` updates don't fit: a closing line counts them. */
export function dailyUpdateShareLayout<Item extends Update>(
  updates: readonly (Item | null | undefined)[] | null | undefined,
) {
  const all = (updates ?? []).filter((update) => !!update);
  const candidates = all.slice(0, MOST);
  const total = candidates.reduce((sum, { title }) => sum + (title ?? '').length, 0);
  const fontPx = dailyUpdateFontPx(total);
  const lineHeight = fontPx * LINE_HEIGHT;
  const lineLength = Math.floor(LIST_WIDTH / (fontPx * GLYPH_WIDTH));

  const items: Item[] = [];
  let used = 0;
  for (const update of candidates) {
    const height = Math.ceil(updateTitle(update).length / lineLength) * lineHeight + GAP;
    const isLast = items.length + 1 === all.length;
    const reserve = isLast ? 0 : lineHeight + ABOVE_CLOSING_LINE;
    if (items.length > 0 && used + height + reserve > BUDGET) break;
    items.push(update);
    used += height;
  }
  return { items, extra: all.length - items.length, fontPx, gapPx: GAP };
}
