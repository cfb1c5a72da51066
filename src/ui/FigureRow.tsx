import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { formatNumber } from '../core/formatNumber';
import { useScreenSize } from '../platform/useScreenSize';
import { tilesPerLine } from './tilesPerLine';
import type { IconComponent } from './icons';
import { useThemeColors, useTintInk } from './theme';

export interface Figure {
  label: string;
  /** Null for an unknown or missing figure, which is shown as a dash. */
  value: string | number | null;
  /** Small text below the value. */
  note?: string;
  /** Colours the icon and the value. */
  tint?: string;
  icon?: IconComponent;
  /** Drawn below everything else. */
  badge?: ReactNode;
}

export const figureText = (value: Figure['value']): string =>
  value === null ? '—' : typeof value === 'number' ? formatNumber(value) : value;

/** Tiles with figures, as many in a line as their texts allow. */
export function FigureRow({ figures }: { figures: readonly Figure[] }) {
  const inkOf = useTintInk();
  const { muted } = useThemeColors();
  const { width, fontScale } = useScreenSize();
  const shown = figures.map((figure) => ({ ...figure, value: figureText(figure.value) }));
  const inLine = tilesPerLine(shown, width, fontScale);
  // The remaining 10% are for the gaps.
  const flexBasis = `${90 / inLine}%` as const;
  return (
    <View className="flex-row flex-wrap gap-1.5 self-stretch">
      {shown.map(({ label, value, note, tint, icon: TileIcon, badge }) => {
        const ink = tint && inkOf(tint);
        return (
          <View
            key={label}
            accessible
            // With a badge, screen readers read the texts themselves, which include the badge's.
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
      {/* Empty tiles keep the last line in the columns of the lines above. */}
      {Array.from({ length: (inLine - (shown.length % inLine)) % inLine }, (_, index) => (
        <View key={index} className="shrink grow" style={{ flexBasis }} />
      ))}
    </View>
  );
}
