import { useEffect, useRef } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { passFocusTo } from '../../../platform/passFocus';
import { figureText } from '../../../ui/FigureRow';
import { Ring } from '../../../ui/Ring';
import { Announcement } from '../../../ui/Announcement';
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
  const heading = useRef<Text>(null);
  useEffect(() => passFocusTo(heading), []);
  const accuracy = figureText(stats.accuracy === null ? null : `${stats.accuracy}%`);
  const counts = `${stats.correct} correct, ${stats.wrong} wrong, ${stats.unattempted} unattempted`;
  const rows = [
    { label: 'Correct', value: stats.correct, color: success },
    { label: 'Wrong', value: stats.wrong, color: danger },
    { label: 'Unattempted', value: stats.unattempted, color: muted },
    { label: 'Accuracy', value: accuracy, color: accent },
  ];
  return (
    <View className="flex-1 bg-bg">
      <Announcement of="summary" before={null}>
        {stats.accuracy === null ? counts : `${counts}. Accuracy ${accuracy}`}
      </Announcement>
      <ScrollView
        contentContainerClassName="grow items-center justify-center gap-6 px-5"
        contentContainerStyle={{
          paddingTop: insets.top + 24,
          paddingBottom: spaceBelow,
        }}
      >
        <AccuracyRing percent={stats.accuracy ?? 0} text={accuracy} />
        <View className="gap-1">
          <Text
            ref={heading}
            accessibilityRole="header"
            className="text-center text-2xl/9 font-extrabold text-text-strong"
          >
            {stats.accuracy === null ? 'Nothing answered yet' : 'Session complete'}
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
          {stats.wrong > 0 && (
            <WideButton isFilled label="Review wrong answers" onPress={onReview} />
          )}
          <WideButton label="Restart" isOutlined onPress={onRestart} />
          <WideButton label="Done" onPress={onExit} />
        </View>
      </ScrollView>
    </View>
  );
}

function AccuracyRing({ percent, text }: { percent: number; text: string }) {
  const { border } = useThemeColors();
  return (
    <View>
      <Ring
        size={132}
        strokeWidth={10}
        percent={percent}
        color={tints.indigo}
        trackColor={border}
      />
      <View className="absolute inset-0 items-center justify-center">
        <Text className="text-3xl font-extrabold text-text-strong">{text}</Text>
      </View>
    </View>
  );
}
