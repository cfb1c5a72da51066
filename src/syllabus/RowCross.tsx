import { Pressable } from 'react-native';
import { Icon } from '../ui/icons';
import { useThemeColors } from '../ui/theme';

interface RowCrossProps {
  /** What it closes or removes. */
  label: string;
  disabled?: boolean;
  /** Its margins: as a rule, it is drawn nearer to the edge. */
  className?: string;
  onPress: () => void;
}

/** At the end of a row, less striking than the row's other buttons. */
export function RowCross({ label, disabled = false, className = '-mr-3', onPress }: RowCrossProps) {
  const { muted } = useThemeColors();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-disabled={disabled}
      disabled={disabled}
      className={`size-11 items-center justify-center ${disabled ? 'opacity-50' : 'active:opacity-60'} ${className}`}
      onPress={onPress}
    >
      <Icon name="x" size={18} color={muted} />
    </Pressable>
  );
}
