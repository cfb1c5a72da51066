import { Text, View } from 'react-native';
import { navigateTo } from '../../core/navigation/navigationRef';
import { Icon } from '../../ui/icons';
import { IconTile } from '../../ui/IconTile';
import { RisingView } from '../../ui/motion';
import { Skeleton } from '../../ui/Skeleton';
import { SurfaceCard } from '../../ui/SurfaceCard';
import { useThemeColors } from '../../ui/theme';
import { toolLabel, tools } from '../../ui/tools';
import type { RevisionTool } from './revisionTools';
import type { ToolCount } from './toolCounts';

const tones = {
  rose: { pill: 'bg-rose-600', text: 'text-white' },
  amber: { pill: 'bg-amber-700', text: 'text-white' },
  grey: { pill: 'bg-surface2', text: 'text-secondary' },
};

const useNoCount = (): ToolCount => ({ isLoading: false });

interface RevisionToolTileProps {
  tool: RevisionTool;
  tint: string;
  /** The position within the section: tiles rise into place one by one. */
  index: number;
  userId: string;
}

export function RevisionToolTile({ tool, tint, index, userId }: RevisionToolTileProps) {
  const { key, desc, tone = 'grey', useCount = useNoCount } = tool;
  const { icon, opens } = tools[key];
  const label = toolLabel(key, 'revision');
  const { count = 0, isLoading } = useCount(userId);
  const { muted } = useThemeColors();
  const { pill, text } = tones[tone];
  const name = `${label}. ${desc}`;
  return (
    <RisingView index={index}>
      <SurfaceCard
        level="sm"
        className="flex-row items-center gap-3 p-3"
        accessibilityLabel={count > 0 ? `${name}. ${count}` : name}
        onPress={() => navigateTo(...opens)}
      >
        <IconTile icon={tool.icon ?? icon} tint={tint} />
        <View className="flex-1">
          <Text className="text-sm/5 font-bold text-text-strong">{label}</Text>
          <Text className="text-xs/4 text-secondary">{desc}</Text>
        </View>
        {count > 0 ? (
          <View className={`min-w-7 items-center rounded-full px-2 ${pill}`}>
            <Text className={`text-xs/5 font-bold ${text}`}>{count > 99 ? '99+' : count}</Text>
          </View>
        ) : (
          userId !== '' && isLoading && <Skeleton width={28} height={18} radius={9} />
        )}
        <Icon name="chevron-right" size={18} color={muted} />
      </SurfaceCard>
    </RisingView>
  );
}
