import { Text, View } from 'react-native';
import { featherIcon } from '../ui/icons';
import { Spinner } from '../ui/Spinner';
import { Tappable } from '../ui/Tappable';
import { inkOn, tints, useTintInk, withAlpha } from '../ui/theme';
import type { DeckMode } from './useDeck';

const MODES = [
  { mode: 'practice', label: 'Practice', icon: featherIcon('book-open') },
  { mode: 'test', label: 'Test', icon: featherIcon('play') },
] as const;

interface StartButtonsProps {
  /** What the questions are, where a screen has several of these. */
  of?: string;
  /** As what questions are being fetched. */
  loading: readonly DeckMode[];
  disabled: boolean;
  /** The buttons in their full colours; else both are a pale indigo. */
  colors?: Record<DeckMode, string>;
  onStart: (mode: DeckMode) => void;
}

/** Takes questions as practice or as a timed test. */
export function StartButtons({ of, loading, disabled, colors, onStart }: StartButtonsProps) {
  const inkOf = useTintInk();
  return (
    <View className="flex-row flex-wrap gap-2">
      {MODES.map(({ mode, label, icon }) => {
        const isLoading = loading.includes(mode);
        const ButtonIcon = isLoading ? Spinner : icon;
        const ink = colors ? inkOn(colors[mode]) : inkOf(tints.indigo);
        return (
          <Tappable
            key={mode}
            label={of ? `${label}: ${of}` : label}
            busy={isLoading}
            disabled={disabled}
            className="min-h-12 grow basis-2/5 flex-row items-center justify-center gap-2 rounded-xl px-3 py-2 active:opacity-80 disabled:opacity-60"
            style={{ backgroundColor: colors?.[mode] ?? withAlpha(tints.indigo, '1a') }}
            vibrates
            onPress={() => onStart(mode)}
          >
            <ButtonIcon size={16} color={ink} />
            <Text className="shrink text-center text-sm/6 font-bold" style={{ color: ink }}>
              {isLoading ? 'Loading...' : label}
            </Text>
          </Tappable>
        );
      })}
    </View>
  );
}
