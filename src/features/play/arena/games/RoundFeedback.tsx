import { Text, View } from 'react-native';
import { tints, useTintInk, withAlpha } from '../../../../ui/theme';
import { PlayButton } from '../PlayButton';
import { useReveal } from '../PlayFrame';
import type { GameRoundResult } from '../rules/gameScoring';
import { roundNews } from './gamePlay';

interface RoundFeedbackProps {
  /** The last one is that of the round on show. */
  results: GameRoundResult[];
  isLast: boolean;
  accent: string;
  fontPx: number;
  onNext: () => void;
}

/** Below a board whose round is over: what it has brought, why its answer is right, and the way on. */
export function RoundFeedback({ results, isLast, accent, fontPx, onNext }: RoundFeedbackProps) {
  const inkOf = useTintInk();
  const reveal = useReveal();
  const { correct, round } = results.at(-1)!;
  const { explanation } = round.question;
  const tint = correct ? tints.emerald : tints.rose;
  const fontSize = fontPx - 3;
  return (
    <View className="gap-3" onLayout={({ nativeEvent }) => reveal(nativeEvent.layout)}>
      <View
        role="alert"
        accessibilityLiveRegion="polite"
        className="self-center rounded-full px-3.5 py-1"
        style={{ backgroundColor: withAlpha(tint, '1a') }}
      >
        <Text className="text-center text-base/6 font-bold" style={{ color: inkOf(tint) }}>
          {roundNews(results)}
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
