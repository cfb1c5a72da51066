/*
 * Gives the dock's buttons one icon size, 16, and passes their colour on as the tint of
 * `IconButton`.
 */
import type { IconName } from '../../ui/icons';
import { IconButton } from '../../ui/IconButton';

interface DockButtonProps {
  icon: IconName;
  label: string;
  color: string;
  onPress: () => void;
}

export function DockButton({ icon, label, color, onPress }: DockButtonProps) {
  return <IconButton icon={icon} label={label} size={16} tint={color} onPress={onPress} />;
}
