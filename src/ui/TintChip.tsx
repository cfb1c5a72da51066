import { Text, View } from 'react-native';
import type { IconComponent } from './icons';
import { useTintInk, withAlpha } from './theme';

interface TintChipProps {
  color: string;
  icon?: IconComponent;
  label: string;
  /** In bold, and never cut off. */
  value?: string;
}

export function TintChip({ color, icon: ChipIcon, label, value }: TintChipProps) {
  const ink = useTintInk()(color);
  return (
    <View
      accessible
      className="max-w-full flex-row items-center gap-1 rounded-full px-2.5 py-1"
      style={{ backgroundColor: withAlpha(color, '26') }}
    >
      {ChipIcon && <ChipIcon size={10} color={ink} />}
      <Text numberOfLines={1} className="shrink text-xs/5 font-medium" style={{ color: ink }}>
        {label}
      </Text>
      {value ? (
        <Text className="shrink-0 text-xs/5 font-bold" style={{ color: ink }}>
          {value}
        </Text>
      ) : null}
    </View>
  );
}
