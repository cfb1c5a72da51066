import { clampBetween } from '../core/clampBetween';
import { useEffect, useReducer } from 'react';
import { kv, trySet } from '../core/kv';

export const CONTENT_FONT_KEY = 'quizContentFontPx';
export const CONTENT_FONT_MIN = 14;
export const CONTENT_FONT_MAX = 26;
export const CONTENT_FONT_STEP = 2;
const CONTENT_FONT_DEFAULT = 16;

export interface ContentFont {
  fontPx: number;
  bumpFont: (change: number) => void;
}

const clampContentFont = (px: number): number =>
  clampBetween(px, CONTENT_FONT_MIN, CONTENT_FONT_MAX);

function readContentFont(): number {
  const px = Number.parseInt(kv.getString(CONTENT_FONT_KEY) ?? '', 10);
  return Number.isNaN(px) ? CONTENT_FONT_DEFAULT : clampContentFont(px);
}

/** The text size of questions and cards. Every screen opens with the size that was chosen last. */
export function useContentFont(): ContentFont {
  const [fontPx, bumpFont] = useReducer(
    (px: number, change: number) => clampContentFont(px + change),
    undefined,
    readContentFont,
  );
  useEffect(() => {
    trySet(CONTENT_FONT_KEY, String(fontPx));
  }, [fontPx]);
  return { fontPx, bumpFont };
}
