import { Pressable } from 'react-native';
import { Icon, type IconName } from '../../ui/icons';

interface DockButtonProps {
  icon: IconName;
  label: string;
  color: string;
  onPress: () => void;
}

export function DockButton({ icon, label, color, onPress }: DockButtonProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      className="size-11 items-center justify-center active:opacity-50"
      onPress={onPress}
    >
      <Icon name={icon} size={16} color={color} />
    </Pressable>
  );
}
