import { useRef, useState } from 'react';
import { Text } from 'react-native';
import type { FitText as FitTextType } from './types';

const STEP = 0.05;

// Android's own adjustsFontSizeToFit knows no smallest size, and also shrinks what fits: it rounds
// at every step of its search. So the text is set without a limit until its lines are few enough.
export const FitText: FitTextType = ({ children, lines, minScale, style }) => {
  const [scale, setScale] = useState(1);
  const boxWidth = useRef(0);
  const lineWidths = useRef<number[]>([]);

  function fit() {
    if (!boxWidth.current || lineWidths.current.length <= lines) return;
    const length = lineWidths.current.reduce((sum, width) => sum + width, 0);
    const room = (lines * boxWidth.current) / length;
    setScale(Math.max(minScale, scale * Math.min(room, 1 - STEP)));
  }

  return (
    <Text
      allowFontScaling={false}
      numberOfLines={scale > minScale ? undefined : lines}
      onLayout={({ nativeEvent }) => {
        if (boxWidth.current) return;
        boxWidth.current = nativeEvent.layout.width;
        fit();
      }}
      onTextLayout={({ nativeEvent }) => {
        lineWidths.current = nativeEvent.lines.map(({ width }) => width);
        fit();
      }}
      style={[style, { alignSelf: 'stretch', fontSize: style.fontSize * scale }]}
    >
      {children}
    </Text>
  );
};
