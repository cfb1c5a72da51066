/*
 * Compares the number of questions answered today with the daily goal, as text and as a bar, and
 * shows the current streak below. The goal comes from the stored goals and the count from today's
 * report. Editing swaps the button for GoalEditor, whose entry goes back through save into the
 * stored goal.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { pluralize } from '../../core/pluralize';
import { useAnsweredToday, useTodaysReport } from '../../questions/answeredToday';
import { readDailyGoal, saveDailyGoal, useGoal } from '../../questions/questionGoals';
import { Bar } from '../../ui/Bar';
import { featherIcon, Flame, Icon } from '../../ui/icons';
import { IconTile } from '../../ui/IconTile';
import { SurfaceCard } from '../../ui/SurfaceCard';
import { TextButton } from '../../ui/TextButton';
import { tints, useThemeColors, useTintInk, withAlpha } from '../../ui/theme';
import { GoalEditor } from './GoalEditor';

/**
 * Created once, outside the component, so that each render passes the same icon.
 */
const TargetIcon = featherIcon('target');

/** Shows today's answered questions against the user's daily goal. */
export function DailyGoalCard() {
  const goal = useGoal(readDailyGoal);
  const [isEditing, setEditing] = useState(false);
  const answered = useAnsweredToday(useTodaysReport());
  const { accent } = useThemeColors();
  const inkOf = useTintInk();

  // Until a report is known, today is null rather than 0: the card then shows a dash, and the goal
  // can't count as reached.
  const { answers: today = null, streak = 0 } = answered ?? {};
  const isReached = today !== null && today >= goal;

  function save(entry: string) {
    saveDailyGoal(entry);
    setEditing(false);
  }

  // The bar stops at 100: 25 answers for a goal of 20 would make 125 percent. An unknown count
  // leaves it empty.
  return (
    <SurfaceCard className="gap-3 p-4">
      <View className="flex-row flex-wrap items-center justify-between gap-2">
        <View className="shrink flex-row items-center gap-3">
          <IconTile icon={TargetIcon} tint={accent} />
          <View className="shrink items-start gap-1">
            <View className="flex-row items-center gap-1.5">
              <Text className="text-sm/5 font-bold text-text-strong">
                Daily goal{' '}
                <Text style={isReached && { color: inkOf(tints.emerald) }}>{today ?? '–'}</Text>/
                {goal}
              </Text>
              {isReached && <Icon name="check-circle" size={15} color={tints.emerald} />}
            </View>
            {streak > 0 && <Streak days={streak} />}
          </View>
        </View>
        {isEditing ? (
          <GoalEditor goal={goal} onSave={save} onCancel={() => setEditing(false)} />
        ) : (
          <TextButton
            icon="edit-2"
            label="Edit goal"
            accessibilityLabel={`Edit daily goal, currently ${goal}`}
            className="ml-auto"
            onPress={() => setEditing(true)}
          />
        )}
      </View>
      <Bar
        percent={Math.min(100, (100 * (today ?? 0)) / goal)}
        height={6}
        color={isReached ? tints.emerald : accent}
      />
    </SurfaceCard>
  );
}

/**
 * Rendered only for a streak above 0. The colour changes at 3 and at 7 days, but only for the
 * flame and the background; the text keeps its amber ink.
 */
function Streak({ days }: { days: number }) {
  const color = days >= 7 ? '#f97316' : days >= 3 ? '#f59e0b' : '#d97706';
  const inkOf = useTintInk();
  return (
    <View
      className="flex-row items-center gap-1 rounded-full px-2"
      style={{ backgroundColor: withAlpha(color, '1a') }}
    >
      <Flame size={12} color={color} />
      <Text className="text-xs/5 font-bold" style={{ color: inkOf(tints.amber) }}>
        {pluralize(days, 'day')}
      </Text>
    </View>
  );
}
