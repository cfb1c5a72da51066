/*
 * Draws the key to the cards' colours: a swatch and label for each colour, followed by the bands
 * that hold cards, with their numbers. Swatches come from the lens's segment legend if it has one,
 * otherwise from its bands, while the numbers always go by band.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useIsDark } from '../../../ui/theme';
import { LENS_META, lensBands, lensSegmentLegend, type BandCounts, type CardLens } from './lenses';

interface LensLegendProps {
  lens: CardLens;
  counts: BandCounts | null;
  showTitle?: boolean;
}

/** What the colours of the cards mean, and how many cards are in each band. */
export function LensLegend({ lens, counts, showTitle = false }: LensLegendProps) {
  const isDark = useIsDark();
  const bands = lensBands(lens, isDark);
  const colors = lensSegmentLegend(lens, isDark) ?? bands;
  // Without counts, nothing is listed. A band with 0 cards is left out too, so the key stays
  // short, though its swatch may still be shown.
  const counted = counts ? bands.filter(({ key }) => counts[key]) : [];
  return (
    <View className="flex-row flex-wrap items-center gap-x-3 gap-y-1">
      {showTitle && <LegendText className="font-bold">{`${LENS_META[lens].label} key`}</LegendText>}
      {colors.map(({ key, label, fill }) => (
        <View key={key} className="flex-row items-center gap-1.5">
          <View
            className="size-3 rounded-xs border border-neutral-400 dark:border-neutral-500"
            style={fill && { backgroundColor: fill }}
          />
          <LegendText>{label}</LegendText>
        </View>
      ))}
      {counted.map(({ key, label }) => (
        <LegendText key={key}>
          {label} <Text className="font-bold">{counts?.[key]}</Text>
        </LegendText>
      ))}
    </View>
  );
}

const LegendText = ({ className = '', children }: { className?: string; children: ReactNode }) => (
  <Text className={`text-xs/5 text-neutral-600 dark:text-neutral-300 ${className}`}>
    {children}
  </Text>
);
