/*
 * Shows how a finished level went and offers what to do next. The figures all come from
 * brainSummary, which turns the run into a result, while the progress passed in decides whether
 * the next level can be offered. Retry and the next level go through onStart, and the other ways
 * out go through onLeave.
 */
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { BrainModeProgress } from '../../../api/shapes/brain';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { FigureRow } from '../../../ui/FigureRow';
import { featherIcon } from '../../../ui/icons';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { TextButton } from '../../../ui/TextButton';
import { WideButton } from '../../../ui/WideButton';
import { Stars } from './starsAndLives';
import { LEVELS_PER_MODE } from './rules/catalogue';
import { stageOf } from './rules/levels';
import { isUnlocked } from './rules/progress';
import { brainSummary, type BrainRun } from './rules/run';

/**
 * Made once, outside the component: a component type created during rendering would be new each
 * time, and React would remount the icon.
 */
const Again = featherIcon('rotate-cw');
const SKY = '#0ea5e9';

interface LevelSummaryProps {
  run: BrainRun;
  /**
   * Tells whether the following level is unlocked. The run alone can't, as it covers a single
   * level.
   */
  progress: BrainModeProgress;
  /**
   * Gets the same level for a retry and the one after it for "Next level".
   */
  onStart: (level: number) => void;
  onLeave: () => void;
}

/** The result of a level, and what can be played next. */
export function LevelSummary({ run, progress, onStart, onLeave }: LevelSummaryProps) {
  const { top } = useSafeAreaInsets();
  const paddingBottom = useSpaceBelow();
  const result = brainSummary(run);
  // Stars and mistakes choose the hint below the figures. A level cleared with two stars and no
  // mistake asks only for more speed, one with a mistake asks for both, and three stars or a
  // failed level give no hint.
  const { level, cleared, stars, mistakes, parSeconds } = result;
  // All three conditions must hold, or the filled button becomes "All levels" and leaves. Clearing
  // level 1000 does so because no level follows, and so does a progress in which the next level is
  // still locked.
  const hasNextLevel = cleared && level < LEVELS_PER_MODE && isUnlocked(progress, level + 1);
  return (
    <ScrollView
      style={{ marginTop: top }}
      contentContainerClassName="gap-3 px-4 pt-6"
      contentContainerStyle={{ paddingBottom }}
    >
      <SurfaceCard className="items-center gap-3 px-4 py-6">
        <Text className="text-sm/5 font-semibold text-secondary">
          {`Level ${level} · ${stageOf(level).name}`}
        </Text>
        <Text accessibilityRole="header" className="text-2xl/8 font-extrabold text-text-strong">
          {cleared ? 'Level cleared' : 'Level failed'}
        </Text>
        <Stars earned={stars} size={40} />
      </SurfaceCard>
      <FigureRow
        figures={[
          { label: 'Solved', value: `${result.solved} / ${result.target}` },
          { label: 'Mistakes', value: mistakes },
          { label: `Par ${parSeconds}s`, value: `${result.elapsedSeconds}s` },
        ]}
      />
      {cleared && stars < 3 && (
        <Text className="text-center text-sm/6 text-secondary">
          {mistakes
            ? `Clear it without a mistake in under ${parSeconds}s for three stars.`
            : `Clear it in under ${parSeconds}s for three stars.`}
        </Text>
      )}
      <View className="flex-row gap-2">
        <WideButton
          label="Retry"
          icon={Again}
          tint={SKY}
          isOutlined
          className="flex-1"
          onPress={() => onStart(level)}
        />
        <WideButton
          label={hasNextLevel ? 'Next level' : 'All levels'}
          tint={SKY}
          isFilled
          className="flex-1"
          onPress={() => (hasNextLevel ? onStart(level + 1) : onLeave())}
        />
      </View>
      <TextButton role="link" label="Back to levels" onPress={onLeave} />
    </ScrollView>
  );
}
