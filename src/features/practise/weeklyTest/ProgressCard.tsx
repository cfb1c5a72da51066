import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { SurfaceCard } from '../../../ui/SurfaceCard';

/** One part of the weekly progress. */
export function ProgressCard({ title, children }: { title?: string; children: ReactNode }) {
  return (
    // 12 points with the border, which the chart subtracts from the width of the screen.
    <SurfaceCard level="sm" className="gap-3 p-[11px]">
      {title && (
        <Text accessibilityRole="header" className="text-sm/6 font-bold text-text-strong">
          {title}
        </Text>
      )}
      {children}
    </SurfaceCard>
  );
}
