import { Text, View } from 'react-native';
import { useGetHabitsQuery } from '../../../api/habitApi';
import type { Habit } from '../../../api/shapes/organisers';
import { counted } from '../../../core/counted';
import { useSingleTap } from '../../../core/doubleTap';
import { recordsOf } from '../../../core/fields';
import { useToday } from '../../../core/useToday';
import { currentStreakOf, isTickedOn } from '../../../organisers/habits';
import { useHabitTick } from '../../../organisers/useHabitTick';
import { CheckSquare } from '../../../ui/CheckSquare';
import { tapFeedback } from '../../../ui/haptics';
import { featherIcon, Flame } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { Tappable } from '../../../ui/Tappable';
import { tints, useTintInk } from '../../../ui/theme';
import { useRenewed } from './renewal';
import { Invitation, TodayCard } from './TodayCard';
import { WhenKnown } from './WhenKnown';

const Check = featherIcon('check');
const HEAD = { icon: featherIcon('repeat'), tint: tints.emerald, title: 'Habits' };

export interface HabitsTodayCardProps {
  onOpenHabits: () => void;
}

/** All habits, to be ticked for today. */
export function HabitsTodayCard({ onOpenHabits }: HabitsTodayCardProps) {
  const today = useToday();
  const answer = useGetHabitsQuery();
  useRenewed(answer);
  const { isTicking, tick } = useHabitTick(answer, today);

  function draw() {
    const habits = recordsOf(answer.currentData?.habits);
    if (!habits.length) {
      return (
        <Invitation
          {...HEAD}
          title="Build a daily habit"
          text="Track habits like revision or reading — tick them off here each day."
          action="Add"
          onPress={onOpenHabits}
        />
      );
    }
    const done = habits.filter((habit) => isTickedOn(today, habit)).length;
    return (
      <TodayCard
        {...HEAD}
        detail={`${done}/${habits.length} today`}
        link="All habits"
        onOpen={onOpenHabits}
      >
        {/* The boxes stand at the card's edge. */}
        <View className="-ml-3">
          {habits.map((habit) => (
            <HabitRow
              key={habit._id}
              habit={habit}
              today={today}
              disabled={isTicking}
              onPress={() => void tick(habit._id)}
            />
          ))}
        </View>
      </TodayCard>
    );
  }
  return (
    <WhenKnown answers={[answer]} head={HEAD} minHeight={150}>
      {draw}
    </WhenKnown>
  );
}

interface HabitRowProps {
  /** Old ones have a name in place of a title. */
  habit: Habit & { name?: string };
  today: string;
  disabled: boolean;
  onPress: () => void;
}

function HabitRow({ habit, today, disabled, onPress }: HabitRowProps) {
  const inkOf = useTintInk();
  const amber = inkOf(tints.amber);
  const title = habit.title || habit.name || '';
  const isDone = isTickedOn(today, habit);
  const streak = currentStreakOf(habit, today);
  const press = useSingleTap(() => {
    tapFeedback();
    onPress();
  });
  return (
    <Tappable
      role="checkbox"
      label={streak ? `${title}, ${counted(streak, 'day')} in a row` : title}
      aria-checked={isDone}
      disabled={disabled}
      className="min-h-11 flex-row items-center py-1 active:opacity-60 disabled:opacity-60"
      onPress={press}
    >
      <View className="w-11 items-center">
        {isDone ? (
          <IconTile
            icon={Check}
            tint={inkOf(habit.habitType === 'bad' ? tints.rose : tints.emerald)}
            size={20}
            iconSize={14}
            radius={6}
            alpha="26"
          />
        ) : (
          <CheckSquare isOn={false} />
        )}
      </View>
      <View className="flex-1">
        <Text numberOfLines={1} className="text-sm/6 font-semibold text-text-strong">
          {title}
        </Text>
        {streak > 0 && (
          <View className="flex-row items-center gap-1">
            <Flame size={12} color={amber} />
            <Text className="text-xs/5 font-semibold" style={{ color: amber }}>
              {streak}
            </Text>
          </View>
        )}
      </View>
    </Tappable>
  );
}
