/*
 * Lists the laps it is given, in the order given, with each lap's split and the day's total at
 * that point. It keeps no state: clearing is left to the caller through onClear.
 */
import { ScrollView, Text, View } from 'react-native';
import { formatClock } from '../../../core/duration';
import { featherIcon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { tints } from '../../../ui/theme';
import type { FocusLap } from './focusSettings';

const Flag = featherIcon('flag');

/**
 * The lap number can serve as the key because withLap numbers a lap one above the list's length,
 * and the list otherwise only gets emptied. The height is capped, so a long list scrolls inside
 * the box; nestedScrollEnabled lets it do so on Android within a scrolling screen.
 */
export const LapsBox = ({ laps, onClear }: { laps: FocusLap[]; onClear: () => void }) => (
  <View className="rounded-2xl border border-border bg-bg px-3.5 pb-2">
    <View className="flex-row items-center gap-2">
      <Flag size={14} color={tints.indigo} />
      <Text accessibilityRole="header" className="flex-1 text-sm/6 font-bold text-text-strong">
        Laps
      </Text>
      <PillButton label="Clear laps" tint={tints.slate} onPress={onClear} />
    </View>
    <ScrollView nestedScrollEnabled tabIndex={0} className="max-h-44">
      {laps.map(({ n, split, total }) => (
        <View key={n} accessible className="flex-row border-t border-border py-1.5">
          <Text className="flex-1 text-sm/6 font-semibold text-text">{`Lap ${n}`}</Text>
          <Text className="flex-1 text-sm/6 text-accent tabular-nums">{`+${formatClock(split)}`}</Text>
          <Text className="text-sm/6 text-secondary tabular-nums">{formatClock(total)}</Text>
        </View>
      ))}
    </ScrollView>
  </View>
);
