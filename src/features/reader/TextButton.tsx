/*
 * Draws a small button of an icon and a label, both in the accent colour.
 */
import { Pressable, Text } from 'react-native';
import { Icon, type IconName } from '../../ui/icons';
import { useThemeColors } from '../../ui/theme';

interface TextButtonProps {
  icon: IconName;
  label: string;
  onPress: () => void;
}

/** Stands at the right end of a caption. */
export function TextButton({ icon, label, onPress }: TextButtonProps) {
  // The icon takes its colour as a value, while the label gets the same one from its class.
  const { accent } = useThemeColors();
  return (
    <Pressable
      accessibilityRole="button"
      className="min-h-11 min-w-11 flex-row items-center justify-center gap-1.5 px-1 active:opacity-60"
      onPress={onPress}
    >
      <Icon name={icon} size={14} color={accent} />
      <Text className="text-sm/5 font-semibold text-accent">{label}</Text>
    </Pressable>
  );
}
