/*
 * Shows one insight about the plan as a framed row of icon and text. The tone picks the icon, tint
 * and frame from a fixed table, and the theme's accent fills in where the table has no tint.
 */
import { Text, View } from 'react-native';
import type { PlanInsight } from '../../../../syllabus/plan/planInsights';
import { featherIcon, LightBulb, Sparkles } from '../../../../ui/icons';
import { tints, useThemeColors } from '../../../../ui/theme';

/**
 * The keys have to cover every tone of `PlanInsight`. The icons are made once, outside the
 * component, so that React sees the same component type on each render and doesn't remount them. A
 * null tint stands for the accent, which a hook supplies and which isn't known here.
 */
const LOOKS = {
  bad: {
    icon: featherIcon('alert-triangle'),
    tint: tints.rose,
    frame: 'border-rose-500/30 bg-rose-500/10',
  },
  good: { icon: Sparkles, tint: tints.emerald, frame: 'border-emerald-500/30 bg-emerald-500/10' },
  info: { icon: LightBulb, tint: null, frame: 'border-border' },
};

export function InsightRow({ tone, text }: PlanInsight) {
  const { accent } = useThemeColors();
  // Renamed with a capital letter, because JSX takes a lowercase tag for a built-in element.
  const { icon: ToneIcon, tint, frame } = LOOKS[tone];
  return (
    <View className={`flex-row gap-2 rounded-xl border px-3 py-2 ${frame}`}>
      <View className="h-5 justify-center">
        <ToneIcon size={14} color={tint ?? accent} />
      </View>
      <Text className="flex-1 text-[13px]/5 text-text">{text}</Text>
    </View>
  );
}
