import type { ReactNode } from 'react';
import { Line, Text } from 'react-native-svg';
import { useThemeColors } from '../../../ui/theme';
import { chartColors } from './chartShapes';

/** Where the plot of a line chart begins: the labels of its axis stand before it. */
export const LEFT = 26;

interface ChartTextProps {
  x: number;
  y: number;
  align?: 'start' | 'middle' | 'end';
  children: ReactNode;
}

export function ChartText({ x, y, align = 'start', children }: ChartTextProps) {
  const { text } = useThemeColors();
  return (
    <Text x={x} y={y} fontSize={8} fill={text} textAnchor={align}>
      {children}
    </Text>
  );
}

/** Hairlines at 100, 50 and 0 percent. */
export const PercentLines = ({ height, right }: { height: number; right: number }) =>
  [0, height / 2, height].map((y) => (
    <Line
      key={y}
      x1={LEFT}
      x2={right}
      y1={y}
      y2={y}
      stroke={chartColors.none}
      strokeWidth={0.5}
      opacity={0.35}
    />
  ));
