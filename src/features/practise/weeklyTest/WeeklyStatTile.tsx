/*
 * Draws one labelled figure with its icon and an optional line below, wide enough that a third
 * tile doesn't fit beside two.
 */
import { Text, View } from 'react-native';
import type { IconComponent } from '../../../ui/icons';
import { useThemeColors } from '../../../ui/theme';
import { cardLook } from '../../../ui/SurfaceCard';

interface WeeklyStatTileProps {
  /**
   * Renamed to TileIcon where it is used, because JSX takes a lower-case tag for a built-in
   * element.
   */
  icon: IconComponent;
  label: string;
  value: string | number;
  /**
   * An empty string leaves the line out, too.
   */
  sub?: string;
}

/** Two of them stand side by side. */
export function WeeklyStatTile({ icon: TileIcon, label, value, sub }: WeeklyStatTileProps) {
  const { muted } = useThemeColors();
  return (
    <View accessible className={`${cardLook} min-w-[46%] flex-1 p-3`}>
      <View className="flex-row items-center gap-1.5">
        <TileIcon size={13} color={muted} />
        <Text className="shrink text-xs/5 text-secondary">{label}</Text>
      </View>
      <Text className="text-xl/8 font-extrabold text-text-strong">{value}</Text>
      {sub ? <Text className="text-xs/5 text-secondary">{sub}</Text> : null}
    </View>
  );
}
