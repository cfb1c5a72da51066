import { Text } from 'react-native';
import { Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors } from '../../../ui/theme';

interface FoldButtonProps {
  label: string;
  isOpen: boolean;
  onPress: () => void;
}

/** Shows or hides the rest of a list of which only the first entries are shown. */
export function FoldButton({ label, isOpen, onPress }: FoldButtonProps) {
  const { accent } = useThemeColors();
  return (
    <Tappable
      aria-expanded={isOpen}
      className="min-h-11 flex-row items-center justify-center gap-1.5 rounded-xl border border-border active:opacity-60"
      onPress={onPress}
    >
      <Text className="text-sm/6 font-bold text-accent">{label}</Text>
      <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={16} color={accent} />
    </Tappable>
  );
}
