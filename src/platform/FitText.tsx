import { useRef, useState } from 'react';
import { Text, type TextLayoutLine } from 'react-native';
import type { FitText as FitTextType } from './types';

const STEP = 0.05;
/** Matches a line that ends within a word: other lines end with the space or the sign after a word. */
const BROKEN = /[a-z\u0900-\u0963]$/i;

// Android's own `adjustsFontSizeToFit` has no minimum, and its rounding also shrinks texts that fit. So the text is
// drawn without a line limit and made smaller until it has few enough lines.
export const FitText: FitTextType = ({ children, lines, minScale, allowFontScaling, style }) => {
  const [scale, setScale] = useState(1);
  const boxWidth = useRef(0);
  const drawnLines = useRef<TextLayoutLine[]>([]);

  function fit() {
    const isBroken = drawnLines.current.slice(0, -1).some(({ text }) => BROKEN.test(text));
    if (!boxWidth.current || (drawnLines.current.length <= lines && !isBroken)) return;
    const length = drawnLines.current.reduce((sum, { width }) => sum + width, 0);
    const wanted = Math.min(lines, drawnLines.current.length - 1);
    const room = (wanted * boxWidth.current) / length;
    setScale(Math.max(minScale, scale * Math.min(room, 1 - STEP)));
  }

  return (
    <Text
      allowFontScaling={allowFontScaling}
      numberOfLines={scale > minScale ? undefined : lines}
      onLayout={({ nativeEvent }) => {
        if (boxWidth.current) return;
        boxWidth.current = nativeEvent.layout.width;
        fit();
      }}
      onTextLayout={({ nativeEvent }) => {
        drawnLines.current = nativeEvent.lines;
        fit();
      }}
      style={[style, { alignSelf: 'stretch', fontSize: style.fontSize * scale }]}
    >
      {children}
    </Text>
  );
};
