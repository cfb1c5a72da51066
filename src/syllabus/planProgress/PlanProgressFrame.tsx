/*
 * Puts the progress content in a card with a heading, or, where the surroundings already have a
 * frame, in a plain column with the same gaps.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { featherIcon } from '../../ui/icons';
import { IconTile } from '../../ui/IconTile';
import { SurfaceCard } from '../../ui/SurfaceCard';

const TrendIcon = featherIcon('trending-up');

interface PlanProgressFrameProps {
  /** False within a section of a screen, which has its own frame. */
  framed: boolean;
  accent: string;
  children: ReactNode;
}

export function PlanProgressFrame({ framed, accent, children }: PlanProgressFrameProps) {
  // The heading goes with the card, so a section that passes false has to name the content itself.
  if (!framed) return <View className="gap-3">{children}</View>;
  return (
    <SurfaceCard level="sm" className="gap-3 p-4">
      <View className="flex-row items-center gap-2.5">
        <IconTile icon={TrendIcon} tint={accent} size={32} radius={10} />
        <Text accessibilityRole="header" className="shrink text-base/6 font-bold text-text-strong">
          Plan progress
        </Text>
      </View>
      {children}
    </SurfaceCard>
  );
}
