import { Pressable } from 'react-native';
import { Icon, type IconName } from './icons';
import { useThemeColors } from './theme';

interface IconButtonProps {
  icon: IconName;
  /** What it does, for those who hear the screen. */
  label: string;
  onPress: () => void;
  /** It takes no press. */
  isOff?: boolean;
  /** Smaller and grey, beside buttons that matter more. */
  isQuiet?: boolean;
  tint?: string;
  /** Margins that draw it nearer to an edge. */
  className?: string;
}

/** A plain button, as large as a finger. */
export function IconButton({
  icon,
  label,
  onPress,
  isOff = false,
  isQuiet = false,
  tint,
  className = '',
}: IconButtonProps) {
  const { text, muted } = useThemeColors();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-disabled={isOff}
      disabled={isOff}
      className={`size-11 items-center justify-center ${isOff ? 'opacity-35' : 'active:opacity-60'} ${className}`}
      onPress={onPress}
    >
      <Icon name={icon} size={isQuiet ? 18 : 22} color={tint ?? (isQuiet ? muted : text)} />
    </Pressable>
  );
}
