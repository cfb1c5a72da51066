/*
 * Draws the top of a running test: leaving, the question navigator, the stopwatch and the
 * position, with the deck bar below them. It only lays out what it is given and keeps no state.
 */
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { QuizMeta } from '../../../api/shapes/questions';
import type { ContentFont } from '../../../questions/contentFont';
import { DeckBar } from '../../../questions/DeckBar';
import { IconButton } from '../../../ui/IconButton';
import { TestStopwatch } from './TestClocks';

interface TestHeaderProps {
  meta: QuizMeta;
  title: string;
  /**
   * Zero-based; one is added for display, so 0 of 10 reads "1 / 10".
   */
  index: number;
  total: number;
  /**
   * Passed on as a function and not read here, so the tick of each second renders the stopwatch
   * and not the whole header.
   */
  takenMs: () => number;
  font: ContentFont;
  onLeave: () => void;
  onOpenNavigator: () => void;
}

export function TestHeader({
  meta,
  title,
  index,
  total,
  takenMs,
  font,
  onLeave,
  onOpenNavigator,
}: TestHeaderProps) {
  // The top inset is padding inside the coloured view, so the header's background also fills the
  // area behind the status bar.
  const insets = useSafeAreaInsets();
  return (
    <View className="bg-surface1" style={{ paddingTop: insets.top }}>
      <View className="flex-row items-center pr-3 pl-1">
        <IconButton icon="arrow-left" label="Leave test" onPress={onLeave} />
        <IconButton icon="menu" label="Question navigator" onPress={onOpenNavigator} />
        <View className="flex-1 items-start px-1">
          <TestStopwatch takenMs={takenMs} />
        </View>
        <Text className="text-sm/6 font-bold text-text-strong tabular-nums">
          {`${index + 1} / ${total}`}
        </Text>
      </View>
      <DeckBar
        meta={meta}
        title={title}
        separator=" / "
        index={index}
        total={total}
        font={font}
        compact
      />
    </View>
  );
}
