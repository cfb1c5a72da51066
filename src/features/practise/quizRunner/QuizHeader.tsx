/*
 * Draws the top of the practice screen: closing, the navigator, title and score, the clock, the
 * switch to a test, and the deck bar with the practice timer. It holds no state and passes presses
 * on to the parent. The clock comes in as a ready element, so its ticks can redraw it without
 * redrawing the header.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { QuizMeta } from '../../../api/shapes/questions';
import type { ContentFont } from '../../../questions/contentFont';
import { DeckBar } from '../../../questions/DeckBar';
import { IconButton } from '../../../ui/IconButton';
import { Stopwatch } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { tints } from '../../../ui/theme';
import { PracticeTimer } from './PracticeTimer';

interface QuizHeaderProps {
  title: string;
  meta: QuizMeta;
  /**
   * Counted from 0 and shown plus one: index 3 in a deck of 4 reads `4 / 4`.
   */
  index: number;
  deckSize: number;
  score: number;
  font: ContentFont;
  /** The time spent on the question shown. */
  clock: ReactNode;
  onClose: () => void;
  onOpenDrawer: () => void;
  /** Missing where the deck can't be taken as a test. */
  onTest?: () => void;
  /**
   * Goes to `PracticeTimer`, which calls it when a countdown runs out but not when the user
   * cancels it.
   */
  onTimeUp: () => void;
}

export function QuizHeader({
  title,
  meta,
  index,
  deckSize,
  score,
  font,
  clock,
  onClose,
  onOpenDrawer,
  onTest,
  onTimeUp,
}: QuizHeaderProps) {
  // Applied as padding inside the coloured view, so the header's background also fills the area
  // behind the status bar.
  const insets = useSafeAreaInsets();
  return (
    <View className="bg-surface1" style={{ paddingTop: insets.top }}>
      <View className="flex-row items-center pt-1 pr-3 pl-1">
        <IconButton icon="x" label="Close practice" onPress={onClose} />
        <IconButton icon="menu" label="Question navigator" onPress={onOpenDrawer} />
        <View className="flex-1 px-1">
          <Text
            accessibilityRole="header"
            numberOfLines={3}
            className="text-sm/5 font-bold text-text-strong"
          >
            {title}
          </Text>
          <Text numberOfLines={2} className="text-xs/4 text-secondary tabular-nums">
            {`${index + 1} / ${deckSize} · Score ${score}`}
          </Text>
        </View>
        {clock}
        {onTest && <TestSwitch onPress={onTest} />}
      </View>
      <DeckBar
        isTitled
        meta={meta}
        title={title}
        separator=" · "
        index={index}
        total={deckSize}
        font={font}
      >
        <PracticeTimer onTimeUp={onTimeUp} />
      </DeckBar>
    </View>
  );
}

/**
 * The pressable box is higher than the pill drawn in it, which gives a larger touch target without
 * a larger look.
 */
function TestSwitch({ onPress }: { onPress: () => void }) {
  return (
    <Tappable
      label="Test"
      className="ml-2.5 min-h-11 justify-center active:opacity-60"
      onPress={onPress}
    >
      <View className="h-8 flex-row items-center gap-1 rounded-full border border-accent px-2.5">
        <Stopwatch size={13} color={tints.indigo} />
        <Text className="text-xs font-bold text-accent">Test</Text>
      </View>
    </Tappable>
  );
}
