import { Text } from 'react-native';
import { tints, useTintInk } from '../../../../../ui/theme';
import { PlayIcon, type ArenaIcon } from '../../PlayIcon';
import type { RunMode } from '../../rules/runModes';
import { Hearts, Said } from './parts';

interface RunCountersProps {
  mode: RunMode;
  /** Of the question on the screen. */
  index: number;
  livesLeft: number | null;
  level: number | null;
  /** Including the answer being shown. */
  streak: number;
  bestStreak: number;
}

/** Where a run stands: its question, its lives, and what else its kind counts. */
export function RunCounters(props: RunCountersProps) {
  const { mode, index, livesLeft, level, streak, bestStreak } = props;
  const { kind, lives, accent } = mode;
  if (kind === 'accuracy') return null;

  const number = index + 1;
  const place = <Figure text={`Q${number}`} said={`Question ${number}`} />;
  const hearts = lives !== null && <Hearts left={livesLeft ?? 0} of={lives} />;
  switch (kind) {
    case 'adaptive':
      // Its questions don't come in their order.
      return hearts;
    case 'boss':
      return (
        <Figure icon="Swords" color={accent} text={`Q${number}`} said={`Question ${number}`} />
      );
    case 'millionaire': {
      const count = mode.tiers?.length;
      const text = `Q${number} of ${count}`;
      const said = `Question ${number} of ${count}`;
      return <Figure icon="Crown" color={accent} text={text} said={said} />;
    }
    case 'ladder': {
      const name = mode.levels?.find((one) => one.level === level)?.name;
      const text = `Lv ${level} · ${name}`;
      return (
        <>
          <Figure icon="TrendingUp" color={accent} text={text} said={`Level ${level}, ${name}`} />
          {hearts}
        </>
      );
    }
    case 'streak': {
      const text = `${streak} · best ${bestStreak}`;
      const said = `${streak} in a row, best ${bestStreak}`;
      return (
        <>
          {place}
          {hearts}
          <Figure icon="Flame" color={tints.amber} text={text} said={said} />
        </>
      );
    }
    case 'target': {
      const text = `${streak} / ${mode.targetStreak}`;
      const said = `${streak} of ${mode.targetStreak} in a row`;
      return (
        <>
          {place}
          {hearts}
          <Figure icon="Target" color={accent} text={text} said={said} />
        </>
      );
    }
    default:
      return (
        <>
          {place}
          {hearts}
        </>
      );
  }
}

interface FigureProps {
  icon?: ArenaIcon;
  color?: string;
  text: string;
  said: string;
}

function Figure({ icon, color, text, said }: FigureProps) {
  const inkOf = useTintInk();
  return (
    <Said as={said} className="flex-row items-center gap-1">
      {icon && color && <PlayIcon name={icon} size={16} color={color} />}
      <Text className="text-sm font-bold text-text" style={color ? { color: inkOf(color) } : null}>
        {text}
      </Text>
    </Said>
  );
}
