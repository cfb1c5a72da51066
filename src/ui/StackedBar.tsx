import { View } from 'react-native';

interface StackedBarProps {
  /** In percent of the whole bar; what they leave is its track. */
  parts: readonly { key: string; color: string; percent: number }[];
  height: number;
}

/** Shares of something. What stands beside it says the same in words. */
export const StackedBar = ({ parts, height }: StackedBarProps) => (
  <View className="flex-row overflow-hidden rounded-full bg-surface2" style={{ height }}>
    {parts.map(({ key, color, percent }) =>
      percent > 0 ? (
        <View key={key} style={{ width: `${percent}%`, backgroundColor: color }} />
      ) : null,
    )}
  </View>
);
