/*
 * Draws the key to a chart: a small coloured square and a label for each entry, and a note pushed
 * to the right edge.
 */
import { Text, View } from 'react-native';

interface LegendProps {
  /**
   * The labels serve as React keys, so they have to differ from each other.
   */
  entries: readonly { label: string; color: string }[];
  /** What the chart covers, at the end of the line. */
  note: string;
}

export const Legend = ({ entries, note }: LegendProps) => (
  <View className="flex-row flex-wrap items-center gap-x-2">
    {entries.map(({ label, color }) => (
      <View key={label} className="flex-row items-center gap-1">
        <View className="size-2 rounded-[2px]" style={{ backgroundColor: color }} />
        <Text className="text-[11px]/5 text-secondary">{label}</Text>
      </View>
    ))}
    <Text className="ml-auto text-[11px]/5 text-secondary">{note}</Text>
  </View>
);
