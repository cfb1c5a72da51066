import { Text, View } from 'react-native';
import { Icon, type IconComponent } from './icons';
import { Tappable } from './Tappable';
import { useThemeColors, withAlpha } from './theme';

interface ActiveFilterProps {
  label: string;
  color: string;
  icon?: IconComponent;
  accessibilityLabel?: string;
  onClear: () => void;
  /** Margins and width. */
  className?: string;
}

/** A chip for an active filter. A press clears the filter. */
export function ActiveFilter({
  label,
  color,
  icon: FilterIcon,
  accessibilityLabel = `Clear filter ${label}`,
  onClear,
  className = '',
}: ActiveFilterProps) {
  const { text } = useThemeColors();
  return (
    <Tappable
      label={accessibilityLabel}
      // The tap target is larger than the chip.
      className={`min-h-11 min-w-11 justify-center active:opacity-60 ${className}`}
      vibrates
      onPress={onClear}
    >
      <View
        className="min-h-7 flex-row items-center gap-1.5 rounded-full border px-2.5"
        style={{ borderColor: color, backgroundColor: withAlpha(color, '1a') }}
      >
        {FilterIcon && <FilterIcon size={13} color={color} />}
        <Text numberOfLines={1} className="shrink text-xs/5 font-semibold text-text">
          {label}
        </Text>
        <Icon name="x" size={12} color={text} />
      </View>
    </Tappable>
  );
}
