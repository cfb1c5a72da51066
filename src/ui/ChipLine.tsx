import type { ReactNode, Ref } from 'react';
import type { ScrollView } from 'react-native';
import { SidewaysScroll } from './swipe/SidewaysScroll';

interface ChipLineProps {
  ref?: Ref<ScrollView>;
  onTouchStart?: () => void;
  onLayout?: () => void;
  children: ReactNode;
}

/** One line of chips that scrolls sideways. Its ends are rounded like the chips that they cut off. */
export const ChipLine = ({ children, ...line }: ChipLineProps) => (
  <SidewaysScroll {...line} ofChips className="shrink grow-0 rounded-[22px]">
    {children}
  </SidewaysScroll>
);
