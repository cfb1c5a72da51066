import { clampBetween } from '../../../core/clampBetween';
import { useStored, useStoredFlag } from '../../../core/useStored';

export const CARD_FONT = { min: 12, max: 36, step: 1, unit: 'px' };
const USUAL_PX = 16;

const clamp = (px: number) => clampBetween(px, CARD_FONT.min, CARD_FONT.max);

function readFont(stored: string | null): number {
  const px = Number.parseInt(stored ?? '', 10);
  return Number.isNaN(px) ? USUAL_PX : clamp(px);
}

/** The text size of the cards. */
export function useCardFont() {
  const [fontPx, setFont] = useStored('flashStudyCardFontPx', readFont);
  return { fontPx, bumpFont: (change: number) => setFont((last) => clamp(last + change)) };
}

/** Whether both sides of a card are shown together. */
export function useShowBoth() {
  const [isOn, setOn] = useStoredFlag('flash-show-both');
  return [isOn, () => setOn((last) => !last)] as const;
}
