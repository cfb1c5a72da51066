import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { SurfaceCard } from '../../../ui/SurfaceCard';

/** One part of the weekly progress. */
export function ProgressCard({ title, children }: { title?: string; children: ReactNode }) {
  return (
    // With the border, the padding is 12 points.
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
