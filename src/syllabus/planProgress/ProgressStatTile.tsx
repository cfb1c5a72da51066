/*
 * Shows one number as a tile with an icon, a label and a coloured bar, and lays such tiles out in
 * a wrapping grid.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { grouped } from '../../core/grouped';
import type { IconComponent } from '../../ui/icons';
import { useTintInk } from '../../ui/theme';

interface ProgressStatTileProps {
  icon: IconComponent;
  label: string;
  value: number;
  /** What the value is measured by. */
  sub?: string;
  color: string;
}

/**
 * A tile starts at 40% of the line and grows, so two share a line and a third wraps. The bar is
 * pushed to the bottom by its automatic margin, which keeps the bars of neighbours level when one
 * of them has no `sub`.
 */
export function ProgressStatTile({ icon: Icon, label, value, sub, color }: ProgressStatTileProps) {
  // Adapts the tint for the icon; the bar keeps the colour as it was passed.
  const inkOf = useTintInk();
  return (
    <View
      accessible
      className="grow basis-[40%] rounded-2xl border border-border bg-bg px-3 py-2.5"
    >
      <View className="flex-row items-center gap-1.5">
        <Icon size={13} color={inkOf(color)} />
        <Text numberOfLines={1} className="shrink text-[10px]/4 font-bold text-secondary uppercase">
          {label}
        </Text>
      </View>
      <Text className="text-lg/7 font-extrabold text-text-strong">{grouped(value)}</Text>
      {sub && <Text className="text-[11px]/4 text-secondary">{sub}</Text>}
      <View className="mt-auto pt-2">
        <View className="h-1 w-8 rounded-full" style={{ backgroundColor: color }} />
      </View>
    </View>
  );
}

/** Two in a line. */
export const StatTileGrid = ({ children }: { children: ReactNode }) => (
  <View className="flex-row flex-wrap gap-2">{children}</View>
);
