import type { ReactNode, Ref } from 'react';
import type { ScrollView } from 'react-native';
import { SidewaysScroll } from './swipe/SidewaysScroll';

interface ChipLineProps {
  ref?: Ref<ScrollView>;
  children: ReactNode;
}

/** One line of chips that scrolls sideways. Its ends are rounded like the chips that they cut off. */
export const ChipLine = ({ ref, children }: ChipLineProps) => (
  <SidewaysScroll ref={ref} ofChips className="shrink grow-0 rounded-[22px]">
    {children}
  </SidewaysScroll>
);
