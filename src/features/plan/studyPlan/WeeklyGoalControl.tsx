import { useState } from 'react';
import { Text, TextInput, View } from 'react-native';
import { Bar } from '../../../ui/Bar';
import { FilterChip } from '../../../ui/FilterSheet';
import { Icon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { tints, useThemeColors } from '../../../ui/theme';
import type { WeeklyGoal } from './ActivitySection';

const PRESETS = [
  [0, 'None'],
  [50, '50'],
  [100, '100'],
  [150, '150'],
  [200, '200'],
  [300, '300'],
  [10_000, '10k'],
] as const;

interface GoalProps {
  /** 0 for none. */
  goal: number;
  onGoal: (goal: number) => void;
}

function CustomGoal({ goal, onGoal }: GoalProps) {
  const [entry, setEntry] = useState(goal ? String(goal) : '');
  const { muted } = useThemeColors();
  const save = () => onGoal(Number(entry));
  return (
    <View className="flex-row items-center gap-2">
      <TextInput
        accessibilityLabel="Weekly goal"
        autoFocus
        selectTextOnFocus
        inputMode="numeric"
        // Longer numbers would lose precision.
        maxLength={6}
        returnKeyType="done"
        placeholder="e.g. 250"
        placeholderTextColor={muted}
        value={entry}
        // In a browser, letters can be typed too.
        onChangeText={(text) => setEntry(text.replace(/\D/g, ''))}
        onSubmitEditing={save}
        className="h-11 w-28 rounded-xl border border-border bg-bg px-3 text-base text-text web:outline-accent"
      />
      <PillButton label="Set" accessibilityLabel="Set weekly goal" isFilled onPress={save} />
    </View>
  );
}

function GoalChoice({ goal, onGoal }: GoalProps) {
  const [isEntering, setEntering] = useState(false);
  const { accent } = useThemeColors();
  const isCustom = PRESETS.every(([preset]) => preset !== goal);

  function choose(next: number) {
    setEntering(false);
    onGoal(next);
  }

  return (
    <>
      <View role="group" aria-label="Weekly goal" className="flex-row flex-wrap gap-1.5">
        <View className="w-full flex-row items-center gap-1.5">
          <Icon name="target" size={14} color={accent} />
          <Text className="text-xs/5 font-bold text-text-strong">Weekly goal</Text>
        </View>
        {PRESETS.map(([preset, label]) => (
          <FilterChip
            key={preset}
            label={label}
            active={preset === goal}
            onPress={() => choose(preset)}
          />
        ))}
        <FilterChip
          label={isCustom ? String(goal) : 'Custom'}
          accessibilityLabel={isCustom ? `Custom, ${goal}` : 'Custom'}
          active={isCustom}
          onPress={() => setEntering(!isEntering)}
        />
      </View>
      {isEntering && <CustomGoal goal={goal} onGoal={choose} />}
    </>
  );
}

interface WeeklyGoalControlProps extends GoalProps {
  /** Null until the week's answers have loaded. */
  weekly: WeeklyGoal | null;
}

/** Sets the weekly goal, and shows its progress. */
export function WeeklyGoalControl({ goal, weekly, onGoal }: WeeklyGoalControlProps) {
  const { accent } = useThemeColors();
  const progress = weekly?.progressPct ?? 0;
  return (
    <View className="gap-3">
      <GoalChoice goal={goal} onGoal={onGoal} />
      {goal > 0 && (
        <View accessible className="gap-1.5">
          <View className="flex-row flex-wrap justify-between gap-x-3">
            <Text className="text-xs/5 text-secondary">Progress since Monday</Text>
            <Text className="text-xs/5 font-bold text-text-strong">
              {weekly ? `${weekly.weekTotal} / ${goal} (${progress}%)` : `— / ${goal}`}
            </Text>
          </View>
          <Bar percent={progress} height={8} color={progress >= 100 ? tints.emerald : accent} />
        </View>
      )}
    </View>
  );
}
