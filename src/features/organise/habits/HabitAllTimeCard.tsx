/*
 * Draws one card per habit with its completion over all time, its streaks and the span of its
 * logged days. The list hands `today` and the button actions on to each card, which derives its
 * figures from the habit's own ticks while rendering. A habit without data gets a dash, empty
 * figures or a sentence in place of zeros.
 */
import { Text, View } from 'react-native';
import type { Habit } from '../../../api/shapes/organisers';
import { formatYMD } from '../../../core/dates';
import { useIncrementalRows } from '../../../core/useIncrementalRows';
import { currentStreakOf, isBad } from '../../../organisers/habits';
import { FigureRow } from '../../../ui/FigureRow';
import { Ring } from '../../../ui/Ring';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints } from '../../../ui/theme';
import { tintOf } from './habitLooks';
import { HabitButtons, HabitTypeBadge, type HabitActions } from './HabitNameCell';
import { allTimeCompletion, startText, streakSummaryOf } from './habitRecords';

interface HabitAllTimeListProps extends HabitActions {
  habits: Habit[];
  today: string;
}

/**
 * `card` holds everything but the habits, so a prop added to the list's type also reaches the
 * cards. Only the rows in `drawn` are rendered, which need not be the whole list yet.
 */
export function HabitAllTimeList({ habits, ...card }: HabitAllTimeListProps) {
  const { drawn } = useIncrementalRows('all', habits, Infinity);
  return drawn.map((habit) => <HabitAllTimeCard key={habit._id} habit={habit} {...card} />);
}

interface HabitAllTimeCardProps extends HabitActions {
  habit: Habit;
  today: string;
}

function HabitAllTimeCard({ habit, today, ...actions }: HabitAllTimeCardProps) {
  'use memo'; // It reads years of ticks.
  const { pct, total } = allTimeCompletion(habit, today);
  // With a `total` of 0 there is nothing to take a share of, and "0%" would look like a failure,
  // so a dash is shown. The same text is the ring's accessibility label, so the ring and the
  // number inside it are read as one element.
  const share = total ? `${pct}%` : '—';
  // A streak of 0 is passed on as null and without the amber tint; a streak of 12 becomes "12d".
  const streak = currentStreakOf(habit, today);
  // `total` also decides whether a best streak is shown: without a single logged day its value is
  // null, not "0d". The line of dates needs both `first` and `last`.
  const summary = streakSummaryOf(habit);
  return (
    <SurfaceCard level="sm" className="gap-2.5 p-3.5">
      <View className="flex-row items-center gap-2.5">
        <View accessible accessibilityLabel={share}>
          <Ring size={44} strokeWidth={4} percent={pct} color={tintOf(habit)} />
          <View className="absolute inset-0 items-center justify-center">
            <Text maxFontSizeMultiplier={1} className="text-[10px] font-bold text-text">
              {share}
            </Text>
          </View>
        </View>
        <View className="flex-1 gap-0.5">
          <Text className="text-base/6 font-bold text-text-strong">{habit.title}</Text>
          <View className="flex-row flex-wrap items-center gap-2">
            <HabitTypeBadge habit={habit} />
            <Text className="text-xs/5 text-secondary">{startText(habit)}</Text>
          </View>
        </View>
        <HabitButtons habit={habit} {...actions} />
      </View>
      <FigureRow
        figures={[
          { label: 'Days done', value: summary.total },
          {
            label: 'Current streak',
            value: streak ? `${streak}d` : null,
            tint: streak ? tints.amber : undefined,
          },
          {
            label: 'Best streak',
            value: summary.total ? `${summary.streak}d` : null,
            tint: isBad(habit) ? tints.rose : tints.indigo,
          },
        ]}
      />
      <Text className="text-center text-xs/5 text-secondary">
        {summary.first && summary.last
          ? `${formatYMD(summary.first, 'long')} → ${formatYMD(summary.last, 'long')}`
          : 'No logged days yet'}
      </Text>
    </SurfaceCard>
  );
}
