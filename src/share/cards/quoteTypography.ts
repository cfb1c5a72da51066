/*
 * Picks a quote's font size by its trimmed length, then derives the line height and how many lines
 * fit the block: 60 characters give 82, 110 and 4.
 */
import { fontSizeFor, type FontSizes } from './fontSize';

/** Height of the quote's area, in pixels of the image. */
export const QUOTE_BLOCK_H = 470;

const SIZES: FontSizes = [
  [60, 82],
  [100, 72],
  [150, 62],
  [220, 54],
  [320, 46],
  [Infinity, 40],
];

export function quoteShareTypography(text: string | null | undefined) {
  const { length } = (text ?? '').trim();
  const fontPx = fontSizeFor(length, SIZES);
  const lineHeightPx = Math.round(fontPx * 1.34);
  const maxLines = Math.max(2, Math.floor(QUOTE_BLOCK_H / lineHeightPx));
  return { fontPx, lineHeightPx, maxLines };
}
