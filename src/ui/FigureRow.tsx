import type { ReactNode } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import { grouped } from '../core/grouped';
import { countInLine } from './countInLine';
import type { IconComponent } from './icons';
import { useThemeColors, useTintInk } from './theme';

export interface Figure {
  label: string;
  /** Null where there is none or it isn't known: a dash, not a 0. */
  value: string | number | null;
  /** Under the figure. */
  note?: string;
  /** Of the icon and the value. */
  tint?: string;
  icon?: IconComponent;
  /** At the bottom. */
  badge?: ReactNode;
}

export const figureText = (value: Figure['value']): string =>
  value === null ? '—' : typeof value === 'number' ? grouped(value) : value;

/** Figures side by side: as many in a line as their texts allow. */
export function FigureRow({ figures }: { figures: readonly Figure[] }) {
  const inkOf = useTintInk();
  const { muted } = useThemeColors();
  const { width, fontScale } = useWindowDimensions();
  const shown = figures.map((figure) => ({ ...figure, value: figureText(figure.value) }));
  const inLine = countInLine(shown, width, fontScale);
  // The gaps need the rest.
  const flexBasis = `${90 / inLine}%` as const;
  return (
    <View className="flex-row flex-wrap gap-1.5 self-stretch">
      {shown.map(({ label, value, note, tint, icon: TileIcon, badge }) => {
        const ink = tint && inkOf(tint);
        return (
          <View
            key={label}
            accessible
            // A badge is heard by its own words.
            accessibilityLabel={badge ? undefined : [label, value, note].filter(Boolean).join(' ')}
            className="shrink grow items-center rounded-2xl border border-border bg-surface1 px-1 py-2"
            style={{ flexBasis }}
          >
            {TileIcon && <TileIcon size={14} color={ink ?? muted} />}
            <Text className="text-center text-[11px]/4 font-semibold text-secondary">{label}</Text>
            <Text
              className="text-center text-[17px]/7 font-extrabold text-text-strong tabular-nums"
              style={ink ? { color: ink } : undefined}
            >
              {value}
            </Text>
            {note ? (
              <Text numberOfLines={2} className="text-center text-[11px]/4 text-secondary">
                {note}
              </Text>
            ) : null}
            {badge}
          </View>
        );
      })}
      {/* The last line keeps to the columns of those above it. */}
      {Array.from({ length: (inLine - (shown.length % inLine)) % inLine }, (_, index) => (
        <View key={index} className="shrink grow" style={{ flexBasis }} />
      ))}
    </View>
  );
}
