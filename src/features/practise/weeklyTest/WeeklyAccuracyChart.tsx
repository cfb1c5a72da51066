import { Fragment } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import Svg, { Circle, Line, Polyline, Text as SvgText } from 'react-native-svg';
import { useThemeColors } from '../../../ui/theme';
import {
  accuracyY,
  CHART_HEIGHT,
  linesOf,
  PLOT_LEFT,
  plotWidth,
  weekLabels,
  type ProgressWeek,
} from './accuracyChart';
import { ProgressCard } from './ProgressCard';
import { WEEKLY_VARIANTS } from './weeklyVariants';

/** The margins of the screen and of the card, on both sides. */
const MARGINS = 56;
/** How far the dots at 100 percent and the last date reach over the top and the right edge. */
const OVERHANG = 8;

/** A line for each paper. The list of weeks has the same figures as text. */
export function WeeklyAccuracyChart({ series }: { series: readonly ProgressWeek[] }) {
  const width = useWindowDimensions().width - MARGINS;
  const size = { width: width + OVERHANG, height: CHART_HEIGHT + OVERHANG };
  const { muted, border, surface1 } = useThemeColors();
  const label = { fontSize: 9, fontFamily: 'sans-serif', fill: muted };
  return (
    <ProgressCard title="Accuracy week by week">
      <View className="flex-row flex-wrap gap-x-4 gap-y-1">
        {WEEKLY_VARIANTS.map(({ key, label: name, color }) => (
          <View key={key} className="flex-row items-center gap-1.5">
            <View className="size-2.5 rounded-[2px]" style={{ backgroundColor: color }} />
            <Text className="text-xs/5 text-secondary">{name}</Text>
          </View>
        ))}
      </View>
      <View aria-hidden style={{ marginRight: -OVERHANG }}>
        <Svg {...size} viewBox={`0 ${-OVERHANG} ${size.width} ${size.height}`}>
          {[0, 50, 100].map((level) => (
            <Fragment key={level}>
              <Line
                x1={PLOT_LEFT}
                x2={PLOT_LEFT + plotWidth(width)}
                y1={accuracyY(level)}
                y2={accuracyY(level)}
                stroke={border}
                strokeDasharray={[3, 3]}
              />
              <SvgText {...label} x={PLOT_LEFT - 6} y={accuracyY(level) + 3} textAnchor="end">
                {level}
              </SvgText>
            </Fragment>
          ))}
          {WEEKLY_VARIANTS.map(({ key, color }) =>
            linesOf(series, key, width).map((line) => (
              <Fragment key={`${key} ${line[0]!.x}`}>
                {line.length > 1 && (
                  <Polyline
                    points={line.map(({ x, y }) => `${x},${y}`).join(' ')}
                    fill="none"
                    stroke={color}
                    strokeWidth={2}
                    strokeLinejoin="round"
                    strokeLinecap="round"
                  />
                )}
                {line.map(({ x, y }) => (
                  <Circle
                    key={x}
                    cx={x}
                    cy={y}
                    r={3.5}
                    fill={color}
                    stroke={surface1}
                    strokeWidth={2}
                  />
                ))}
              </Fragment>
            )),
          )}
          {weekLabels(series, width).map(({ x, text }) => (
            <SvgText {...label} key={x} x={x} y={186} textAnchor="middle">
              {text}
            </SvgText>
          ))}
        </Svg>
      </View>
      <Text className="text-xs/5 text-secondary">
        A break in a line is a week that paper was not attempted.
      </Text>
    </ProgressCard>
  );
}
