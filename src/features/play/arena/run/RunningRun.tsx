/*
 * Lays out a run in progress from top to bottom: the opponent's score if there is one, a bar of
 * answered questions, the question board and, in some modes, a reveal panel. It holds no state:
 * everything comes from the play it is given, and answers, lifelines and walking away go back
 * through the controls.
 */
import { Text, View } from 'react-native';
import { percentOf } from '../../../../core/percent';
import { Bar } from '../../../../ui/Bar';
import { useTintInk, withAlpha } from '../../../../ui/theme';
import { GameIcon } from '../GameIcon';
import { isGraded, questionsNeeded, REVEAL_MS, type RunMode } from '../rules/runModes';
import { scoreText } from './prizes';
import { RevealPanel } from './RevealPanel';
import type { RunPlay } from './runPlay';
import { RunQuestionBoard } from './RunQuestionBoard';
import type { RunSupply } from './runSupply';
import type { RunControls } from './useRun';

interface RunningRunProps {
  mode: RunMode;
  play: RunPlay;
  /**
   * Null when there is nobody to compare with, and the score line is then left out.
   */
  opponent: RunSupply['opponent'];
  fontPx: number;
  controls: RunControls;
}

export function RunningRun({ mode, play, opponent, fontPx, controls }: RunningRunProps) {
  const { questions, results } = play.run;
  // Undefined when the mode sets no question count, and then no bar is drawn. Otherwise the bar
  // counts to the smaller of this and the questions at hand: with 20 wanted and 12 supplied it
  // ends at 12.
  const wanted = isGraded(mode) ? questionsNeeded(mode) : mode.questionCount;
  return (
    <>
      {opponent && <OpponentScore mode={mode} opponent={opponent} />}
      {wanted !== undefined && (
        <AnsweredBar
          done={results.length}
          // An exam with few questions has a shorter run.
          count={Math.min(wanted, questions.length)}
          accent={mode.accent}
        />
      )}
      <RunQuestionBoard
        mode={mode}
        play={play}
        fontPx={fontPx}
        onAnswer={controls.answer}
        onLifeline={controls.takeLifeline}
        onWalkAway={controls.walkAway}
      />
      {play.shown && REVEAL_MS[mode.id] === null && (
        <RevealPanel mode={mode} play={play} fontPx={fontPx} controls={controls} />
      )}
    </>
  );
}

interface OpponentScoreProps {
  mode: RunMode;
  opponent: NonNullable<RunSupply['opponent']>;
}

function OpponentScore({ mode, opponent: { name, score } }: OpponentScoreProps) {
  const inkOf = useTintInk();
  const ink = inkOf(mode.accent);
  return (
    <View
      className="flex-row items-center gap-2 rounded-xl px-3 py-2"
      style={{ backgroundColor: withAlpha(mode.accent, '1a') }}
    >
      <GameIcon name="Swords" size={16} color={ink} />
      <Text className="shrink text-sm/6 text-text">
        {`${name} scored `}
        <Text className="font-extrabold text-text-strong">{scoreText(mode, score)}</Text>
      </Text>
    </View>
  );
}

function AnsweredBar({ done, count, accent }: { done: number; count: number; accent: string }) {
  // The label shows this figure as it is, while the bar is capped at 100 so that its fill can't
  // outgrow the track. With 3 of 12 done, both stand at 25.
  const percent = percentOf(done, count);
  return (
    <View className="gap-1">
      <View className="flex-row justify-between">
        <Text className="text-xs/5 font-semibold text-secondary">{`${done} of ${count}`}</Text>
        <Text className="text-xs/5 font-semibold text-secondary">{`${percent}%`}</Text>
      </View>
      <Bar percent={Math.min(100, percent)} height={4} color={accent} />
    </View>
  );
}
