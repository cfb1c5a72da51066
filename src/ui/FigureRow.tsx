import { Text, useWindowDimensions, View } from 'react-native';
import { grouped } from '../core/grouped';
import type { IconComponent } from './icons';
import { useThemeColors, useTintInk, withAlpha } from './theme';

export interface Figure {
  label: string;
  /** Null where there is none or it isn't known: a dash, not a 0. */
  value: string | number | null;
  /** Under the figure. */
  note?: string;
  /** Of the tile, its icon and its value. */
  tint?: string;
  icon?: IconComponent;
}

export const figureText = (value: Figure['value']): string =>
  value === null ? '—' : typeof value === 'number' ? grouped(value) : value;

/** So many large letters fit into a tile; "209h 49m" has more. */
const ROOM = 6;
/** What a tile takes of the screen's width. */
const TILE_WIDTH = 78;

/** So many tiles in a line that all lines are alike: large letters leave less room. */
function countInLine(count: number, room: number): number {
  const most = Math.max(2, Math.floor(room / TILE_WIDTH));
  return Math.ceil(count / Math.ceil(count / most));
}

/** Small figures side by side. */
export function FigureRow({ figures }: { figures: readonly Figure[] }) {
  const inkOf = useTintInk();
  const { muted } = useThemeColors();
  const { width, fontScale } = useWindowDimensions();
  // The gaps need the rest.
  const flexBasis = `${90 / countInLine(figures.length, width / fontScale)}%` as const;
  // Values stand beside each other, of one size and at one height: only notes or only labels wrap.
  const isWide = figures.some(({ value }) => figureText(value).length > ROOM);
  const place = figures.some(({ note }) => note) ? '' : 'justify-between';
  return (
    <View className="flex-row flex-wrap gap-1.5 self-stretch">
      {figures.map(({ label, value, note, tint, icon: TileIcon }) => {
        const ink = tint && inkOf(tint);
        const text = figureText(value);
        return (
          <View
            key={label}
            accessible
            accessibilityLabel={[label, text, note].filter(Boolean).join(' ')}
            className={`shrink grow items-center rounded-2xl border border-border bg-surface1 px-1 py-2 ${place}`}
            style={[
              { flexBasis },
              tint && {
                backgroundColor: withAlpha(tint, '14'),
                borderColor: withAlpha(tint, '40'),
              },
            ]}
          >
            {TileIcon && <TileIcon size={14} color={ink ?? muted} />}
            <Text className="text-center text-[11px]/4 font-semibold text-secondary">{label}</Text>
            <Text
              className={`text-center font-extrabold text-text-strong tabular-nums ${isWide ? 'text-sm/7' : 'text-lg/7'}`}
              style={ink ? { color: ink } : undefined}
            >
              {text}
            </Text>
            {note ? (
              <Text numberOfLines={2} className="text-center text-[11px]/4 text-secondary">
                {note}
              </Text>
            ) : null}
          </View>
        );
      })}
    </View>
  );
}
