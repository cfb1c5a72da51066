import { Text, View } from 'react-native';

export interface BarPart {
  color: string;
  /** In points. */
  height: number;
}

interface ChartBarProps {
  /** The bar's parts, from top to bottom. */
  parts: readonly BarPart[];
  /** Written above the bar. */
  value?: string | number;
}

/** Thinner parts could hardly be seen. */
const LEAST_HEIGHT = 2;

/** One bar. Its parent must align it to the bottom of the plot. */
export const ChartBar = ({ parts, value }: ChartBarProps) => (
  <>
    {value !== undefined && (
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={1.1}
        className="mb-0.5 shrink-0 text-center text-[10px]/3 font-semibold text-text"
      >
        {value}
      </Text>
    )}
    {parts
      .filter(({ height }) => height > 0)
      .map(({ color, height }, index) => (
        <View
          key={color}
          className={`w-4/5 max-w-7 self-center ${index ? '' : 'rounded-t-[3px]'}`}
          style={{ height: Math.max(LEAST_HEIGHT, height), backgroundColor: color }}
        />
      ))}
  </>
);

/** With more bars, their values would overlap. */
export const hasValues = (bars: number): boolean => bars <= 8;

interface Bar extends ChartBarProps {
  key: string | number;
  /** For screen readers, where the label of the whole chart doesn't say it. */
  screenReaderLabel?: string;
}

/** A chart's bars, one in each column. */
export const ChartBars = ({ bars }: { bars: readonly Bar[] }) => (
  <View className="h-full flex-row">
    {bars.map(({ key, screenReaderLabel, parts, value }) => (
      <View
        key={key}
        accessible={screenReaderLabel !== undefined}
        role={screenReaderLabel ? 'img' : undefined}
        aria-label={screenReaderLabel}
        className="flex-1 justify-end"
      >
        <ChartBar parts={parts} value={hasValues(bars.length) ? value : undefined} />
      </View>
    ))}
  </View>
);
