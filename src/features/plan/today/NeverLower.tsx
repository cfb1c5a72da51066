import { useEffect, useRef, useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { watchScrolling } from '../../../platform/scrolling';

/**
 * For what stands above rows that are ticked, and may lose a line by that: until somebody scrolls, it leaves
 * them where they are.
 */
export function NeverLower({ children }: { children: ReactNode }) {
  const [least, setLeast] = useState(0);
  const height = useRef(0);
  useEffect(() => watchScrolling(() => setLeast(height.current)), []);
  return (
    <View style={{ minHeight: least }}>
      <View
        onLayout={({ nativeEvent: { layout } }) => {
          height.current = layout.height;
          setLeast((last) => Math.max(last, layout.height));
        }}
      >
        {children}
      </View>
    </View>
  );
}
