import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { px } from '../../../share/geometry';

interface ScaledToFitProps {
  /** The room there is, in pixels of the image. */
  width: number;
  height: number;
  /** Content that would have to be smaller than this keeps this scale and overflows. */
  smallest: number;
  children: ReactNode;
}

/** Fills the room; content that is too high for it is drawn smaller as a whole. */
export function ScaledToFit({ width, height, smallest, children }: ScaledToFitProps) {
  const [scale, setScale] = useState(1);
  const room = px(height) / scale;
  return (
    <View
      onLayout={({ nativeEvent }) => {
        const needed = nativeEvent.layout.height;
        if (needed <= room + 1) return;
        // Smaller text has fewer lines: the ratio's square root may do. If not, the full ratio fits.
        const ratio = px(height) / needed;
        setScale(Math.max(smallest, scale === 1 ? Math.sqrt(ratio) : ratio));
      }}
      style={{
        width: px(width) / scale,
        minHeight: room,
        transformOrigin: 'top left',
        transform: [{ scale }],
      }}
    >
      {children}
    </View>
  );
}
