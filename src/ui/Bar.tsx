import { View, type ViewProps } from 'react-native';

interface BarProps extends Omit<ViewProps, 'style' | 'children'> {
  percent: number;
  height: number;
  color: string;
}

/** A progress bar. */
export const Bar = ({ percent, height, color, className = '', ...props }: BarProps) => (
  <View
    className={`overflow-hidden rounded-full bg-surface2 ${className}`}
    style={{ height }}
    {...props}
  >
    <View
      className="h-full rounded-full"
      style={{ width: `${percent}%`, backgroundColor: color }}
    />
  </View>
);
