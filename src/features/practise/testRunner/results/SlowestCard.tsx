/*
 * Draws the slowest questions as horizontal bars, with a legend for their colours. The bars are
 * scaled to the first row, so the caller has to pass the rows sorted. A bar's colour shows how the
 * question was answered, and the legend reads the same colour table.
 */
import { Text, View } from 'react-native';
import { durationText } from '../../../../core/duration';
import { ResultCard } from './ResultCard';
import { statusOf, type NumberedRow, type Status } from './resultRows';
import { statusLooks } from './statusLooks';

/**
 * Skipped questions get a grey of their own here instead of the fill from `statusLooks`. The
 * `Record` type demands a colour for each status.
 */
const barColors: Record<Status, string> = {
  correct: statusLooks.correct.fill,
  wrong: statusLooks.wrong.fill,
  skipped: '#6b7280',
};
/**
 * Sets the order of the legend; `as const` keeps the entries typed as statuses, so they can index
 * both tables.
 */
const legend = ['correct', 'wrong', 'skipped'] as const;

/** `rows`: the slowest first. */
export function SlowestCard({ rows }: { rows: NumberedRow[] }) {
  // The divisor for the bar widths, which must be above zero once there are rows; the fallback
  // serves an empty list, where no bar is drawn. Beside 90 seconds, 60 seconds give 67%, and 1
  // second would give 1% but is raised to 4% to stay visible.
  const longest = rows[0]?.timeSpent ?? 0;
  return (
    <ResultCard title={`Time per Question — Top ${rows.length} slowest`}>
      <View className="gap-2">
        {rows.map((row) => (
          <View key={row.number} accessible className="flex-row items-center gap-2">
            <Text className="w-10 text-xs/5 font-bold text-secondary">{`Q${row.number}`}</Text>
            <View className="h-2.5 flex-1 overflow-hidden rounded-full bg-surface2">
              <View
                className="h-full rounded-full"
                style={{
                  width: `${Math.max(4, Math.round((100 * row.timeSpent) / longest))}%`,
                  backgroundColor: barColors[statusOf(row)],
                }}
              />
            </View>
            <Text className="min-w-14 text-right text-xs/5 text-text">
              {durationText(Math.round(row.timeSpent / 1000))}
            </Text>
          </View>
        ))}
      </View>
      <View className="flex-row flex-wrap gap-x-4 gap-y-1">
        {legend.map((status) => (
          <View key={status} className="flex-row items-center gap-1.5">
            <View className="size-2 rounded-full" style={{ backgroundColor: barColors[status] }} />
            <Text className="text-xs/5 text-secondary">{statusLooks[status].label}</Text>
          </View>
        ))}
      </View>
    </ResultCard>
  );
}
