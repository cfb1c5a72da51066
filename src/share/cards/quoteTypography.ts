/** The height kept for the quote, in pixels of the image. */
export const QUOTE_BLOCK_H = 470;

const SIZES: [longest: number, fontPx: number][] = [
  [60, 82],
  [100, 72],
  [150, 62],
  [220, 54],
  [320, 46],
  [Infinity, 40],
];

/** The shorter a quote, the larger it is set. */
export function quoteShareTypography(text: string | null | undefined) {
  const { length } = (text ?? '').trim();
  const fontPx = SIZES.find(([longest]) => length <= longest)?.[1] as number;
  const lineHeightPx = Math.round(fontPx * 1.34);
  const maxLines = Math.max(2, Math.floor(QUOTE_BLOCK_H / lineHeightPx));
  return { fontPx, lineHeightPx, maxLines };
}
