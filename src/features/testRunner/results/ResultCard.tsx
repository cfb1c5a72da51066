/*
 * Frames part of the results in a bordered card. A title is marked as a header for screen readers;
 * without one only the children show.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';

/** One part of the results page. */
export function ResultCard({ title, children }: { title?: string; children: ReactNode }) {
  return (
    <View className="gap-3 rounded-2xl border border-border bg-surface1 p-4">
      {title && (
        <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
          {title}
        </Text>
      )}
      {children}
    </View>
  );
}
