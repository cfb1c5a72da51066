import { Pressable } from 'react-native';
import { Icon, type IconName } from '../../ui/icons';

interface DockButtonProps {
  icon: IconName;
  label: string;
  color: string;
  onPress: () => void;
}

/** Small, as the dock lies over the screen; its touch area reaches further. */
export function DockButton({ icon, label, color, onPress }: DockButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={{ top: 6, bottom: 6 }}
      className="h-9 w-8 items-center justify-center active:opacity-50"
      onPress={onPress}
    >
      <Icon name={icon} size={16} color={color} />
    </Pressable>
  );
}
