import { Text } from 'react-native';
import { Icon, type IconName } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { useIsDark, withAlpha } from '../../../ui/theme';

// The light scheme's texts are darker than the tints: they couldn't be read otherwise.
const LOOKS = {
  Practice: { icon: 'book-open', tint: '#3b82f6', light: '#1d4ed8', dark: '#60a5fa' },
  Test: { icon: 'play', tint: '#f97316', light: '#c2410c', dark: '#fb923c' },
} satisfies Record<string, { icon: IconName; tint: string; light: string; dark: string }>;

interface CardButtonProps {
  does: keyof typeof LOOKS;
  title: string;
  onPress: () => void;
}

/** Asks how to work with an entry: in practice, or against the clock. */
export function CardButton({ does, title, onPress }: CardButtonProps) {
  const { icon, tint, ...inks } = LOOKS[does];
  const ink = inks[useIsDark() ? 'dark' : 'light'];
  return (
    <Tappable
      label={`${does} ${title}`}
      className="min-h-11 flex-1 items-center justify-center rounded-xl active:opacity-60"
      style={{ backgroundColor: withAlpha(tint, '1f') }}
      onPress={onPress}
    >
      <Text className="text-center text-[11px]/4 font-bold" style={{ color: ink }}>
        <Icon name={icon} size={11} color={ink} />
        {` ${does}`}
      </Text>
    </Tappable>
  );
}
