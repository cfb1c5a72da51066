import { View } from 'react-native';
import { featherIcon } from '../ui/icons';
import { WideButton } from '../ui/WideButton';
import type { DeckMode } from './useDeck';

const MODES = [
  { mode: 'practice', label: 'Practice', icon: featherIcon('book-open') },
  { mode: 'test', label: 'Test', icon: featherIcon('play') },
] as const;

interface StartButtonsProps {
  /** Tells screen readers which questions, where a screen has several such pairs of buttons. */
  of?: string;
  /** The modes for which questions are being fetched. */
  loading: readonly DeckMode[];
  disabled: boolean;
  /** Fills the buttons with these colours; otherwise both are a pale indigo. */
  colors?: Record<DeckMode, string>;
  onStart: (mode: DeckMode) => void;
}

/** Starts questions as practice or as a timed test. */
export const StartButtons = ({ of, loading, disabled, colors, onStart }: StartButtonsProps) => (
  <View className="flex-row flex-wrap gap-2">
    {MODES.map(({ mode, label, icon }) => (
      <WideButton
        key={mode}
        icon={icon}
        label={loading.includes(mode) ? 'Loading...' : label}
        accessibilityLabel={of ? `${label}: ${of}` : label}
        tint={colors?.[mode]}
        isFilled={colors !== undefined}
        busy={loading.includes(mode)}
        disabled={disabled}
        className="grow basis-2/5"
        onPress={() => onStart(mode)}
      />
    ))}
  </View>
);
