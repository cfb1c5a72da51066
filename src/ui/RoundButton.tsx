import { Pressable } from 'react-native';
import { Icon, type IconName } from './icons';
import { useElevation, useThemeColors } from './theme';

interface RoundButtonProps {
  icon: IconName;
  label: string;
  isOff?: boolean;
  onPress: () => void;
}

/** Floats over a page and leads through it. */
export function RoundButton({ icon, label, isOff = false, onPress }: RoundButtonProps) {
  const { accent } = useThemeColors();
  const { sm } = useElevation();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-disabled={isOff}
      disabled={isOff}
      className="size-11 items-center justify-center rounded-full border border-border bg-surface1 active:opacity-70"
      style={[sm, isOff && { opacity: 0.4 }]}
      onPress={onPress}
    >
      <Icon name={icon} size={18} color={accent} />
    </Pressable>
  );
}
