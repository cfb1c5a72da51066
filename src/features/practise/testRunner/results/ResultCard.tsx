/*
 * Puts the children into a small card under an optional heading; without a title they stand alone,
 * as in the follow-up cards of a long flagged list.
 */
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { SurfaceCard } from '../../../../ui/SurfaceCard';

/** One part of the results page. */
export function ResultCard({ title, children }: { title?: string; children: ReactNode }) {
  return (
    <SurfaceCard level="sm" className="gap-3 p-4">
      {title && (
        <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
          {title}
        </Text>
      )}
      {children}
    </SurfaceCard>
  );
}
