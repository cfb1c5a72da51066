import { useStoredFlag } from '../../../core/useStored';
import { useStoredFont } from '../../../questions/contentFont';

export const CARD_FONT = { min: 12, max: 36, step: 1, unit: 'px' };

/** The text size of the cards. */
export const useCardFont = () => useStoredFont('flashStudyCardFontPx', CARD_FONT);

/** Whether both sides of a card are shown together. */
export function useShowBoth() {
  const [isOn, setOn] = useStoredFlag('flash-show-both');
  return [isOn, () => setOn((last) => !last)] as const;
}
