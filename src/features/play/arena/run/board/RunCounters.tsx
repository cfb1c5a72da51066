/*
 * Builds the small figures that sum up a run, chosen by the mode's kind. Question number and
 * hearts are prepared once and shared by the kinds that show them; each remaining figure pairs a
 * short text with a longer spoken form. Accuracy runs show nothing at all.
 */
import { Text } from 'react-native';
import { tints, useTintInk } from '../../../../../ui/theme';
import { GameIcon, type ArenaIcon } from '../../GameIcon';
import type { RunMode } from '../../rules/runModes';
import { Hearts, WithSpokenLabel } from './parts';

interface RunCountersProps {
  mode: RunMode;
  /** The current question's index. */
  index: number;
  /**
   * Null is treated as no lives left, but matters only if the mode has lives.
   */
  livesLeft: number | null;
  level: number | null;
  /** Including the answer being shown. */
  streak: number;
  bestStreak: number;
}

/** The question's number, the lives, and whatever else the mode counts. */
export function RunCounters(props: RunCountersProps) {
  const { mode, index, livesLeft, level, streak, bestStreak } = props;
  const { kind, lives, accent } = mode;
  if (kind === 'accuracy') return null;

  const number = index + 1;
  const questionNumber = <Figure text={`Q${number}`} spoken={`Question ${number}`} />;
  // False when the mode has no lives, which React renders as nothing, so the cases below can
  // include it without a check of their own.
  const hearts = lives !== null && <Hearts left={livesLeft ?? 0} of={lives} />;
  switch (kind) {
    case 'adaptive':
      // No question number: adaptive runs pick the questions out of order.
      return hearts;
    // No hearts here: the boss panel already shows the player's.
    case 'boss':
      return (
        <Figure icon="Swords" color={accent} text={`Q${number}`} spoken={`Question ${number}`} />
      );
    case 'millionaire': {
      const count = mode.tiers?.length;
      const text = `Q${number} of ${count}`;
      const spoken = `Question ${number} of ${count}`;
      return <Figure icon="Crown" color={accent} text={text} spoken={spoken} />;
    }
    case 'ladder': {
      // Looked up by the level's own number, not by its place in the array, so the order of the
      // levels doesn't matter.
      const name = mode.levels?.find((one) => one.level === level)?.name;
      const text = `Lv ${level} · ${name}`;
      return (
        <>
          <Figure icon="TrendingUp" color={accent} text={text} spoken={`Level ${level}, ${name}`} />
          {hearts}
        </>
      );
    }
    case 'streak': {
      const text = `${streak} · best ${bestStreak}`;
      const spoken = `${streak} in a row, best ${bestStreak}`;
      return (
        <>
          {questionNumber}
          {hearts}
          <Figure icon="Flame" color={tints.amber} text={text} spoken={spoken} />
        </>
      );
    }
    // Shows progress towards the goal, not a record: a streak of 3 with a target of 10 reads "3 /
    // 10".
    case 'target': {
      const text = `${streak} / ${mode.targetStreak}`;
      const spoken = `${streak} of ${mode.targetStreak} in a row`;
      return (
        <>
          {questionNumber}
          {hearts}
          <Figure icon="Target" color={accent} text={text} spoken={spoken} />
        </>
      );
    }
    default:
      return (
        <>
          {questionNumber}
          {hearts}
        </>
      );
  }
}

interface FigureProps {
  icon?: ArenaIcon;
  color?: string;
  text: string;
  spoken: string;
}

/**
 * The icon needs a color to be drawn. The color also tints the text, in a readable shade; without
 * one, as for the plain question number, the text keeps its default.
 */
function Figure({ icon, color, text, spoken }: FigureProps) {
  const inkOf = useTintInk();
  return (
    <WithSpokenLabel spokenLabel={spoken} className="flex-row items-center gap-1">
      {icon && color && <GameIcon name={icon} size={16} color={color} />}
      <Text className="text-sm font-bold text-text" style={color ? { color: inkOf(color) } : null}>
        {text}
      </Text>
    </WithSpokenLabel>
  );
}
