import { Text } from 'react-native';
import { Icon, type IconName } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { useIsDark } from '../../../ui/theme';

interface Look {
  icon: IconName;
  /** Opaque, so that the card's fill doesn't show through. */
  light: { ink: string; ground: string };
  dark: { ink: string; ground: string };
}

const LOOKS = {
  Practice: {
    icon: 'book-open',
    light: { ink: '#1d4ed8', ground: '#e7f0fe' },
    dark: { ink: '#60a5fa', ground: '#101927' },
  },
  Test: {
    icon: 'play',
    light: { ink: '#c2410c', ground: '#feeee3' },
    dark: { ink: '#fb923c', ground: '#27170b' },
  },
} satisfies Record<string, Look>;

interface CardButtonProps {
  mode: keyof typeof LOOKS;
  title: string;
  onPress: () => void;
}

/** Opens the choice of questions, for practice or for a timed test. */
export function CardButton({ mode, title, onPress }: CardButtonProps) {
  const { icon, ...looks } = LOOKS[mode];
  const { ink, ground } = looks[useIsDark() ? 'dark' : 'light'];
  return (
    <Tappable
      label={`${mode} ${title}`}
      className="min-h-11 flex-1 items-center justify-center rounded-xl active:opacity-60"
      style={{ backgroundColor: ground }}
      onPress={onPress}
    >
      <Text className="text-center text-[11px]/4 font-bold" style={{ color: ink }}>
        <Icon name={icon} size={11} color={ink} />
        {` ${mode}`}
      </Text>
    </Tappable>
  );
}
