import { useState } from 'react';
import { Text, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { tints } from '../../../../ui/theme';
import { ResultCard } from './ResultCard';

/** `values`: the accuracies of the last tests, this one at the end. */
export function TrendCard({ values }: { values: number[] }) {
  return (
    <ResultCard title={`Accuracy Trend — last ${values.length} attempts`}>
      <AccuracySparkline values={values} />
      <View className="flex-row justify-between">
        <Text className="text-xs/5 text-secondary">oldest</Text>
        <Text className="text-xs/5 font-bold text-text">{`Now: ${values.at(-1)}%`}</Text>
      </View>
    </ResultCard>
  );
}

const HEIGHT = 72;
const MARGIN = 8;
const BOTTOM = HEIGHT - MARGIN;

/** Percentages as points of a line, from the left edge to the right one. */
const linePoints = (values: number[], width: number) =>
  values.map((value, index) => ({
    x: (MARGIN + (index * (width - 2 * MARGIN)) / (values.length - 1)).toFixed(1),
    y: (BOTTOM - (Math.min(100, Math.max(0, value)) / 100) * (BOTTOM - MARGIN)).toFixed(1),
  }));

function AccuracySparkline({ values }: { values: number[] }) {
  const [width, setWidth] = useState(0);
  const points = width > 0 && values.length > 1 ? linePoints(values, width) : [];
  const [first, last] = [points[0], points.at(-1)];
  const line = `M${points.map(({ x, y }) => `${x} ${y}`).join('L')}`;
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={`Accuracy by attempt: ${values.map((value) => `${value}%`).join(', ')}`}
      style={{ height: HEIGHT }}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {first && last && (
        <Svg width={width} height={HEIGHT}>
          <Path
            d={`${line}L${last.x} ${BOTTOM}L${first.x} ${BOTTOM}Z`}
            fill={tints.indigo}
            fillOpacity={0.14}
          />
          <Path
            d={line}
            fill="none"
            stroke={tints.indigo}
            strokeWidth={2}
            strokeLinejoin="round"
            strokeLinecap="round"
          />
          {points.map((point) => (
            <Circle
              key={point.x}
              cx={point.x}
              cy={point.y}
              r={point === last ? 4 : 2.5}
              fill={point === last ? tints.indigo : '#ffffff'}
              stroke={tints.indigo}
            />
          ))}
        </Svg>
      )}
    </View>
  );
}
