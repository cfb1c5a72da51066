/*
 * Draws a pressable text in the accent colour, with an icon before it if one is given, and
 * presents it to screen readers as a link. Where it leads is up to onPress.
 */
import { Pressable, Text } from 'react-native';
import { Icon, type IconName } from '../../ui/icons';
import { useThemeColors } from '../../ui/theme';

interface TextLinkProps {
  title: string;
  icon?: IconName;
  onPress: () => void;
}

export function TextLink({ title, icon, onPress }: TextLinkProps) {
  // The icon needs the colour as a value; the text gets it from its class.
  const { accent } = useThemeColors();
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={title}
      hitSlop={10}
      className="flex-row items-center gap-1.5 active:opacity-60"
      onPress={onPress}
    >
      {icon && <Icon name={icon} size={16} color={accent} />}
      <Text className="text-sm font-semibold text-accent">{title}</Text>
    </Pressable>
  );
}
