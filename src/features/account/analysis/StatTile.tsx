/*
 * Draws one figure as a small tinted card. A single colour drives it: full in the strip, faint in
 * the border and background, and turned into an ink for the icon and the value. `accessible` makes
 * the tile one element for a screen reader, so that label and value are read together.
 */
import { Text, View } from 'react-native';
import type { IconComponent } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { useTintInk, withAlpha } from '../../../ui/theme';

interface StatTileProps {
  icon: IconComponent;
  label: string;
  /**
   * Shown as it is, so the caller formats it.
   */
  value: string;
  /**
   * Left out if missing or empty.
   */
  sub?: string;
  color: string;
}

/** One figure of the overview; two share a row. */
export function StatTile({ icon, label, value, sub, color }: StatTileProps) {
  const ink = useTintInk()(color);
  return (
    <View
      accessible
      className="flex-1 items-center gap-0.5 overflow-hidden rounded-2xl border px-2 pb-2.5"
      style={{ borderColor: withAlpha(color, '40'), backgroundColor: withAlpha(color, '0d') }}
    >
      <View className="mb-2 h-1 w-[120%]" style={{ backgroundColor: color }} />
      <IconTile icon={icon} tint={color} ink={ink} size={32} radius={10} />
      <Text className="text-center text-[11px]/4 text-secondary">{label}</Text>
      <Text className="text-center text-xl/7 font-extrabold" style={{ color: ink }}>
        {value}
      </Text>
      {sub ? <Text className="text-center text-[11px]/4 text-secondary">{sub}</Text> : null}
    </View>
  );
}
