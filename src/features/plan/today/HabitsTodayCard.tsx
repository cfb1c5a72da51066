import { memo } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { useGetHabitsQuery } from '../../../api/habitApi';
import type { Habit } from '../../../api/shapes/organisers';
import { pluralize } from '../../../core/pluralize';
import { recordsOf } from '../../../core/fields';
import { useStableCallbacks } from '../../../core/useStableCallbacks';
import { useToday } from '../../../core/useToday';
import { BadHabitNote } from '../../../organisers/BadHabitNote';
import { currentStreakOf, isBad, isTickedOn } from '../../../organisers/habits';
import { useHabitTick } from '../../../organisers/useHabitTick';
import { CheckSquare } from '../../../ui/CheckSquare';
import { featherIcon, Flame } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { Tappable } from '../../../ui/Tappable';
import { tints, useTintInk } from '../../../ui/theme';
import { useVirtualRows } from '../../../ui/useVirtualRows';
import { useRefetchWithPage } from './pageRefetch';
import { Invitation, TodayCard } from './TodayCard';
import { WhenKnown } from './WhenKnown';

const Check = featherIcon('check');
const HEAD = { icon: featherIcon('repeat'), tint: tints.emerald, title: 'Habits' };
/** Fits a title with its streak below it. */
const ROW_HEIGHT = 52;
const ROWS_IN_SIGHT = 12;

interface HabitsTodayCardProps {
  onOpenHabits: () => void;
}

/** All habits, with a tick for today. */
export function HabitsTodayCard({ onOpenHabits }: HabitsTodayCardProps) {
  const today = useToday();
  const answer = useGetHabitsQuery();
  useRefetchWithPage(answer);
  const { ticking, tick } = useHabitTick(answer, today);
  const stable = useStableCallbacks({ tick: (id: string) => void tick(id) });

  function renderCard() {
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
    return (
      <DailyHabits
        habits={habits}
        today={today}
        ticking={ticking}
        onTick={stable.tick}
        onOpenHabits={onOpenHabits}
      />
    );
  }
  return (
    <WhenKnown answers={[answer]} head={HEAD} minHeight={150}>
      {renderCard}
    </WhenKnown>
  );
}

interface TickProps {
  today: string;
  onTick: (id: string) => void;
}

interface DailyHabitsProps extends TickProps, HabitsTodayCardProps {
  habits: Habit[];
  /** Those whose tick is in flight. */
  ticking: readonly string[];
}

/** Renders only the rows near the viewport: some users have sixty habits, which would stall the scrolling. */
function DailyHabits({ habits, ticking, onOpenHabits, ...row }: DailyHabitsProps) {
  const height = ROW_HEIGHT * Math.max(1, useWindowDimensions().fontScale);
  const { containerProps, drawNear } = useVirtualRows(habits, height, ROWS_IN_SIGHT);
  const done = habits.filter((habit) => isTickedOn(row.today, habit)).length;
  return (
    <View {...containerProps}>
      <TodayCard
        {...HEAD}
        detail={`${done}/${habits.length} today`}
        link="All habits"
        onOpen={onOpenHabits}
      >
        <BadHabitNote habits={habits} />
        {/* The boxes line up with the card's text; their touch areas reach beyond it. */}
        <View className="-ml-3">
          {drawNear((habit) => (
            <HabitRow
              key={habit._id}
              {...row}
              habit={habit}
              isTicking={ticking.includes(habit._id)}
              height={height}
            />
          ))}
        </View>
      </TodayCard>
    </View>
  );
}

interface HabitRowProps extends TickProps {
  /** Old habits have a name instead of a title. */
  habit: Habit & { name?: string };
  isTicking: boolean;
  height: number;
}

const HabitRow = memo(function HabitRow(props: HabitRowProps) {
  const { habit, isTicking, height, today, onTick } = props;
  const inkOf = useTintInk();
  const amber = inkOf(tints.amber);
  const title = habit.title || habit.name || '';
  const isDone = isTickedOn(today, habit);
  const streak = currentStreakOf(habit, today);
  return (
    <Tappable
      role="checkbox"
      label={[
        title,
        isBad(habit) && 'resisted today',
        streak && `${pluralize(streak, 'day')} in a row`,
      ]
        .filter(Boolean)
        .join(', ')}
      aria-checked={isDone}
      busy={isTicking}
      style={{ height }}
      className="flex-row items-center active:opacity-60 disabled:opacity-60"
      vibrates
      onPress={() => onTick(habit._id)}
    >
      <View className="w-11 items-center">
        {isDone ? (
          <IconTile
            icon={Check}
            tint={inkOf(isBad(habit) ? tints.rose : tints.emerald)}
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
});
