import type { ReactNode, Ref } from 'react';
import { View, type ScrollView } from 'react-native';
import { SidewaysScroll } from './swipe/SidewaysScroll';

interface ChipLineProps {
  ref?: Ref<ScrollView>;
  children: ReactNode;
}

/** Chips in one line that scrolls sideways. Where it cuts them off, it ends as round as they are. */
export const ChipLine = ({ ref, children }: ChipLineProps) => (
  <View className="overflow-hidden rounded-r-[22px]">
    <SidewaysScroll ref={ref} className="grow-0">
      {children}
    </SidewaysScroll>
  </View>
);
