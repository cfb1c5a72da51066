import { View } from 'react-native';

interface StackedBarProps {
  /** Each in percent of the whole bar. */
  parts: readonly { key: string; color: string; percent: number }[];
  height: number;
}

/** Shares of a whole as coloured parts of a bar. A text beside it must say the same for screen readers. */
export const StackedBar = ({ parts, height }: StackedBarProps) => (
  <View className="flex-row overflow-hidden rounded-full bg-surface2" style={{ height }}>
    {parts.map(({ key, color, percent }) =>
      percent > 0 ? (
        <View key={key} style={{ width: `${percent}%`, backgroundColor: color }} />
      ) : null,
    )}
  </View>
);
