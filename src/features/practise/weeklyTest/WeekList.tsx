/*
 * Lists the weeks it is given, in the order given, with one cell for each paper of
 * WEEKLY_VARIANTS. Each week is first reduced to its papers' texts, which then serve both the
 * visible cells and the one sentence that a screen reader speaks for the row.
 */
import { Text, View } from 'react-native';
import { percentText } from '../../../core/percent';
import type { ProgressWeek } from './weeklyProgress';
import { ProgressCard } from './ProgressCard';
import { WEEKLY_VARIANTS } from './weeklyVariants';

/** `weeks`: the newest first. */
export const WeekList = ({ weeks }: { weeks: readonly ProgressWeek[] }) => (
  <ProgressCard title="Week by week">
    {weeks.map((week) => {
      const papers = WEEKLY_VARIANTS.map(({ key, title, color }) => {
        // A paper that was not taken gives null, one taken without an accuracy gives percentText's
        // dash. On screen the two look alike, but the spoken label says "not attempted" for the
        // first and "—" for the second.
        const taken = week[key];
        return { key, title, color, accuracy: taken ? percentText(taken.accuracy) : null };
      });
      const spoken = papers.map(({ title, accuracy }) => `${title} ${accuracy ?? 'not attempted'}`);
      return (
        <View
          key={week.weekIndex}
          accessible
          accessibilityLabel={`${week.weekLabel}: ${spoken.join(', ')}`}
          className="flex-row items-center"
        >
          <Text className="w-[32%] pr-1 text-xs/5 text-secondary">{week.weekLabel}</Text>
          {papers.map(({ key, color, accuracy }) => (
            <View key={key} className="flex-1 flex-row items-center gap-1.5">
              <View className="size-2 rounded-full" style={{ backgroundColor: color }} />
              <Text className="text-xs/5 font-semibold text-text">{accuracy ?? '—'}</Text>
            </View>
          ))}
        </View>
      );
    })}
  </ProgressCard>
);
