/*
 * Draws four rows of small markers for how far a run has come: its streak, the stages of a
 * journey, the tiers of a levelled mode and the difficulty of an adaptive run. What they show
 * follows from the props, so a new prop value is enough to move a marker. Stages and levels share
 * StepChip with its states done, current and ahead, while the streak and the difficulty draw plain
 * boxes and pass one spoken label for the row.
 */
import { Text, View } from 'react-native';
import { displayText } from '../../../../../core/displayText';
import { ChipLine } from '../../../../../ui/ChipLine';
import { withAlpha } from '../../../../../ui/theme';
import { useScrollToChosen } from '../../../../../ui/useScrollToChosen';
import { ADAPTIVE_TIERS, tierForLevel } from '../../rules/runEngine';
import type { RunMode } from '../../rules/runModes';
import type { ProgressOf } from '../../rules/runProgress';
import { WithSpokenLabel, StepChip, type AccentColors } from './parts';

interface StreakBarProps {
  streak: number;
  /**
   * Also the number of segments drawn. With a streak of 2 and a target of 5, segments 0 and 1 take
   * the accent; a streak beyond the target just fills them all.
   */
  target: number;
  accent: string;
}

/** Progress towards the right answers in a row that win the run. */
export const StreakBar = ({ streak, target, accent }: StreakBarProps) => (
  <WithSpokenLabel spokenLabel={`${streak} of ${target} in a row`} className="flex-row gap-1">
    {Array.from({ length: target }, (_, at) => (
      <View
        key={at}
        className="h-2 flex-1 rounded-full bg-border dark:bg-neutral-700"
        style={at < streak && { backgroundColor: accent }}
      />
    ))}
  </WithSpokenLabel>
);

interface StageStripProps {
  progress: ProgressOf<'journey'>;
  colors: AccentColors;
}

export function StageStrip({ progress: { stages, stage }, colors }: StageStripProps) {
  const { line, showChosen } = useScrollToChosen();
  return (
    <ChipLine {...line}>
      <View className="flex-row gap-2">
        {stages.map(({ index, name, cleared, needed, done }) => {
          // A finished stage is not current even if `stage` still points at it. Once the last one
          // is done, no chip shows a count or asks to be scrolled to.
          const isCurrent = index === stage && !done;
          const count = isCurrent ? `${cleared}/${needed}` : undefined;
          return (
            <View key={index} onLayout={isCurrent ? showChosen : undefined}>
              <StepChip
                name={displayText(name)}
                count={count}
                state={done ? 'done' : isCurrent ? 'current' : 'ahead'}
                colors={colors}
                spoken={done ? 'cleared' : `${cleared} of ${needed}`}
                className="max-w-56"
              />
            </View>
          );
        })}
      </View>
    </ChipLine>
  );
}

interface LevelStripProps {
  mode: RunMode;
  index: number;
  colors: AccentColors;
}

export function LevelStrip({ mode, index, colors }: LevelStripProps) {
  const tiers = mode.levelTiers ?? [];
  // Found by identity, so the tier must be the very object in `levelTiers`. At position 1 of three
  // tiers the chips read done, current, ahead; a tier that isn't found gives -1, which leaves them
  // all ahead.
  const current = tiers.indexOf(tierForLevel(mode, index)!);
  return (
    <View className="flex-row gap-1.5">
      {tiers.map(({ name }, at) => (
        <StepChip
          key={name}
          name={name}
          state={at < current ? 'done' : at === current ? 'current' : 'ahead'}
          colors={colors}
          spoken={at < current ? 'cleared' : at === current ? 'current' : 'ahead'}
          className="flex-1"
        />
      ))}
    </View>
  );
}

interface DifficultyStripProps {
  /**
   * A position in ADAPTIVE_TIERS. Null highlights no tier, and the spoken label then falls back to
   * the first.
   */
  tierIndex: number | null;
  colors: AccentColors;
}

/** The current difficulty of an adaptive run. */
export const DifficultyStrip = ({ tierIndex, colors }: DifficultyStripProps) => (
  <WithSpokenLabel
    spokenLabel={`Difficulty: ${ADAPTIVE_TIERS[tierIndex ?? 0]}`}
    className="flex-row items-center justify-between"
  >
    <Text className="text-xs font-semibold text-secondary">Difficulty</Text>
    <View className="flex-row gap-1">
      {ADAPTIVE_TIERS.map((tier, at) => (
        <View
          key={tier}
          className="rounded-md px-2 py-1"
          style={at === tierIndex && { backgroundColor: withAlpha(colors.accent, '22') }}
        >
          <Text
            className="text-[11px] font-bold text-secondary"
            style={at === tierIndex && { color: colors.ink }}
          >
            {tier}
          </Text>
        </View>
      ))}
    </View>
  </WithSpokenLabel>
);
