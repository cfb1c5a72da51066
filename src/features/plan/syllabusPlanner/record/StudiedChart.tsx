/*
 * Draws a chart of how planned study days turned out, with totals above the bars and a legend
 * below. The same days go through studiedTotals for the numbers and through studiedBars for the
 * heights and labels, which ChartFrame and ChartBars then draw. The header, chart and legend form
 * one accessible image whose label says the totals in words. While nothing is done or missed yet,
 * a hint below explains how the bars fill in.
 */
import { Text, View } from 'react-native';
import type { StudyHistoryDay } from '../../../../syllabus/plan/studyHistory';
import { ChartBars } from '../../../../ui/chart/ChartBars';
import { ChartFrame } from '../../../../ui/chart/ChartFrame';
import { Icon } from '../../../../ui/icons';
import { tints, useThemeColors, useTintInk } from '../../../../ui/theme';
import { Legend } from './Legend';
import { CHART_HEIGHT, studiedBars, studiedTotals } from './studiedBars';

const ON_TIME = '#16a34a';
/**
 * The bars and the legend use this tint as it is, while the count in the header goes through
 * inkOf.
 */
const LATE = tints.amber;
const MISSED = '#ef4444';
const PENDING = 'rgba(120,120,120,0.4)';

const LEGEND = [
  { label: 'On time', color: ON_TIME },
  { label: 'Late', color: LATE },
  { label: 'Missed', color: MISSED },
  { label: 'Today pending', color: PENDING },
];

interface StudiedChartProps {
  title: string;
  /** Must have at least one day. */
  plannedDays: StudyHistoryDay[];
}

/** A bar for each of the latest days that had chapters planned. */
export function StudiedChart({ title, plannedDays }: StudiedChartProps) {
  const { accent } = useThemeColors();
  const inkOf = useTintInk();
  // Counts every day passed in, while studiedBars keeps just the latest 28. With a longer history
  // the totals therefore cover more days than the bars do.
  const { onTime, late, missed, planned } = studiedTotals(plannedDays);
  const bars = studiedBars(plannedDays);
  // A zero for late is left out, but on time and missed stay even at zero. A missed count of zero
  // has no colour of its own, so it keeps that of the text around it.
  const totals = [
    { count: onTime, word: 'on time', color: ON_TIME },
    ...(late ? [{ count: late, word: 'late', color: inkOf(LATE) }] : []),
    { count: missed, word: 'missed', color: missed ? MISSED : undefined },
  ];
  // Four on time, one late and one missed become "4 on time, 1 late, 1 missed", and the label adds
  // the planned count after it.
  const inWords = totals.map(({ count, word }) => `${count} ${word}`).join(', ');
  return (
    <View className="gap-2">
      <View
        accessible
        role="img"
        aria-label={`${title}: ${inWords}, of ${planned} planned`}
        className="gap-2"
      >
        <View className="flex-row flex-wrap items-center gap-x-2">
          <Icon name="trending-up" size={14} color={accent} />
          <Text className="text-sm/6 font-bold text-text-strong">{title}</Text>
          <View className="ml-auto flex-row gap-2">
            {totals.map(({ count, word, color }) => (
              <Text key={word} className="text-xs/5 text-secondary">
                <Text className="font-bold" style={{ color }}>
                  {count}
                </Text>
                {` ${word}`}
              </Text>
            ))}
          </View>
        </View>
        <ChartFrame height={CHART_HEIGHT} labels={bars.map(({ label }) => label)} endsToday>
          <ChartBars
            bars={bars.map((bar) => ({
              key: bar.date,
              parts: [
                { color: PENDING, height: bar.pending },
                { color: MISSED, height: bar.missed },
                { color: LATE, height: bar.late },
                { color: ON_TIME, height: bar.onTime },
              ],
            }))}
          />
        </ChartFrame>
        <Legend entries={LEGEND} note={`of ${planned} planned`} />
      </View>
      {!onTime && !late && !missed && (
        <Text className="text-xs/5 text-secondary">
          Tick today&apos;s topics off and this fills in — green on-time, amber late, red skipped.
        </Text>
      )}
    </View>
  );
}
