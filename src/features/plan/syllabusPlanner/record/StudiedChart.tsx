import { Text, View } from 'react-native';
import type { StudyHistoryDay } from '../../../../syllabus/plan/studyHistory';
import { Icon } from '../../../../ui/icons';
import { tints, useThemeColors, useTintInk } from '../../../../ui/theme';
import { Legend } from './Legend';
import { CHART_HEIGHT, studiedBars, studiedTotals } from './studiedBars';

const ON_TIME = '#16a34a';
const LATE = tints.amber;
const MISSED = '#ef4444';

const LEGEND = [
  { label: 'On time', color: ON_TIME },
  { label: 'Late', color: LATE },
  { label: 'Missed', color: MISSED },
  { label: 'Today pending', color: 'rgba(120,120,120,0.4)' },
];

/** A bar for each of the latest days with something planned; there is at least one. */
export function StudiedChart({ plannedDays }: { plannedDays: StudyHistoryDay[] }) {
  const { accent } = useThemeColors();
  const inkOf = useTintInk();
  const { onTime, late, missed, planned } = studiedTotals(plannedDays);
  const bars = studiedBars(plannedDays);
  const totals = [
    { count: onTime, word: 'on time', color: ON_TIME },
    ...(late ? [{ count: late, word: 'late', color: inkOf(LATE) }] : []),
    { count: missed, word: 'missed', color: MISSED },
  ];
  const inWords = totals.map(({ count, word }) => `${count} ${word}`).join(', ');
  return (
    <View className="gap-2">
      <View
        accessible
        role="img"
        aria-label={`Studied vs missed: ${inWords}, of ${planned} planned`}
        className="gap-2"
      >
        <View className="flex-row flex-wrap items-center gap-x-2">
          <Icon name="trending-up" size={14} color={accent} />
          <Text className="text-sm/6 font-bold text-text-strong">Studied vs missed</Text>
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
        <View className="flex-row" style={{ columnGap: bars.length > 12 ? 3 : 6 }}>
          {bars.map((bar) => (
            <View key={bar.date} className="flex-1 items-center">
              <View className="w-full items-center justify-end" style={{ height: CHART_HEIGHT }}>
                <Bar {...bar} />
              </View>
              {/* Wider than its column. */}
              <View className="h-5 w-10 items-center justify-center">
                {bar.label && (
                  <Text allowFontScaling={false} className="text-[10px]/4 text-secondary">
                    {bar.label}
                  </Text>
                )}
              </View>
            </View>
          ))}
        </View>
        <Legend entries={LEGEND} note={`of ${planned} planned`} />
      </View>
      {!onTime && !late && !missed && (
        <Text className="text-xs/5 text-secondary">
          Tick today&apos;s topics off (or use Practice / Test above) and this fills in — green
          on-time, amber late, red skipped.
        </Text>
      )}
    </View>
  );
}

type BarProps = Omit<ReturnType<typeof studiedBars>[number], 'date' | 'label'>;

/** Stands on what was done in time. */
function Bar({ pending, missed, late, onTime }: BarProps) {
  const parts = [
    { height: pending, color: 'rgba(120,120,120,0.35)', isRound: true },
    { height: missed, color: MISSED, isRound: !pending },
    { height: late, color: LATE },
    { height: onTime, color: ON_TIME },
  ].filter(({ height }) => height > 0);
  return (
    <View className="w-[72%] max-w-[26px]">
      {parts.map(({ height, color, isRound }) => (
        <View
          key={color}
          className={isRound ? 'rounded-t-[3px]' : ''}
          style={{ height, backgroundColor: color }}
        />
      ))}
    </View>
  );
}
