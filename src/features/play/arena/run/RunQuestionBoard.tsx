/*
 * Lays out the current question, with counters and a clock above it and the options and aids
 * below. It keeps no state: it draws the `play` it is given and reports taps through three
 * callbacks. While an answer is shown two runs are in use. The question, its number, the lives and
 * the hidden options come from `play.run`, so they stay in place, while the streak and the widget
 * come from `latestRun`, which already counts the answer.
 */
import { Text, View } from 'react-native';
import { useTintInk } from '../../../../ui/theme';
import { WideButton } from '../../../../ui/WideButton';
import { currentQuestion, tierForIndex, type RunState } from '../rules/runEngine';
import type { Lifeline, RunMode } from '../rules/runModes';
import { Lifelines } from './board/Lifelines';
import { RunClock } from './board/RunClock';
import { RunCounters } from './board/RunCounters';
import { RunOptions } from './board/RunOptions';
import { RunQuestion } from './board/RunQuestion';
import { RunWidget } from './board/RunWidget';
import { formatPrize } from './prizes';
import { latestRun, type RunPlay } from './runPlay';

interface RunQuestionBoardProps {
  mode: RunMode;
  play: RunPlay;
  fontPx: number;
  /**
   * Gets the option's index in the question's list, counted from 0, not its letter or text.
   */
  onAnswer: (option: number) => void;
  onLifeline: (name: Lifeline) => void;
  onWalkAway: () => void;
}

/** The current question with its options, below the state of the run. */
export function RunQuestionBoard(props: RunQuestionBoardProps) {
  const { mode, play, fontPx, onAnswer, onLifeline, onWalkAway } = props;
  const { run, shown } = play;
  const latest = latestRun(play);
  const question = currentQuestion(run);
  // Without a current question there is nothing to draw, and the parts below need one.
  if (!question) return null;
  // A shown answer pauses the clock and removes the lifelines and the walk-away button, so neither
  // can be used on a question that has been answered. Walking away is also left out on the first
  // question, where `run.index` is 0.
  return (
    <View className="gap-3">
      <View className="min-h-6 flex-row flex-wrap items-center gap-x-3">
        <RunCounters
          mode={mode}
          index={run.index}
          livesLeft={run.livesLeft}
          level={run.level}
          streak={latest.streak}
          bestStreak={latest.bestStreak}
        />
        <RunClock isPaused={shown !== null} />
      </View>
      <RunWidget mode={mode} index={run.index} latest={latest} />
      <RunQuestion question={question} fontPx={fontPx} />
      <RunOptions
        question={question}
        hidden={run.hiddenOptions}
        shown={shown}
        fontPx={fontPx}
        onAnswer={onAnswer}
      />
      {!shown && mode.lifelines && (
        <Lifelines
          names={mode.lifelines}
          left={run.lifelines}
          accent={mode.accent}
          onPress={onLifeline}
        />
      )}
      {!shown && mode.kind === 'millionaire' && (
        <>
          {run.index > 0 && (
            <WideButton
              isOutlined
              label={`Walk away with ${formatPrize(run.score)}`}
              onPress={onWalkAway}
            />
          )}
          <PrizeLine mode={mode} run={run} />
        </>
      )}
    </View>
  );
}

/** What the current question is worth, and what can't be lost any more. */
function PrizeLine({ mode, run }: { mode: RunMode; run: RunState }) {
  const ink = useTintInk()(mode.accent);
  // Questions without a prize tier get no line. The guaranteed amount is `bankedScore`, which
  // differs from the `score` that walking away pays, and it is mentioned only once it is above 0.
  const tier = tierForIndex(mode, run.index);
  if (!tier) return null;
  return (
    <Text className="text-center text-sm text-secondary">
      Playing for{' '}
      <Text className="font-bold" style={{ color: ink }}>
        {formatPrize(tier.prize)}
      </Text>
      {run.bankedScore > 0 && ` · guaranteed ${formatPrize(run.bankedScore)}`}
    </Text>
  );
}
