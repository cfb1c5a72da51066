/*
 * Draws the explanation of the question just answered and the one or two buttons that lead on from
 * it. It works with two states of the same play: `play.run` still stands at the answered question
 * and supplies the explanation, while `latestRun` already counts the answer and decides the
 * buttons.
 */
import { Text, View } from 'react-native';
import { textOf } from '../../../../core/fields';
import { PlayButton } from '../PlayButton';
import { useReveal } from '../PlayFrame';
import { currentQuestion, isOver } from '../rules/runEngine';
import type { RunMode } from '../rules/runModes';
import { latestRun, type RunPlay } from './runPlay';
import type { RunControls } from './useRun';

interface RevealPanelProps {
  mode: RunMode;
  play: RunPlay;
  fontPx: number;
  controls: Pick<RunControls, 'goOn' | 'bank'>;
}

/** Below an answer that is shown until the player goes on: the explanation, and the buttons to go on. */
export function RevealPanel({ mode, play, fontPx, controls }: RevealPanelProps) {
  // Hands the panel's measured layout to the surrounding frame whenever it is laid out.
  const reveal = useReveal();
  // If the shown answer ended the run, only this state knows it: `play.run` isn't over yet, but
  // the button must already say "See results".
  const next = latestRun(play);
  const explanation = textOf(currentQuestion(play.run)?.explanation);
  // The choice to bank or go on needs a mode with `banking` and a pot that isn't zero; otherwise a
  // single button is left.
  const { accent, banking } = mode;
  // A content font of 16 gives 13 here, with a line height of 19.5.
  const fontSize = fontPx - 3;
  return (
    <View className="gap-3" onLayout={({ nativeEvent }) => reveal(nativeEvent.layout)}>
      {explanation ? (
        <Text
          className="rounded-2xl bg-surface2 px-3 py-2.5 text-text"
          style={{ fontSize, lineHeight: fontSize * 1.5 }}
        >
          {explanation}
        </Text>
      ) : null}
      {banking && next.pot ? (
        <View className="flex-row gap-2">
          <PlayButton
            label={`Bank ${next.pot}`}
            accent={accent}
            isOutlined
            className="flex-1"
            onPress={controls.bank}
          />
          <PlayButton
            label={banking.grow === 'double' ? 'Double it' : 'Risk it'}
            accent={accent}
            className="flex-1"
            onPress={controls.goOn}
          />
        </View>
      ) : (
        <PlayButton
          label={isOver(next) ? 'See results' : 'Continue'}
          accent={accent}
          onPress={controls.goOn}
        />
      )}
    </View>
  );
}
