import { Text, View } from 'react-native';
import type { IconComponent } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { useTintInk } from '../../../ui/theme';

interface UsageStatTileProps {
  icon: IconComponent;
  tint: string;
  label: string;
  value: string;
  sub?: string;
}

/** Two share a row. */
export function UsageStatTile({ icon, tint, label, value, sub }: UsageStatTileProps) {
  const inkOf = useTintInk();
  return (
    <SurfaceCard level="sm" className="flex-1 p-3">
      <View accessible className="gap-1">
        <View className="flex-row items-center gap-2">
          <IconTile icon={icon} tint={tint} ink={inkOf(tint)} size={28} radius={9} />
          <Text className="shrink text-[10px]/4 font-bold text-secondary uppercase">{label}</Text>
        </View>
        <Text className="text-lg/7 font-extrabold text-text-strong">{value}</Text>
        {sub ? <Text className="text-[11px]/4 text-secondary">{sub}</Text> : null}
      </View>
    </SurfaceCard>
  );
}
