import { ScrollView, View } from 'react-native';
import type { SidewaysScroll as SidewaysScrollType } from './types';
import { useSidewaysHint } from './useSidewaysHint';

export const SidewaysScroll: SidewaysScrollType = ({
  ref,
  className,
  ofChips,
  isPlain,
  onScroll,
  onTouchStart,
  onLayout,
  children,
}) => {
  const { frame, scrolling, hint } = useSidewaysHint(ofChips, onScroll);
  return (
    <View {...frame} onTouchStart={onTouchStart}>
      {/* Focusable, or the arrow keys couldn't scroll it. */}
      <ScrollView ref={ref} {...scrolling} tabIndex={0} className={className} onLayout={onLayout}>
        {children}
      </ScrollView>
      {!isPlain && hint}
    </View>
  );
};
