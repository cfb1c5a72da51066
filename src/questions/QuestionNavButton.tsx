import { Text } from 'react-native';
import { Icon } from '../ui/icons';
import { Tappable } from '../ui/Tappable';
import { tints } from '../ui/theme';

interface QuestionNavButtonProps {
  direction: 'next' | 'prev';
  onPress: () => void;
  disabled: boolean;
  /** Shows only the arrow. */
  compact?: boolean;
}

const looks = {
  next: {
    name: 'Next question',
    label: 'Next',
    box: 'flex-row border-accent bg-accent/10',
    text: 'text-accent',
    icon: 'chevron-right',
    color: tints.indigo,
  },
  prev: {
    name: 'Previous question',
    label: 'Prev',
    box: 'flex-row-reverse border-border',
    text: 'text-secondary',
    icon: 'chevron-left',
    color: tints.slate,
  },
} as const;

export function QuestionNavButton({
  direction,
  onPress,
  disabled,
  compact = false,
}: QuestionNavButtonProps) {
  const look = looks[direction];
  return (
    <Tappable
      label={look.name}
      disabled={disabled}
      hitSlop={6}
      className={`min-h-11 items-center justify-center rounded-xl border active:opacity-60 disabled:opacity-40 ${look.box} ${compact ? 'w-11' : 'min-w-[62px] px-2'}`}
      onPress={onPress}
    >
      {!compact && <Text className={`text-xs font-bold ${look.text}`}>{look.label}</Text>}
      <Icon name={look.icon} size={20} color={look.color} />
    </Tappable>
  );
}
