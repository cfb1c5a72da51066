import { Text, View } from 'react-native';
import { navigateTo } from '../../core/navigation/navigationRef';
import { HomeTile, TILE_WIDTH } from './HomeTile';
import { useFlashStudy, useMixedPractice } from './launchers';
import type { Launcher, Tile, TileGroup } from './tileGroups';

type TileProps = Omit<Tile, 'opens'> & { tint: string; big?: boolean; index: number };

function FlashStudyTile(props: TileProps) {
  const start = useFlashStudy();
  return <HomeTile {...props} onPress={() => void start()} />;
}

function MixedPracticeTile(props: TileProps) {
  const { start, isLoading } = useMixedPractice();
  const label = isLoading ? 'Loading…' : props.label;
  return <HomeTile {...props} label={label} onPress={() => void start()} />;
}

const launcherTiles: Record<Launcher, typeof FlashStudyTile> = {
  flashStudy: FlashStudyTile,
  mixedPractice: MixedPracticeTile,
};

/** One group of tiles, three to a row, under its title. */
export function HomeTiles({ title, tint, big, tiles }: TileGroup) {
  return (
    <View className="gap-2.5">
      <View className="flex-row items-center gap-3">
        <Text
          accessibilityRole="header"
          className="text-xs font-bold uppercase tracking-wider text-muted"
        >
          {title}
        </Text>
        <View className="h-px flex-1 bg-border" />
      </View>
      <View className="flex-row flex-wrap justify-between gap-y-2.5">
        {tiles.map(({ opens, ...tile }, index) => {
          const props = { ...tile, tint, big, index };
          if (typeof opens === 'string') {
            const LauncherTile = launcherTiles[opens];
            return <LauncherTile key={tile.label} {...props} />;
          }
          return <HomeTile key={tile.label} {...props} onPress={() => navigateTo(...opens)} />;
        })}
        {/* Two tiles in the last row stand at the left and in the middle. */}
        {tiles.length % 3 === 2 && <View className={TILE_WIDTH} />}
      </View>
    </View>
  );
}
