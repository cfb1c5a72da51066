import { useLayoutEffect, useRef } from 'react';
import { Text, View, type AccessibilityActionEvent, type ScrollView } from 'react-native';
import type { FlashCard } from '../../../api/shapes/questions';
import { displayText } from '../../../core/displayText';
import { answerOf } from '../../../questions/flashCards';
import { confirmFeedback } from '../../../ui/haptics';
import { tints, withAlpha } from '../../../ui/theme';
import { FlashCardHeader } from './FlashCardHeader';
import { FlashSideLabel } from './FlashSideLabel';
import { TurningCard } from './TurningCard';
import type { CardFace } from './useCardFace';

interface FlashCardViewProps {
  card: FlashCard;
  index: number;
  count: number;
  isSaved: boolean;
  fontPx: number;
  showBoth: boolean;
  face: CardFace;
  onMove: (delta: 1 | -1) => void;
  onToggleBookmark: () => void;
}

const HINTS = {
  both: 'Both sides shown · swipe left/right to move · long-press to bookmark',
  front: 'Tap to flip · swipe left/right to move · long-press to bookmark',
  back: 'Tap to flip back · long-press to bookmark',
};

/** One flash card: a tap turns it, a swipe moves to another card, and a long press bookmarks it. */
export function FlashCardView({
  card,
  index,
  count,
  isSaved,
  fontPx,
  showBoth,
  face,
  onMove,
  onToggleBookmark,
}: FlashCardViewProps) {
  'use memo'; // Turning the card changes only a small part.
  const scrollRef = useRef<ScrollView>(null);
  const shown = showBoth ? 'both' : face.side;
  useLayoutEffect(() => {
    scrollRef.current?.scrollTo({ y: 0, animated: false });
  }, [card._id, index, shown]);

  /** For screen readers, which don't pass on gestures. */
  const actions = {
    ...(!showBoth && { activate: { label: 'Turn over', run: face.flip } }),
    save: { label: isSaved ? 'Remove bookmark' : 'Bookmark', run: onToggleBookmark },
    next: { label: 'Next card', run: () => onMove(1) },
    previous: { label: 'Previous card', run: () => onMove(-1) },
  };

  return (
    <TurningCard
      className="flex-1 rounded-3xl border-2 border-accent/40 bg-surface1"
      style={face.side === 'back' && { borderColor: withAlpha(tints.emerald, '66') }}
      face={face}
      onMove={onMove}
      onHold={() => {
        confirmFeedback();
        onToggleBookmark();
      }}
      scrollRef={scrollRef}
      header={<FlashCardHeader card={card} index={index} count={count} isSaved={isSaved} />}
      footer={
        // The line separates the hint from a long answer that scrolls behind it.
        <View className="mx-4 border-t border-border pt-1.5 pb-3">
          <Text
            maxFontSizeMultiplier={1.2}
            textBreakStrategy="balanced"
            className="text-center text-xs text-secondary web:text-balance"
          >
            {HINTS[shown]}
          </Text>
        </View>
      }
    >
      <View
        accessible
        // Screen readers read the other side after a turn, and the next card.
        aria-live="polite"
        accessibilityActions={Object.entries(actions).map(([name, { label }]) => ({ name, label }))}
        onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) =>
          actions[nativeEvent.actionName as keyof typeof actions]?.run()
        }
        className="grow items-center justify-center gap-3 px-4 py-3"
      >
        {shown !== 'back' && <Concept text={displayText(card.concept)} fontPx={fontPx} />}
        {shown === 'both' && <View className="my-1 h-px w-4/5 bg-border" />}
        {shown !== 'front' && <Answer text={answerOf(card)} fontPx={fontPx} />}
      </View>
    </TurningCard>
  );
}

interface SideProps {
  text: string;
  fontPx: number;
}

function Concept({ text, fontPx }: SideProps) {
  const fontSize = Math.round(1.4 * fontPx);
  return (
    <>
      <FlashSideLabel side="Concept" />
      <Text
        className="text-center font-bold text-text-strong"
        style={{ fontSize, lineHeight: Math.round(1.35 * fontSize) }}
      >
        {text}
      </Text>
    </>
  );
}

function Answer({ text, fontPx }: SideProps) {
  return (
    <>
      <FlashSideLabel side="Answer" />
      <Text
        className="text-center text-text"
        style={{ fontSize: fontPx, lineHeight: Math.round(1.45 * fontPx) }}
      >
        {text}
      </Text>
    </>
  );
}
