/*
 * Draws a small icon for the status of a question, with a spoken label, since neither shape nor
 * color reaches a screen reader.
 */
import { View } from 'react-native';
import { Icon } from '../../../ui/icons';
import { useThemeColors } from '../../../ui/theme';
import type { QuestionStatus } from './deckStats';

/**
 * `color` names an entry of the theme and is resolved at render, so the marks follow a change of
 * theme. A new `QuestionStatus` needs an entry here, or the lookup fails to compile.
 */
const looks = {
  correct: { icon: 'check-circle', color: 'success', label: 'Answered right' },
  wrong: { icon: 'x-circle', color: 'danger', label: 'Answered wrong' },
  unseen: { icon: 'circle', color: 'muted', label: 'Not answered' },
} as const;

interface StatusMarkProps {
  status: QuestionStatus;
  /** For an answer from before this session. */
  isFaded?: boolean;
}

export function StatusMark({ status, isFaded = false }: StatusMarkProps) {
  const colors = useThemeColors();
  const { icon, color, label } = looks[status];
  return (
    <View role="img" aria-label={label} collapsable={false} className={isFaded ? 'opacity-45' : ''}>
      <Icon name={icon} size={16} color={colors[color]} />
    </View>
  );
}
