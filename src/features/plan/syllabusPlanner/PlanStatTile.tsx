import { Text, View } from 'react-native';
import type { IconComponent } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { cardLook } from '../../../ui/SurfaceCard';

export interface PlanStatTileProps {
  icon: IconComponent;
  label: string;
  value: string;
  detail?: string;
  tint: string;
}

/** One figure of the plan; two stand side by side. */
export function PlanStatTile({ icon, label, value, detail, tint }: PlanStatTileProps) {
  return (
    <View accessible className={`${cardLook} flex-1 p-2.5`}>
      <View className="mb-1 flex-row items-center gap-2">
        <IconTile icon={icon} tint={tint} size={28} iconSize={15} radius={8} />
        <Text numberOfLines={1} className="flex-1 text-lg/6 font-extrabold text-text-strong">
          {value}
        </Text>
      </View>
      {/* Below the icon: beside it, a narrow phone would cut them off. */}
      <Text numberOfLines={2} className="text-xs/4 text-secondary">
        {label}
      </Text>
      {detail ? (
        <Text numberOfLines={2} className="text-[11px]/4 text-secondary">
          {detail}
        </Text>
      ) : null}
    </View>
  );
}
