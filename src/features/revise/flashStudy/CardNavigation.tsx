import { Text, View } from 'react-native';
import { Icon } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors } from '../../../ui/theme';
import type { CardFace } from './useCardFace';

interface CardNavigationProps {
  index: number;
  count: number;
  face: CardFace;
  showBoth: boolean;
  onMove: (delta: 1 | -1) => void;
  onToggleBoth: () => void;
}

/** Moves through the deck, and turns the card over. */
export function CardNavigation({
  index,
  count,
  face,
  showBoth,
  onMove,
  onToggleBoth,
}: CardNavigationProps) {
  const flipLabel = face.side === 'front' ? 'Show Answer' : 'Show Concept';
  const bothLabel = showBoth ? 'Flip Mode' : 'Both';
  return (
    <View className="flex-row items-stretch gap-2 px-3">
      <Chevron
        icon="chevron-up"
        label="Previous card"
        isOff={index <= 0}
        onPress={() => onMove(-1)}
      />
      {!showBoth && (
        <Tappable
          label={flipLabel}
          disabled={count === 0}
          className="min-h-11 flex-1 items-center justify-center rounded-xl bg-accent px-2 active:bg-accent-hover disabled:opacity-40"
          onPress={face.flip}
        >
          <Text maxFontSizeMultiplier={1.2} className="text-center text-sm/5 font-bold text-white">
            {flipLabel}
          </Text>
        </Tappable>
      )}
      <Tappable
        label={bothLabel}
        selected={showBoth}
        className={`min-h-11 items-center justify-center rounded-xl border px-3 active:opacity-60 ${showBoth ? 'flex-1 border-accent bg-accent' : 'border-border bg-surface2'}`}
        onPress={onToggleBoth}
      >
        <Text
          maxFontSizeMultiplier={1.2}
          className={`text-sm/5 font-bold ${showBoth ? 'text-white' : 'text-text'}`}
        >
          {bothLabel}
        </Text>
      </Tappable>
      <Chevron
        icon="chevron-down"
        label="Next card"
        isOff={index >= count - 1}
        onPress={() => onMove(1)}
      />
    </View>
  );
}

interface ChevronProps {
  icon: 'chevron-up' | 'chevron-down';
  label: string;
  isOff: boolean;
  onPress: () => void;
}

function Chevron({ icon, label, isOff, onPress }: ChevronProps) {
  const { text } = useThemeColors();
  return (
    <Tappable
      label={label}
      disabled={isOff}
      className="min-h-11 w-12 items-center justify-center rounded-xl border border-border bg-surface2 active:opacity-60 disabled:opacity-40"
      repeats
      onPress={onPress}
    >
      <Icon name={icon} size={20} color={text} />
    </Tappable>
  );
}
