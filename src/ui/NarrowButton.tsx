import { Pressable } from 'react-native';
import { Icon, type IconName } from './icons';

interface NarrowButtonProps {
  icon: IconName;
  label: string;
  color: string;
  size?: number;
  isOff?: boolean;
  onPress: () => void;
}

/** One of several in a row on a card, where full width for a finger would leave no room for texts. */
export const NarrowButton = ({
  icon,
  label,
  color,
  size = 17,
  isOff = false,
  onPress,
}: NarrowButtonProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={label}
    aria-disabled={isOff}
    disabled={isOff}
    className={`h-11 w-9 items-center justify-center ${isOff ? 'opacity-25' : 'active:opacity-60'}`}
    onPress={onPress}
  >
    <Icon name={icon} size={size} color={color} />
  </Pressable>
);
