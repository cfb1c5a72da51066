import { useState } from 'react';
import { Pressable, Text, View } from 'react-native';
import { useGetDailyTestProgressQuery } from '../../api/profileApi';
import { counted } from '../../core/counted';
import { countedDay } from '../../core/dates';
import { recordsOf } from '../../core/fields';
import { useToday } from '../../core/useToday';
import { answeredDays, DAYS, withLater } from '../../questions/answeredDays';
import { readDailyGoal, saveDailyGoal, useGoal } from '../../questions/questionGoals';
import { useUncountedAnswers } from '../../questions/uncountedAnswers';
import { Bar } from '../../ui/Bar';
import { featherIcon, Flame, Icon } from '../../ui/icons';
import { IconTile } from '../../ui/IconTile';
import { SurfaceCard } from '../../ui/SurfaceCard';
import { tints, useThemeColors, useTintInk, withAlpha } from '../../ui/theme';
import { GoalEditor } from './GoalEditor';

const TargetIcon = featherIcon('target');

/** How many questions were answered today, of how many the user wants to answer. */
export function DailyGoalCard({ userId }: { userId: string }) {
  const goal = useGoal(readDailyGoal);
  const [isEditing, setEditing] = useState(false);
  const day = useToday(countedDay);
  const progress = useGetDailyTestProgressQuery({ userId, days: DAYS });
  const { accent } = useThemeColors();
  const inkOf = useTintInk();

  const answer = progress.currentData;
  const later = useUncountedAnswers(answer?.answeredAt);
  const { today, streak } = answer
    ? answeredDays(withLater(recordsOf(answer.data), later), day)
    : { today: null, streak: 0 };
  const isReached = today !== null && today >= goal;

  function save(entry: string) {
    saveDailyGoal(entry);
    setEditing(false);
  }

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
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`Edit daily goal, currently ${goal}`}
            className="-mr-1 ml-auto min-h-11 flex-row items-center gap-1 px-1 active:opacity-60"
            onPress={() => setEditing(true)}
          >
            <Icon name="edit-2" size={12} color={accent} />
            <Text className="text-xs font-semibold text-accent">Edit goal</Text>
          </Pressable>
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
        {/* Whoever has kept it up for longer must not read that it is at its end. */}
        {days < DAYS ? counted(days, 'day') : `${DAYS}+ days`}
      </Text>
    </View>
  );
}
