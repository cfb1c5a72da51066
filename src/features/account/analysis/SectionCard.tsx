/*
 * Draws the frame around a section's content: a coloured strip, a header with an icon tile, a
 * dividing line, and then the children. One accent colours both the strip and the tile, and it
 * falls back to violet if the caller gives none. The outermost view is a `LazyFrame`, and the
 * children stand directly in it, with no view between.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import type { IconComponent } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { LazyFrame } from '../../../ui/lazySections';
import { useTintInk, withAlpha } from '../../../ui/theme';
import { toneColors } from './tones';

interface SectionCardProps {
  title: string;
  icon: IconComponent;
  accent?: string;
  /**
   * An empty string counts as none: its line is left out, and the title stands alone.
   */
  subtitle?: string;
  children: ReactNode;
}

/** The frame of one section. A `LazySection` may be its direct child. */
export function SectionCard({
  title,
  icon,
  accent = toneColors.violet,
  subtitle,
  children,
}: SectionCardProps) {
  const inkOf = useTintInk();
  return (
    <LazyFrame className="gap-3 overflow-hidden rounded-2xl border border-black/5 bg-surface1 px-3 pb-4 dark:border-white/10">
      <View className="-mx-3 h-1" style={{ backgroundColor: withAlpha(accent, '80') }} />
      <View className="flex-row items-center gap-2.5">
        <IconTile icon={icon} tint={accent} ink={inkOf(accent)} size={34} radius={10} />
        <View className="flex-1">
          <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
            {title}
          </Text>
          {subtitle ? <Text className="text-xs/4 text-secondary">{subtitle}</Text> : null}
        </View>
      </View>
      <View className="h-px bg-border" />
      {children}
    </LazyFrame>
  );
}
