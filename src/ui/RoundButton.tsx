import { Icon, type IconName } from './icons';
import { Tappable } from './Tappable';
import { useElevation, useThemeColors } from './theme';

interface RoundButtonProps {
  icon: IconName;
  label: string;
  disabled?: boolean;
  onPress: () => void;
}

/** Floats over a page and leads through it. */
export function RoundButton({ icon, label, disabled, onPress }: RoundButtonProps) {
  const { accent } = useThemeColors();
  const { sm } = useElevation();
  return (
    <Tappable
      label={label}
      disabled={disabled}
      className="size-11 items-center justify-center rounded-full border border-border bg-surface1 active:opacity-70 disabled:opacity-40"
      style={sm}
      onPress={onPress}
    >
      <Icon name={icon} size={18} color={accent} />
    </Tappable>
  );
}
