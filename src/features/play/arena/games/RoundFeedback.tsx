/*
 * Shows how the round went, in green or red, then the explanation if there is one, and the button
 * that leads on. It takes the whole list of results, because the text with the points is made from
 * all of them, while color and explanation come from the last entry.
 */
import { Text, View } from 'react-native';
import { tints, useTintInk, withAlpha } from '../../../../ui/theme';
import { PlayButton } from '../PlayButton';
import { useReveal } from '../PlayFrame';
import type { GameRoundResult } from '../rules/gameScoring';
import { roundResultText } from './gamePlay';

interface RoundFeedbackProps {
  /** The last entry belongs to the current round. */
  results: GameRoundResult[];
  /**
   * Changes just the label of the button; `onNext` is the same in both cases.
   */
  isLast: boolean;
  accent: string;
  fontPx: number;
  onNext: () => void;
}

/** Below the board once its round is over: the points, the explanation, and the button to go on. */
export function RoundFeedback({ results, isLast, accent, fontPx, onNext }: RoundFeedbackProps) {
  const inkOf = useTintInk();
  // Comes from the surrounding `PlayFrame`. It receives the position and size of this block as
  // soon as they are measured, and again whenever they change.
  const reveal = useReveal();
  // The list must not be empty: this is mounted only after the current round has its result.
  const { correct, round } = results.at(-1)!;
  const { explanation } = round.question;
  // Partial credit doesn't make it green: two of three statements judged rightly still count as
  // not correct.
  const tint = correct ? tints.emerald : tints.rose;
  const fontSize = fontPx - 3;
  return (
    <View className="gap-3" onLayout={({ nativeEvent }) => reveal(nativeEvent.layout)}>
      <View
        role="alert"
        accessibilityLiveRegion="polite"
        collapsable={false}
        className="self-center rounded-full px-3.5 py-1"
        style={{ backgroundColor: withAlpha(tint, '1a') }}
      >
        <Text className="text-center text-base/6 font-bold" style={{ color: inkOf(tint) }}>
          {roundResultText(results)}
        </Text>
      </View>
      {explanation ? (
        <Text className="text-text" style={{ fontSize, lineHeight: fontSize * 1.5 }}>
          {explanation}
        </Text>
      ) : null}
      <PlayButton label={isLast ? 'See results' : 'Next'} accent={accent} onPress={onNext} />
    </View>
  );
}
