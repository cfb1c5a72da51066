/*
 * Draws the bordered button for next, previous or summary. `direction` picks one entry of a fixed
 * table, which supplies the words, icon, classes and colour; the component keeps no state and
 * leaves the move itself to `onPress`.
 */
import { Text } from 'react-native';
import { Icon } from '../ui/icons';
import { Tappable } from '../ui/Tappable';
import { tints } from '../ui/theme';

interface QuestionNavButtonProps {
  direction: 'next' | 'prev' | 'summary';
  onPress: () => void;
  disabled: boolean;
  /** Shows only the arrow. */
  compact?: boolean;
}

/**
 * `name` goes to the `Tappable` even when `compact` drops the visible `label`, so the bare arrow
 * still has its words. The JSX puts the text before the icon; the reversed row moves the left
 * arrow in front of "Prev", and the reversed column sets the award above "Summary".
 */
const looks = {
  next: {
    name: 'Next question',
    label: 'Next',
    box: 'flex-row px-2 border-accent bg-accent/10',
    text: 'text-accent',
    icon: 'chevron-right',
    color: tints.indigo,
  },
  prev: {
    name: 'Previous question',
    label: 'Prev',
    box: 'flex-row-reverse px-2 border-border',
    text: 'text-secondary',
    icon: 'chevron-left',
    color: tints.slate,
  },
  /** Takes the place of "Next" after the last question, and is no wider. */
  summary: {
    name: 'Summary',
    label: 'Summary',
    box: 'flex-col-reverse px-1 border-accent bg-accent/10',
    text: 'text-accent',
    icon: 'award',
    color: tints.indigo,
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
      className={`min-h-11 items-center justify-center rounded-xl border active:opacity-60 disabled:opacity-40 ${look.box} ${compact ? 'w-11' : 'min-w-[62px]'}`}
      onPress={onPress}
    >
      {!compact && <Text className={`text-xs font-bold ${look.text}`}>{look.label}</Text>}
      <Icon name={look.icon} size={20} color={look.color} />
    </Tappable>
  );
}
