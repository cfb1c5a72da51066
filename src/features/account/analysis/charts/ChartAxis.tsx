/*
 * Provides the frame for a bar chart in two parts: the value axis with its lines behind the bars,
 * and the row of labels to go under them. Both use AXIS_WIDTH, the first as the width of its value
 * column and the second as its left margin, so that labels and bars start at the same place.
 */
import { useState, type ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { ReportBucket } from '../report/reportFigures';
import { labelStep } from './chartShapes';

/** Beside the plot. */
const AXIS_WIDTH = 30;
const LABEL = 'text-[9px]/[11px] text-secondary';

interface ChartAxisProps {
  height: number;
  max: number;
  format?: (value: number) => string;
  /** Above the plot, for the values of the highest bars. */
  headroom?: number;
  children: ReactNode;
}

/** Three values at the left, and their lines behind the bars. */
export function ChartAxis({
  height,
  max,
  format = (value) => String(Math.round(value)),
  headroom = 0,
  children,
}: ChartAxisProps) {
  const whole = height + headroom;
  // With height 100, headroom 20 and max 10, the marks 10, 5 and 0 lie at 20, 70 and 120. The
  // texts move up by 5 to centre on their lines, except the first, which could stick out at the
  // top. The last line is held at 119, inside the frame.
  const marks = [max, max / 2, 0].map((value, index) => ({
    index,
    text: format(value),
    top: headroom + (index / 2) * height,
  }));
  return (
    <View className="flex-row" style={{ height: whole }}>
      <View style={{ width: AXIS_WIDTH }}>
        {marks.map(({ index, text, top }) => (
          <Text
            key={index}
            numberOfLines={1}
            maxFontSizeMultiplier={1.1}
            className={`absolute right-1 ${LABEL}`}
            style={{ top: index ? top - 5 : top }}
          >
            {text}
          </Text>
        ))}
      </View>
      <View className="flex-1">
        {marks.map(({ index, top }) => (
          <View
            key={index}
            className="absolute inset-x-0 h-px bg-border"
            style={{ top: Math.min(top, whole - 1) }}
          />
        ))}
        {children}
      </View>
    </View>
  );
}

/**
 * Fixed, so that half of it can be subtracted to centre a label under its bar.
 */
const LABEL_WIDTH = 28;

/** Under the bars. */
export function BucketAxisLabels({ buckets }: { buckets: ReportBucket[] }) {
  // Labels are placed in pixels, so none is drawn until the layout has reported a width. With 10
  // buckets on 300 pixels, the first bar's centre is at 15 and its label starts at 1.
  const [width, setWidth] = useState(0);
  const step = labelStep(buckets.length);
  return (
    <View
      className="mt-1 h-3"
      style={{ marginLeft: AXIS_WIDTH }}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {width > 0 &&
        buckets.map(({ key, label }, index) =>
          index % step ? null : (
            <Text
              key={key}
              numberOfLines={1}
              maxFontSizeMultiplier={1.1}
              className={`absolute text-center ${LABEL}`}
              style={{
                left: ((index + 0.5) / buckets.length) * width - LABEL_WIDTH / 2,
                width: LABEL_WIDTH,
              }}
            >
              {label}
            </Text>
          ),
        )}
    </View>
  );
}
