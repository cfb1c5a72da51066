/*
 * Counts the habits ticked on `today` and shows the count, its percentage and a bar. The colours
 * and the flame follow from the same count, so they change together once the last habit is ticked.
 * No state is kept here: a new tick shows when the parent passes new `habits`.
 */
import { Text, View } from 'react-native';
import type { Habit } from '../../../api/shapes/organisers';
import { percentDone } from '../../../core/percent';
import { isTickedOn } from '../../../organisers/habits';
import { Bar } from '../../../ui/Bar';
import { CalendarCheck, Flame } from '../../../ui/icons';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';

/** How much of today is done. */
export function HabitsDoneCard({ habits, today }: { habits: Habit[]; today: string }) {
  const inkOf = useTintInk();
  const done = habits.filter((habit) => isTickedOn(today, habit)).length;
  const percent = percentDone(done, habits.length);
  // Compares the counts, so the switch doesn't hang on how the percentage is rounded.
  const isAllDone = done === habits.length;
  // For the icon and the percentage; the border, the background and the bar take the plain tint.
  const ink = inkOf(isAllDone ? tints.emerald : tints.slate);
  return (
    <SurfaceCard
      level="sm"
      className="gap-2 px-3.5 py-2.5"
      style={
        isAllDone && {
          borderColor: tints.emerald,
          backgroundColor: withAlpha(tints.emerald, '14'),
        }
      }
    >
      <View className="flex-row items-center gap-2">
        <CalendarCheck size={16} color={ink} />
        <Text className="flex-1 text-sm/6 font-bold text-text-strong">
          {`Today — ${done}/${habits.length} habits done`}
        </Text>
        {isAllDone && <Flame size={16} color={inkOf(tints.amber)} />}
        <Text className="text-sm/6 font-bold" style={{ color: ink }}>
          {percent}%
        </Text>
      </View>
      <Bar
        aria-hidden
        percent={percent}
        height={5}
        color={isAllDone ? tints.emerald : tints.indigo}
      />
    </SurfaceCard>
  );
}
