import { Text, View } from 'react-native';
import type { IconComponent } from './icons';
import { useThemeColors, useTintInk, withAlpha } from './theme';

interface FigureTileProps {
  icon?: IconComponent;
  label: string;
  value: string;
  /** Under the figure. */
  note?: string;
  /** Of the figure and the icon. */
  tint?: string;
  /** The tile has a light shade of its tint. */
  isTinted?: boolean;
}

/** A figure and what it says; several share a row. */
export function FigureTile({ icon, label, value, note, tint, isTinted }: FigureTileProps) {
  const inkOf = useTintInk();
  const { muted } = useThemeColors();
  const ink = tint && inkOf(tint);
  const TileIcon = icon;
  return (
    <View
      accessible
      className="min-w-20 flex-1 justify-between gap-0.5 rounded-2xl border border-border bg-surface1 px-2 py-2"
      style={
        isTinted && tint
          ? { backgroundColor: withAlpha(tint, '14'), borderColor: withAlpha(tint, '40') }
          : undefined
      }
    >
      {TileIcon && <TileIcon size={14} color={ink ?? muted} />}
      <Text className="text-[11px]/4 font-semibold text-secondary">{label}</Text>
      <Text
        numberOfLines={1}
        // Many hours need the room of three tiles in a row.
        className={`font-extrabold text-text-strong tabular-nums ${value.length > 6 ? 'text-xs/6' : 'text-base/6'}`}
        style={ink ? { color: ink } : undefined}
      >
        {value}
      </Text>
      {note ? (
        <Text numberOfLines={1} className="text-[11px]/4 text-secondary">
          {note}
        </Text>
      ) : null}
    </View>
  );
}
