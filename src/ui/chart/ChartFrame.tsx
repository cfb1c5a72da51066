import type { ReactNode } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { labelStep, markWidth, overhang } from './labelStep';

const LABEL_WIDTH = 40;
/** Room for the value above the highest bar, or for half a dot. */
const ROOM_ABOVE = 14;

/** The texts grow only so much with the phone's text size, to leave room for the plot. */
const MOST_GROWTH = 1.1;
const text = {
  numberOfLines: 1,
  maxFontSizeMultiplier: MOST_GROWTH,
};
const TEXT_LOOK = 'absolute text-[10px]/3 text-secondary';

interface ChartFrameProps {
  /** The height of the plot. */
  height: number;
  /** The texts beside the grid's lines, from top to bottom. Without marks, there is no grid. */
  marks?: readonly string[];
  /** The same on the right, for a second scale. */
  farMarks?: readonly string[];
  /** The texts under the columns. If there isn't room for all, every second one or fewer are drawn. */
  labels?: readonly string[];
  /** The last column is today, and always gets its label. By default, the first column does. */
  endsToday?: boolean;
  /** The plot. */
  children: ReactNode;
}

/**
 * The grid and the texts around the bars and lines of a chart. They are ordinary texts, as SVG texts tear the letters
 * of Indian scripts apart.
 */
export function ChartFrame(props: ChartFrameProps) {
  const { height, marks = [], farMarks = [], labels = [], endsToday = false, children } = props;
  const scale = Math.min(MOST_GROWTH, useWindowDimensions().fontScale);
  const beside = markWidth([...marks, ...farMarks], scale);
  const step = labelStep(labels, scale);
  const shift = endsToday ? (labels.length - 1) % step : 0;
  const isLabelled = (index: number) => index % step === shift;
  const last = isLabelled(labels.length - 1) ? labels.at(-1) : '';
  const topOf = (mark: number) => (mark / (marks.length - 1)) * (height - 1);
  return (
    <View
      style={{
        paddingTop: ROOM_ABOVE,
        paddingLeft: marks.length && beside,
        // Room for the last label, which may be wider than its column.
        paddingRight: farMarks.length ? beside : overhang(last ?? '', labels.length, scale),
      }}
    >
      <View style={{ height }}>
        {marks.map((mark, index) => (
          <View
            key={index}
            className="absolute inset-x-0 h-px bg-border opacity-60"
            style={{ top: topOf(index) }}
          />
        ))}
        {marks.map((mark, index) => (
          <Text
            key={index}
            {...text}
            className={`${TEXT_LOOK} text-right`}
            style={{ top: topOf(index) - 6, left: -beside, width: beside - 4 }}
          >
            {mark}
          </Text>
        ))}
        {farMarks.map((mark, index) => (
          <Text
            key={index}
            {...text}
            className={TEXT_LOOK}
            style={{ top: topOf(index) - 6, right: -beside, width: beside - 4 }}
          >
            {mark}
          </Text>
        ))}
        {children}
      </View>
      {labels.length > 0 && (
        <View className="mt-1 h-3">
          {labels.map((label, index) =>
            isLabelled(index) ? (
              <Text
                key={index}
                {...text}
                className={`${TEXT_LOOK} text-center`}
                style={{
                  left: `${((index + 0.5) / labels.length) * 100}%`,
                  marginLeft: -LABEL_WIDTH / 2,
                  width: LABEL_WIDTH,
                }}
              >
                {label}
              </Text>
            ) : null,
          )}
        </View>
      )}
    </View>
  );
}
