import { Text, useWindowDimensions, View } from 'react-native';
import { grouped } from '../core/grouped';
import type { IconComponent } from './icons';
import { useTintInk, withAlpha } from './theme';

interface StatTile {
  label: string;
  /** Null while it isn't known: a dash, not a 0. */
  count: number | null;
  tint: string;
  icon: IconComponent;
}

/** What a tile takes of the screen's width, for a label of eight capitals. */
const TILE_WIDTH = 78;

/** Figures side by side; two in a line where large letters leave no room for all. */
export function StatTiles({ tiles }: { tiles: StatTile[] }) {
  const inkOf = useTintInk();
  const { width, fontScale } = useWindowDimensions();
  const inLine = width >= tiles.length * TILE_WIDTH * fontScale ? tiles.length : 2;
  return (
    <View className="flex-row flex-wrap gap-1.5">
      {tiles.map(({ label, count, tint, icon: TileIcon }) => {
        const ink = inkOf(tint);
        return (
          <View
            key={label}
            accessible
            className="grow items-center rounded-2xl px-0.5 py-2.5"
            // The gaps need the rest.
            style={{ flexBasis: `${90 / inLine}%`, backgroundColor: withAlpha(tint, '1f') }}
          >
            <View className="h-5 justify-center">
              <TileIcon size={14} color={ink} />
            </View>
            <Text className="text-center text-[10px]/4 font-bold uppercase" style={{ color: ink }}>
              {label}
            </Text>
            <Text className="text-lg/7 font-extrabold text-text-strong">
              {count === null ? '–' : grouped(count)}
            </Text>
          </View>
        );
      })}
    </View>
  );
}
