/*
 * Draws the top of a running test: the buttons to leave and to open the navigator, the stopwatch,
 * the place in the deck, the topic path with the font stepper, and a progress bar. It keeps no
 * state of the test; values come in as props and taps go out through the callbacks.
 */
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { QuizMeta } from '../../api/shapes/questions';
import { joined, trimmedText } from '../../core/fields';
import type { ContentFont } from '../../questions/contentFont';
import { FontSizeStepper } from '../../questions/FontSizeStepper';
import { IconButton } from '../../ui/IconButton';
import { TestStopwatch } from './TestClocks';

interface TestHeaderProps {
  meta: QuizMeta;
  /**
   * Takes the place of the topic path when the meta yields an empty one.
   */
  title: string;
  index: number;
  /**
   * Must be above 0, since the bar's width is divided by it.
   */
  total: number;
  startedAt: number;
  font: ContentFont;
  onLeave: () => void;
  onOpenNavigator: () => void;
}

export function TestHeader({
  meta: { mainTopic, topic, subTopic },
  title,
  index,
  total,
  startedAt,
  font,
  onLeave,
  onOpenNavigator,
}: TestHeaderProps) {
  // The padding keeps the buttons below the status bar while the header's colour reaches behind
  // it.
  const insets = useSafeAreaInsets();
  // Counted from 1 for both text and bar: index 4 of 20 reads '5 / 20' and fills 25%. The bar
  // shows the place in the deck, not how much is answered.
  const position = index + 1;
  return (
    <View className="bg-surface1" style={{ paddingTop: insets.top }}>
      <View className="flex-row items-center pr-3 pl-1">
        <IconButton icon="arrow-left" label="Leave test" onPress={onLeave} />
        <IconButton icon="menu" label="Question navigator" onPress={onOpenNavigator} />
        <View className="flex-1 items-start px-1">
          <TestStopwatch startedAt={startedAt} />
        </View>
        <Text className="text-sm/6 font-bold text-text-strong tabular-nums">
          {`${position} / ${total}`}
        </Text>
      </View>
      <View className="flex-row items-center gap-2 pr-3 pb-1.5 pl-3.5">
        <Text numberOfLines={1} className="flex-1 text-xs/5 text-muted">
          {joined([mainTopic, topic, subTopic].map(trimmedText), ' / ') || title}
        </Text>
        <FontSizeStepper {...font} compact />
      </View>
      <View className="h-1 bg-surface2">
        <View
          className="h-full bg-accent"
          style={{ width: `${Math.round((position / total) * 100)}%` }}
        />
      </View>
    </View>
  );
}
