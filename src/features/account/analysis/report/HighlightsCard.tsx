import { Text, View } from 'react-native';
import { CalendarCheck, featherIcon, Sparkles, Stopwatch, Trophy } from '../../../../ui/icons';
import { tints, useTintInk } from '../../../../ui/theme';
import { chartColors } from '../charts/chartShapes';
import type { ReportHighlight } from './highlights';
import { ReportCard } from './ReportCard';

const looks = {
  most: { icon: Trophy, color: tints.amber },
  best: { icon: featherIcon('target'), color: chartColors.correct },
  repeats: { icon: featherIcon('rotate-ccw'), color: '#0ea5e9' },
  rise: { icon: featherIcon('trending-up'), color: chartColors.correct },
  fall: { icon: featherIcon('trending-down'), color: chartColors.wrong },
  days: { icon: CalendarCheck, color: tints.indigo },
  focus: { icon: Stopwatch, color: tints.violet },
};

export function HighlightsCard({ highlights }: { highlights: ReportHighlight[] }) {
  const inkOf = useTintInk();
  return (
    <ReportCard title="Highlights" icon={Sparkles}>
      <View className="gap-2">
        {highlights.map(({ kind, text }) => {
          const { icon: HighlightIcon, color } = looks[kind];
          return (
            <View key={kind} className="flex-row gap-2.5">
              <View className="pt-0.5">
                <HighlightIcon size={16} color={inkOf(color)} />
              </View>
              <Text className="flex-1 text-sm/5 text-text">{text}</Text>
            </View>
          );
        })}
      </View>
    </ReportCard>
  );
}
