/*
 * Draws an icon alone as a button, so `label` is the only text by which a screen reader can name
 * it.
 */
import { Pressable } from 'react-native';
import { Icon, type IconName } from '../ui/icons';
import { useThemeColors } from '../ui/theme';

interface HeaderButtonProps {
  icon: IconName;
  label: string;
  onPress: () => void;
}

/** A button of the bar over a deck. */
export function HeaderButton({ icon, label, onPress }: HeaderButtonProps) {
  // The icon is coloured through a prop and not a class, so the theme's text colour has to be read
  // here.
  const { text } = useThemeColors();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      className="size-11 items-center justify-center active:opacity-60"
      onPress={onPress}
    >
      <Icon name={icon} size={21} color={text} />
    </Pressable>
  );
}
