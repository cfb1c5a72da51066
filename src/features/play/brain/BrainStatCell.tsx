import { Text, useWindowDimensions, View } from 'react-native';
import type { IconComponent } from '../../../ui/icons';
import { useThemeColors } from '../../../ui/theme';

interface BrainStatCellProps {
  Icon: IconComponent;
  value: number | string;
  label: string;
  /** Large text leaves room for three cells in a line, but not for four. */
  isOfFour?: boolean;
}

/** A figure with its icon and label, for a line that wraps. */
export function BrainStatCell({ Icon, value, label, isOfFour = false }: BrainStatCellProps) {
  const { muted } = useThemeColors();
  const { fontScale } = useWindowDimensions();
  return (
    <View
      accessible
      accessibilityLabel={`${label} ${value}`}
      className="grow items-center"
      style={{ flexBasis: fontScale > (isOfFour ? 1.2 : 1.6) ? '40%' : '20%' }}
    >
      <View className="flex-row items-center gap-1">
        <Icon size={14} color={muted} />
        <Text className="text-base/6 font-bold text-text-strong">{value}</Text>
      </View>
      <Text className="text-center text-xs/5 text-secondary">{label}</Text>
    </View>
  );
}
