import { ScrollView, View } from 'react-native';
import type { SidewaysScroll as SidewaysScrollType } from './types';
import { useMoreBeside } from './useMoreBeside';

export const SidewaysScroll: SidewaysScrollType = ({
  ref,
  className,
  ofChips,
  isPlain,
  children,
}) => {
  const { scrolling, hint } = useMoreBeside(ofChips);
  return (
    <View className={ofChips ? 'flex-row items-center' : ''}>
      {/* Keys scroll only what can have the focus. */}
      <ScrollView ref={ref} {...scrolling} tabIndex={0} className={className}>
        {children}
      </ScrollView>
      {!isPlain && hint}
    </View>
  );
};
