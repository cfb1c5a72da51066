import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import Svg from 'react-native-svg';

/** Room for half a dot at the top and the bottom of the plot. */
const MARGIN = 5;

interface PlotDrawingProps {
  /** The height of the plot. */
  height: number;
  children: (width: number) => ReactNode;
}

/** An SVG over the whole plot, drawn once the plot's width is known. */
export function PlotDrawing({ height, children }: PlotDrawingProps) {
  const [width, setWidth] = useState(0);
  return (
    <View
      aria-hidden
      className="pointer-events-none absolute inset-x-0"
      style={{ top: -MARGIN, height: height + 2 * MARGIN }}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {width > 0 && (
        <Svg
          width={width}
          height={height + 2 * MARGIN}
          viewBox={`0 ${-MARGIN} ${width} ${height + 2 * MARGIN}`}
        >
          {children(width)}
        </Svg>
      )}
    </View>
  );
}
