/*
 * Draws one row of the progress panel for one paper: its colour and title, a line of averages and,
 * at the right, its latest accuracy. The number of attempts decides what shows. With none the
 * averages give way to a sentence and the latest accuracy counts as missing, with one the figures
 * stand alone, and from two on TrendMark adds the change, since one paper has nothing to be
 * compared with.
 */
import { Text, View } from 'react-native';
import { percentText } from '../../../core/percent';
import { Icon } from '../../../ui/icons';
import { tints, useThemeColors, useTintInk } from '../../../ui/theme';
import type { WeeklyProgress } from './weeklyProgress';
import type { VariantMeta } from './weeklyVariants';

interface VariantTrendProps {
  variant: VariantMeta;
  /** Absent for a paper that the service doesn't count yet. */
  figures?: NonNullable<WeeklyProgress['perVariant']>['easy'];
  /** How many weeks the figures cover. */
  weeks: number;
}

/** How the user does in one of the three papers. */
export function VariantTrend({
  variant: { color, title },
  figures = {},
  weeks,
}: VariantTrendProps) {
  // Absent figures become 0 attempts. The accuracies get no default, so a missing one reaches
  // percentText as undefined and shows as a dash, not as 0%.
  const { attempts = 0, avgAccuracy, bestAccuracy, lastAccuracy, trend = 0 } = figures;
  return (
    <View accessible className="flex-row items-center gap-3">
      <View className="size-2.5 rounded-[2px]" style={{ backgroundColor: color }} />
      <View className="flex-1">
        <Text className="text-sm/6 font-bold text-text-strong">{title}</Text>
        <Text className="text-xs/5 text-secondary">
          {attempts
            ? `avg ${percentText(avgAccuracy)} · best ${percentText(bestAccuracy)} · ${attempts} taken`
            : `not attempted in ${weeks} weeks`}
        </Text>
      </View>
      <View className="items-end">
        <Text className="text-base/6 font-extrabold text-text-strong">
          {percentText(attempts ? lastAccuracy : undefined)}
        </Text>
        {attempts > 1 && <TrendMark trend={trend} />}
      </View>
    </View>
  );
}

/** The change since the paper before. */
function TrendMark({ trend }: { trend: number }) {
  const { muted } = useThemeColors();
  const inkOf = useTintInk();
  // Zero and both signs are told apart here and for the icon: -80 is rose and points down, 0 is
  // muted with a flat mark. A plus is added by hand below, because a number prints only its own
  // minus.
  const tint = trend > 0 ? tints.emerald : trend < 0 ? tints.rose : muted;
  const icon = trend > 0 ? 'trending-up' : trend < 0 ? 'trending-down' : 'minus';
  return (
    <View className="flex-row items-center gap-1">
      <Icon name={icon} size={12} color={tint} />
      <Text className="text-xs/5 font-bold" style={{ color: inkOf(tint) }}>
        {trend > 0 ? `+${trend}` : trend}
      </Text>
    </View>
  );
}
