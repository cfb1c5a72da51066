import { useDeferredValue } from 'react';
import { Text, View } from 'react-native';
import { navigateTo } from '../../../core/navigation/navigationRef';
import { useStored } from '../../../core/useStored';
import { featherIcon } from '../../../ui/icons';
import { IconTile } from '../../../ui/IconTile';
import { SectionTitle } from '../../../ui/SectionTitle';
import { Spinner } from '../../../ui/Spinner';
import { Tappable } from '../../../ui/Tappable';
import { tints } from '../../../ui/theme';
import { toolLabel, tools } from '../../../ui/tools';
import { TodayCard } from './TodayCard';
import { toolGroups, type TodayTool } from './todayTools';
import type { ToolCounts } from './toolCounts';

const GridIcon = featherIcon('grid');

interface ToolsGridCardProps {
  counts: ToolCounts;
  onFlashStudy: () => void;
  /** The flash cards are being fetched. */
  isFlashStudyBusy?: boolean;
}

/** Every tool of the app; folded at first. */
export function ToolsGridCard({
  counts,
  onFlashStudy,
  isFlashStudyBusy = false,
}: ToolsGridCardProps) {
  const [isOpen, setOpen] = useStored('pl-today-tools-open', (stored) => stored === 'true');
  // The head responds to the tap before the tiles render.
  const areTilesDue = useDeferredValue(isOpen, false);
  return (
    <TodayCard
      icon={GridIcon}
      tint={tints.violet}
      title="All your tools"
      subtitle="Every study tool in the app, one tap away"
      isOpen={isOpen}
      onOpen={() => setOpen(!isOpen)}
    >
      {isOpen &&
        areTilesDue &&
        toolGroups.map(({ title, tint, tools: shown }) => (
          <View key={title} className="mt-2 gap-2">
            <SectionTitle>{title}</SectionTitle>
            <View className="flex-row flex-wrap justify-between gap-y-2">
              {shown.map((tool) => (
                <ToolTile
                  key={tool}
                  tool={tool}
                  tint={tint}
                  count={counts[tool] ?? 0}
                  isBusy={isFlashStudyBusy && tool === 'flash-study'}
                  onFlashStudy={onFlashStudy}
                />
              ))}
            </View>
          </View>
        ))}
    </TodayCard>
  );
}

interface ToolTileProps {
  tool: TodayTool;
  tint: string;
  /** The number of items waiting in the tool. */
  count: number;
  isBusy: boolean;
  onFlashStudy: () => void;
}

function ToolTile({ tool, tint, count, isBusy, onFlashStudy }: ToolTileProps) {
  'use memo'; // Each arriving count re-renders the whole card.
  const { icon, opens } = tools[tool];
  const label = toolLabel(tool, 'today');
  return (
    <Tappable
      label={count > 0 ? `${label}, ${count}` : label}
      aria-busy={isBusy}
      className="min-h-12 w-[49%] flex-row items-center gap-1.5 rounded-xl border border-border px-1.5 py-1.5 active:opacity-60"
      vibrates
      onPress={() => {
        if (opens === 'flashStudy') onFlashStudy();
        else navigateTo(...opens);
      }}
    >
      <View>
        <IconTile icon={isBusy ? Spinner : icon} tint={tint} size={28} radius={8} />
        {count > 0 && (
          <View className="absolute -top-1.5 -right-1.5 min-w-4.5 items-center rounded-full bg-rose-600 px-1">
            <Text className="text-[10px]/4.5 font-bold text-white">
              {count > 99 ? '99+' : count}
            </Text>
          </View>
        )}
      </View>
      <Text className="shrink text-xs/4 font-semibold text-text">{label}</Text>
    </Tappable>
  );
}
