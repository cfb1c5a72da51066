import type { ReactNode } from 'react';
import { Platform, View } from 'react-native';

// Otherwise, phones measure each item as wide as the row, and leave room for as many lines. Nothing scrolls, but what
// stands out is cut off: the padding is for edges that rounding moves by a pixel.
const OWN_WIDTHS = Platform.select({
  native: { overflow: 'scroll', margin: -1, padding: 1 } as const,
});

/** A row that wraps, for growing items with growing parts of their own. */
export const GrowingRow = ({ children }: { children: ReactNode }) => (
  <View className="flex-row flex-wrap gap-2" style={OWN_WIDTHS}>
    {children}
  </View>
);
