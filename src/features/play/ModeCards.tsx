/*
 * Draws the practice modes as equal cards in a row, in the order of PRACTICE_MODES. The parent
 * holds the choice: a tap only reports the card's key, and the highlight moves once the new mode
 * comes back as a prop.
 */
import { Text, View } from 'react-native';
import { Tappable } from '../../ui/Tappable';
import { useTintInk, withAlpha } from '../../ui/theme';
import { PRACTICE_MODES, type ModeKey } from './practiceModes';

interface ModeCardsProps {
  mode: ModeKey;
  /**
   * Also called for a tap on the card that is already chosen, so it has to cope with the same
   * mode.
   */
  onChoose: (mode: ModeKey) => void;
}

/** The choice between the daily quiz and questions answered wrong or right before. */
export function ModeCards({ mode, onChoose }: ModeCardsProps) {
  const inkOf = useTintInk();
  return (
    <View className="flex-row gap-2">
      {PRACTICE_MODES.map(({ key, label, line, color, icon: ModeIcon }) => {
        // Sets the accessibility state and the colours alike. The border is equally wide on every
        // card, so choosing one doesn't shift the layout.
        const isChosen = key === mode;
        return (
          <Tappable
            key={key}
            label={`${label}: ${line}`}
            selected={isChosen}
            className="min-h-24 flex-1 items-center gap-1 rounded-2xl border-2 border-border bg-surface1 px-1.5 py-3 active:opacity-70"
            style={isChosen && { borderColor: color, backgroundColor: withAlpha(color, '1a') }}
            onPress={() => onChoose(key)}
          >
            <ModeIcon size={20} color={inkOf(color)} />
            <Text
              numberOfLines={1}
              maxFontSizeMultiplier={1.3}
              className="text-sm/5 font-bold text-text-strong"
            >
              {label}
            </Text>
            <Text maxFontSizeMultiplier={1.3} className="text-center text-[11px]/4 text-secondary">
              {line}
            </Text>
          </Tappable>
        );
      })}
    </View>
  );
}
