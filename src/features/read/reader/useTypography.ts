import { clampBetween } from '../../../core/clampBetween';
import { useState } from 'react';
import { kv, trySet } from '../../../core/kv';

const FONT_KEY = 'booksFontPx';
const LINE_HEIGHT_KEY = 'booksLineHeight';
export const MIN_FONT_PX = 12;
export const MAX_FONT_PX = 32;
const LINE_HEIGHTS = [1.4, 1.8, 2.2];

const clamp = (px: number) => clampBetween(px, MIN_FONT_PX, MAX_FONT_PX);

function readFontPx(): number {
  const px = Number.parseInt(kv.getString(FONT_KEY) ?? '', 10);
  return Number.isFinite(px) ? clamp(px) : 16;
}

function readLineHeight(): number {
  const stored = Number(kv.getString(LINE_HEIGHT_KEY));
  return LINE_HEIGHTS.includes(stored) ? stored : 1.8;
}

export type Typography = ReturnType<typeof useTypography>;

/** The font size and line height that were last chosen on this phone. */
export function useTypography() {
  const [fontPx, setFontPx] = useState(readFontPx);
  const [lineHeight, setLineHeight] = useState(readLineHeight);
  return {
    fontPx,
    lineHeight,
    bumpFont(change: 1 | -1) {
      const px = clamp(fontPx + change);
      setFontPx(px);
      trySet(FONT_KEY, String(px));
    },
    nextLineHeight() {
      const at = LINE_HEIGHTS.indexOf(lineHeight) + 1;
      const next = LINE_HEIGHTS[at % LINE_HEIGHTS.length]!;
      setLineHeight(next);
      trySet(LINE_HEIGHT_KEY, String(next));
    },
  };
}
