/*
 * Shows how the answered questions divide into stages of memory, as a chip, a stacked bar, a row
 * of figures and a conclusion. `computeMemoryStrength` supplies all the numbers, and the bar and
 * the figures are both made from the same `segments`, so their order and colours agree.
 */
import { View } from 'react-native';
import { useGetMemoryStatsQuery } from '../../../../api/reviewApi';
import { formatNumber } from '../../../../core/formatNumber';
import { FigureRow } from '../../../../ui/FigureRow';
import { Dot, Sparkles } from '../../../../ui/icons';
import { StackedBar } from '../../../../ui/StackedBar';
import { toneColors } from '../tones';
import { CardHead, Strong } from './CardHead';
import { computeMemoryStrength } from './memoryStrength';
import { Panel } from './Panel';

/** How many of the answered questions the user still remembers. */
export function MemoryStrengthCard() {
  // The card has no loading or error display: before an answer, undefined statistics go into the
  // computation, and `hasData` decides whether anything is drawn.
  const { currentData } = useGetMemoryStatsQuery(undefined, { refetchOnMountOrArgChange: false });
  const { hasData, total, days, mastered, segments, solidPct, headline, tone } =
    computeMemoryStrength(currentData?.stats);
  if (!hasData) return null;
  const color = toneColors[tone];
  // Starts with a space because it is joined straight onto the last sentence of the panel, and is
  // empty when nothing has been mastered.
  const once = mastered
    ? ` ${formatNumber(mastered)} of these were once mistakes you've since mastered.`
    : '';
  return (
    <View className="gap-3">
      <CardHead pill={{ label: `${solidPct}% solid`, color }}>
        {'Of the '}
        <Strong>{formatNumber(total)}</Strong>
        {" questions you've answered, how many are still in your head"}
      </CardHead>
      <StackedBar
        height={12}
        parts={segments.map((segment) => ({ ...segment, percent: segment.pct }))}
      />
      <FigureRow
        figures={segments.map(({ label, color: tint, count, pct }) => ({
          icon: Dot,
          label,
          value: count,
          note: `${pct}%`,
          tint,
        }))}
      />
      <Panel
        icon={Sparkles}
        color={color}
        title={headline}
        text={`Solid = answered right and confirmed within ${days} days · Fading = right, but not seen since · Learning = still climbing the review ladder.${once}`}
      />
    </View>
  );
}
