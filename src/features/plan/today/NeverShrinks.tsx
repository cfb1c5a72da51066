import { useEffect, useRef, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { watchScrolling } from '../../../platform/scrolling';

/**
 * Keeps its height until the user scrolls. For content above rows that are ticked: a tick may cost it a
 * line, and the rows would move up under the finger.
 */
export function NeverShrinks({ children }: { children: ReactNode }) {
  const [reservedHeight, setReservedHeight] = useState(0);
  const height = useRef(0);
  useEffect(() => watchScrolling(() => setReservedHeight(height.current)), []);
  return (
    <View style={{ minHeight: reservedHeight }}>
      <View
        onLayout={({ nativeEvent: { layout } }) => {
          height.current = layout.height;
          setReservedHeight((last) => Math.max(last, layout.height));
        }}
      >
        {children}
      </View>
    </View>
  );
}
