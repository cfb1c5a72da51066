/*
 * Draws a pressable icon and label side by side in one theme colour, with a minimum size well
 * above that of its small icon, so that it is easy to hit.
 */
import { Text } from 'react-native';
import { Icon, type IconName } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors } from '../../../ui/theme';

interface TextButtonProps {
  icon: IconName;
  label: string;
  isDanger?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** A plain button in a line with others or with a caption. */
export function TextButton({ icon, label, isDanger, disabled, onPress }: TextButtonProps) {
  const { accent, danger } = useThemeColors();
  // The icon takes it as a prop and the label as a style, so both change together.
  const color = isDanger ? danger : accent;
  return (
    <Tappable
      disabled={disabled}
      className="min-h-11 min-w-11 flex-row items-center justify-center gap-1.5 px-1 active:opacity-60 disabled:opacity-50"
      onPress={onPress}
    >
      <Icon name={icon} size={14} color={color} />
      <Text className="text-sm/5 font-semibold" style={{ color }}>
        {label}
      </Text>
    </Tappable>
  );
}
