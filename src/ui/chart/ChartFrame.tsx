import type { ReactNode } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { labelStep, markWidth, overhang } from './labelStep';

const LABEL_WIDTH = 40;
/** For what stands on the highest bar, and half a dot. */
const ROOM_ABOVE = 14;

/** Of the letters, whatever the phone's size of text: a larger plot says more. */
const MOST_GROWTH = 1.1;
const text = {
  numberOfLines: 1,
  maxFontSizeMultiplier: MOST_GROWTH,
};
const TEXT_LOOK = 'absolute text-[10px]/3 text-secondary';

interface ChartFrameProps {
  /** Of the plot. */
  height: number;
  /** Beside the lines of the grid, from the top down; without any, there is no grid. */
  marks?: readonly string[];
  /** At the other side, for a second scale. */
  farMarks?: readonly string[];
  /** Under the columns: where there is no room for all, some have theirs. */
  labels?: readonly string[];
  /** The last column, today's, has its label in any case; otherwise it is the first one. */
  endsToday?: boolean;
  /** The plot. */
  children: ReactNode;
}

/**
 * What stands around the bars and lines of a chart. All texts are the phone's own: in its drawings,
 * the letters of Indian scripts are torn apart.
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
        // The last column may be narrower than its label.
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
