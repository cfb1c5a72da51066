import { ActivityIndicator, Pressable, Text, View } from 'react-native';
import { selected } from '../../../platform/selected';
import { Icon, type IconComponent, type IconName } from '../../../ui/icons';
import { useThemeColors } from '../../../ui/theme';

interface ToolbarButtonProps {
  icon: IconName | IconComponent;
  label: string;
  /** For what can be on. */
  isOn?: boolean;
  isOff?: boolean;
  isBusy?: boolean;
  /** A number in the corner. */
  badge?: number;
  onPress?: () => void;
}

export function ToolbarButton({
  icon,
  label,
  isOn,
  isOff = false,
  isBusy = false,
  badge,
  onPress,
}: ToolbarButtonProps) {
  const { accent, text } = useThemeColors();
  const color = isOn ? accent : text;
  const Drawn = icon;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      {...selected(isOn)}
      aria-disabled={isOff || isBusy}
      aria-busy={isBusy}
      disabled={isOff || isBusy}
      className={`size-11 items-center justify-center rounded-xl ${isOn ? 'bg-accent/15' : ''} ${isOff ? 'opacity-40' : 'active:opacity-60'}`}
      onPress={onPress}
    >
      {isBusy ? (
        <ActivityIndicator accessibilityLabel="Loading" size="small" color={accent} />
      ) : typeof Drawn === 'string' ? (
        <Icon name={Drawn} size={19} color={color} />
      ) : (
        <Drawn size={19} color={color} />
      )}
      {badge !== undefined && (
        <View className="absolute top-0.5 right-0 h-4 min-w-4 items-center justify-center rounded-full bg-accent px-1">
          <Text maxFontSizeMultiplier={1} className="text-[10px]/4 font-bold text-white">
            {badge}
          </Text>
        </View>
      )}
    </Pressable>
  );
}
