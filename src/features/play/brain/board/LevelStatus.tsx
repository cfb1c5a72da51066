/*
 * Shows a run's level, lives, progress and remaining time, all read from the run on each render,
 * with no state or timer of its own. Both bars measure a current value against its limit in
 * `params`.
 */
import { Text, View } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { percentOf } from '../../../../core/percent';
import { clampBetween } from '../../../../core/clampBetween';
import { Bar } from '../../../../ui/Bar';
import { Lives } from '../starsAndLives';
import { stageOf } from '../rules/levels';
import type { BrainRun } from '../rules/run';
import { boardColors } from './boardTypes';

/**
 * Inclusive: the bar changes colour when the clock reaches 3, not below it.
 */
const HURRY_SECONDS = 3;

/** How the run stands: its lives, how much of it is solved, and the time left for the problem. */
export function LevelStatus({ run }: { run: BrainRun }) {
  const { level, lives, solved, clock, params } = run;
  const clockColor = clock <= HURRY_SECONDS ? boardColors.hurry : boardColors.usual;
  return (
    <View className="gap-1.5">
      <View className="flex-row items-center justify-between gap-2">
        <Text numberOfLines={1} className="shrink text-sm/5 font-semibold text-secondary">
          {`Level ${level} · ${stageOf(level).name}`}
        </Text>
        <Lives left={lives} all={params.lives} />
      </View>
      <View className="flex-row items-center gap-2">
        <Text className="text-sm/5 font-bold text-text-strong tabular-nums">
          {solved} / {params.target}
        </Text>
        <View className="flex-1 gap-1">
          <Bar percent={shareOf(solved, params.target)} height={5} color={boardColors.solved} />
          <Bar
            role="timer"
            aria-label={`${pluralize(clock, 'second')} left`}
            percent={shareOf(clock, params.seconds)}
            height={5}
            color={clockColor}
          />
        </View>
      </View>
    </View>
  );
}

/**
 * The clamp keeps a bar within its track: 12 solved of 10 fills it and goes no further. A const
 * may stand below its user here, since the component first runs after the module has loaded.
 */
const shareOf = (part: number, whole: number) => clampBetween(percentOf(part, whole, 2), 0, 100);
