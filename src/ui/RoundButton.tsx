import type { IconName } from './icons';
import { IconButton } from './IconButton';
import { useElevation, useThemeColors } from './theme';

interface RoundButtonProps {
  icon: IconName;
  label: string;
  disabled?: boolean;
  onPress: () => void;
}

/** A floating button that scrolls the page. */
export function RoundButton({ icon, label, disabled, onPress }: RoundButtonProps) {
  const { accent } = useThemeColors();
  const { sm } = useElevation();
  return (
    <IconButton
      icon={icon}
      label={label}
      disabled={disabled}
      size={18}
      tint={accent}
      className="rounded-full border border-border bg-surface1"
      style={sm}
      repeats
      onPress={onPress}
    />
  );
}
