/*
 * Lays out three labelled columns side by side on a small card. ActivityStrip takes figures that
 * are already worked out and hands each to a Column, which draws the icon and label over a body of
 * fixed minimum height. Health and streak go through Figure, which handles unknown values, while
 * the weekly goal arrives as finished text and is shown in up to two lines.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { featherIcon, Flame, type IconComponent } from '../../../ui/icons';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useTintInk } from '../../../ui/theme';

const PulseIcon = featherIcon('activity');
const TargetIcon = featherIcon('target');

interface ColumnProps {
  icon: IconComponent;
  label: string;
  tint: string;
  children: ReactNode;
}

/**
 * Marked as accessible, so a screen reader meets the icon, label and value as one element instead
 * of three.
 */
function Column({ icon: ColumnIcon, label, tint, children }: ColumnProps) {
  const ink = useTintInk()(tint);
  return (
    <View accessible className="flex-1 items-center gap-0.5 px-1">
      <View className="flex-row items-center gap-1">
        <ColumnIcon size={12} color={ink} />
        <Text className="shrink text-[10px]/4 font-bold text-secondary uppercase">{label}</Text>
      </View>
      <View className="min-h-9 justify-center">{children}</View>
    </View>
  );
}

interface FigureProps {
  /** Null while it isn't known. */
  value: number | string | null;
  unit: string;
  color?: string;
}

/**
 * Only null counts as unknown: it gives a dash without a unit, whereas 0 is a real value and shows
 * as "0/100" in the health column.
 */
const Figure = ({ value, unit, color }: FigureProps) => (
  <Text className="text-xl/8 font-extrabold text-text-strong" style={color ? { color } : undefined}>
    {value ?? '—'}
    {value !== null && <Text className="text-xs/5 font-semibold text-secondary">{unit}</Text>}
  </Text>
);

interface ActivityStripProps {
  /**
   * Null as a whole, or with a null score, shows a dash. In the second case the dash still takes
   * the given colour.
   */
  health: { score: number | null; color: string } | null;
  streak: string | null;
  weeklyLabel: string;
}

/** Health, streak and weekly goal, in one line. */
export function ActivityStrip({ health, streak, weeklyLabel }: ActivityStripProps) {
  const inkOf = useTintInk();
  return (
    <SurfaceCard level="sm" className="flex-row px-2 py-3">
      <Column icon={PulseIcon} label="Health" tint={tints.emerald}>
        <Figure
          value={health && health.score}
          unit="/100"
          color={health ? inkOf(health.color) : undefined}
        />
      </Column>
      <Column icon={Flame} label="Streak" tint={tints.amber}>
        <Figure value={streak} unit="d" />
      </Column>
      <Column icon={TargetIcon} label="Weekly" tint={tints.indigo}>
        <Text numberOfLines={2} className="text-center text-xs/[18px] font-bold text-text-strong">
          {weeklyLabel}
        </Text>
      </Column>
    </SurfaceCard>
  );
}
