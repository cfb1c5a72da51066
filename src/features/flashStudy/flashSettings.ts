import { useEffect, useState } from 'react';
import { kv, trySet } from '../../core/kv';

export const CARD_FONT = { min: 12, max: 36, step: 1, unit: 'px' };
const USUAL_PX = 16;

const clamp = (px: number) => Math.max(CARD_FONT.min, Math.min(CARD_FONT.max, px));

function readFont(stored: string | null): string {
  const px = Number.parseInt(stored ?? '', 10);
  return String(Number.isNaN(px) ? USUAL_PX : clamp(px));
}

/** A text on this phone that every visit begins with. */
function useStored(key: string, read: (stored: string | null) => string) {
  const [text, setText] = useState(() => read(kv.getString(key)));
  useEffect(() => {
    trySet(key, text);
  }, [key, text]);
  return [text, setText] as const;
}

/** The size of the cards' texts. */
export function useCardFont() {
  const [text, setText] = useStored('flashStudyCardFontPx', readFont);
  const bumpFont = (change: number) => setText((last) => String(clamp(Number(last) + change)));
  return { fontPx: Number(text), bumpFont };
}

/** Whether both sides of a card show at once. */
export function useShowBoth() {
  const [text, setText] = useStored('flash-show-both', (stored) => (stored === '1' ? '1' : '0'));
  return [text === '1', () => setText((last) => (last === '1' ? '0' : '1'))] as const;
}
