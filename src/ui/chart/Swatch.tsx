import { Text, View } from 'react-native';
import Svg, { Line } from 'react-native-svg';

/** The line styles of charts. Dots are short dashes with round ends. */
export const strokes = {
  solid: { strokeWidth: 2, strokeLinejoin: 'round' },
  dashed: { strokeWidth: 2, strokeDasharray: [5, 4] },
  dotted: { strokeWidth: 2, strokeDasharray: [1, 4], strokeLinecap: 'round' },
} as const;

interface SwatchProps {
  color: string;
  kind: keyof typeof strokes | 'bar';
  word: string;
  value?: string;
}

/** An entry of a chart's legend. */
export function Swatch({ color, kind, word, value }: SwatchProps) {
  'use memo'; // Most entries don't change while a finger moves over the chart.
  return (
    <View className="flex-row items-center gap-1.5">
      {kind === 'bar' ? (
        <View className="size-2.5 rounded-[2px]" style={{ backgroundColor: color }} />
      ) : (
        <Svg aria-hidden width={15} height={4}>
          <Line x1={1} x2={15} y1={2} y2={2} stroke={color} {...strokes[kind]} />
        </Svg>
      )}
      <Text className="text-xs/5 text-secondary">
        {word}
        {value && <Text className="font-bold text-text-strong"> {value}</Text>}
      </Text>
    </View>
  );
}
