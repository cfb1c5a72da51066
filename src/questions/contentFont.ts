import { clampBetween } from '../core/clampBetween';
import type { StoredKey } from '../core/storedKeys';
import { useStored } from '../core/useStored';

export const CONTENT_FONT_KEY = 'quizContentFontPx';
export const CONTENT_FONT = { min: 14, max: 26, step: 2 };

export interface ContentFont {
  fontPx: number;
  bumpFont: (change: number) => void;
}

/** A text size that is stored on the phone. A screen opens with the size that was last chosen for it. */
export function useStoredFont(
  key: StoredKey,
  { min, max }: { min: number; max: number },
  usual = 16,
): ContentFont {
  'use memo'; // Otherwise each render of a screen would redraw what shows the size.
  const clamp = (px: number) => clampBetween(px, min, max);
  const [fontPx, setFont] = useStored(key, (stored) => {
    const px = Number.parseInt(stored ?? '', 10);
    return Number.isNaN(px) ? usual : clamp(px);
  });
  return { fontPx, bumpFont: (change) => setFont((last) => clamp(last + change)) };
}

/** The text size of questions and cards. Every screen opens with the size that was chosen last. */
export const useContentFont = () => useStoredFont(CONTENT_FONT_KEY, CONTENT_FONT);
