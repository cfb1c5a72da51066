import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import Svg from 'react-native-svg';

/** For half a dot on the uppermost or the lowest line. */
const MARGIN = 5;

interface PlotDrawingProps {
  /** Of the plot. */
  height: number;
  children: (width: number) => ReactNode;
}

/** Lies over the plot, and is drawn when its width is known. */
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
