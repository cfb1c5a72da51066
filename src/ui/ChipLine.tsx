import type { ReactNode, Ref } from 'react';
import type { ScrollView } from 'react-native';
import { SidewaysScroll } from './swipe/SidewaysScroll';

interface ChipLineProps {
  ref?: Ref<ScrollView>;
  children: ReactNode;
}

/** Chips in one line that scrolls sideways. Where it cuts them off, it ends as round as they are. */
export const ChipLine = ({ ref, children }: ChipLineProps) => (
  <SidewaysScroll ref={ref} ofChips className="shrink grow-0 rounded-[22px]">
    {children}
  </SidewaysScroll>
);
