import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg, { Circle } from 'react-native-svg';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useThemeColors } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import type { DeckStats } from './deckStats';

interface SessionSummaryProps {
  stats: DeckStats;
  title: string;
  onReview: () => void;
  onRestart: () => void;
  onExit: () => void;
}

/** How the deck went, and where to go from there. */
export function SessionSummary({ stats, title, onReview, onRestart, onExit }: SessionSummaryProps) {
  const insets = useSafeAreaInsets();
  const spaceBelow = useSpaceBelow();
  const { success, danger, muted, accent } = useThemeColors();
  const rows = [
    { label: 'Correct', value: stats.correct, color: success },
    { label: 'Wrong', value: stats.wrong, color: danger },
    { label: 'Unattempted', value: stats.unattempted, color: muted },
    { label: 'Accuracy', value: `${stats.accuracy}%`, color: accent },
  ];
  return (
    <ScrollView
      className="flex-1 bg-bg"
      contentContainerClassName="grow items-center justify-center gap-6 px-5"
      contentContainerStyle={{
        paddingTop: insets.top + 24,
        paddingBottom: spaceBelow,
      }}
    >
      <AccuracyRing accuracy={stats.accuracy} />
      <View className="gap-1">
        <Text
          accessibilityRole="header"
          className="text-center text-2xl/9 font-extrabold text-text-strong"
        >
          Session complete
        </Text>
        <Text className="text-center text-sm/6 text-secondary">{title}</Text>
      </View>
      <SurfaceCard className="w-full max-w-110 px-4">
        {rows.map(({ label, value, color }, at) => (
          <View
            key={label}
            className={`flex-row items-center gap-3 py-3 ${at ? 'border-t border-border' : ''}`}
          >
            <View className="size-2.5 rounded-full" style={{ backgroundColor: color }} />
            <Text className="flex-1 text-base/6 text-text">{label}</Text>
            <Text className="text-base/6 font-bold" style={{ color }}>
              {value}
            </Text>
          </View>
        ))}
      </SurfaceCard>
      <View className="w-full max-w-110 gap-3">
        {stats.wrong > 0 && <WideButton isFilled label="Review wrong answers" onPress={onReview} />}
        <WideButton label="Restart" isOutlined onPress={onRestart} />
        <WideButton label="Done" onPress={onExit} />
      </View>
    </ScrollView>
  );
}

const SIZE = 132;
const LINE = 10;
const RADIUS = (SIZE - LINE) / 2;
const LENGTH = 2 * Math.PI * RADIUS;

function AccuracyRing({ accuracy }: { accuracy: number }) {
  const { border } = useThemeColors();
  const circle = { cx: SIZE / 2, cy: SIZE / 2, r: RADIUS, strokeWidth: LINE, fill: 'none' };
  return (
    <View className="items-center justify-center" style={{ width: SIZE, height: SIZE }}>
      <View aria-hidden className="absolute inset-0">
        <Svg width={SIZE} height={SIZE}>
          <Circle {...circle} stroke={border} />
          {accuracy > 0 && (
            <Circle
              {...circle}
              stroke={tints.indigo}
              strokeLinecap="round"
              strokeDasharray={[(LENGTH * accuracy) / 100, LENGTH]}
              // From the top on.
              transform={`rotate(-90 ${SIZE / 2} ${SIZE / 2})`}
            />
          )}
        </Svg>
      </View>
      <Text className="text-3xl font-extrabold text-text-strong">{`${accuracy}%`}</Text>
    </View>
  );
}
