/*
 * Shows a concept that turns into its explanation at a tap, and back at the next one. The side
 * shown is state of the mounted card; the parent just hears of turns to the back, through
 * `onFlip`. The chapter panel appears together with the explanation, so that it doesn't give the
 * answer away beforehand.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { sized } from '../../../../components/study/blockParts';
import { displayText } from '../../../../core/displayText';
import { tapFeedback } from '../../../../ui/haptics';
import { Icon } from '../../../../ui/icons';
import { Tappable } from '../../../../ui/Tappable';
import { useThemeColors } from '../../../../ui/theme';
import type { CardProps } from './cardProps';
import { ChapterContextPanel } from './ChapterContextPanel';
import { FeedCardShell, KindBadge } from './FeedCardShell';

interface FeedFlashCardProps extends CardProps<'flashcard'> {
  /** Called each time the back is shown. */
  onFlip: () => void;
}

/** A concept. A tap shows its explanation. */
export function FeedFlashCard({ item, actions, fontPx, onOpen, onFlip }: FeedFlashCardProps) {
  const { muted } = useThemeColors();
  // Lives as long as the mounted card: mounted again, it shows the concept first.
  const [isRevealed, setRevealed] = useState(false);
  const { concept, detail, category } = item.payload;

  // Runs for both directions. Three taps show, hide and show the back, so they call `onFlip`
  // twice; whoever counts cards rather than turns has to allow for repeats.
  function turn() {
    tapFeedback();
    setRevealed(!isRevealed);
    // `isRevealed` still has the value of this render, as the setter above doesn't change it.
    // False therefore means that the back is about to be shown.
    if (!isRevealed) onFlip();
  }

  // The chapter panel is placed after the tappable area, not in it, so that pressing its heading
  // or link doesn't turn the card. While the concept stands alone, the area grows to fill the
  // card, which makes nearly the whole body a target.
  return (
    <FeedCardShell
      item={item}
      badge={
        <KindBadge
          icon={<Icon name="layers" size={13} color={muted} />}
          label={displayText(category) || 'Flash card'}
        />
      }
      actions={actions}
      onOpen={onOpen}
    >
      <Tappable
        aria-expanded={isRevealed}
        className={`items-center justify-center gap-4 ${isRevealed ? 'py-2' : 'min-h-55 grow'}`}
        onPress={turn}
      >
        <Text className="text-center font-bold text-text-strong" style={sized(fontPx, 1.35, 1.85)}>
          {displayText(concept)}
        </Text>
        {isRevealed ? (
          <Text className="text-center text-text" style={sized(fontPx, 0.95, 1.45)}>
            {displayText(detail)}
          </Text>
        ) : (
          <View className="flex-row items-center gap-1.5 rounded-full border border-border px-3.5 py-1.5">
            <Icon name="rotate-cw" size={13} color={muted} />
            <Text className="text-xs/5 font-semibold text-secondary">Tap to reveal</Text>
          </View>
        )}
      </Tappable>
      {isRevealed && <ChapterContextPanel context={item.context} onOpen={onOpen} fontPx={fontPx} />}
    </FeedCardShell>
  );
}
