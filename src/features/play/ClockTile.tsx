import { Text, View } from 'react-native';
import { AlarmClock } from '../../ui/icons';
import { tints, useTintInk } from '../../ui/theme';

/** The icon of a daily quiz: an alarm clock above a strip with a word or a number. */
export function ClockTile({ label }: { label: string }) {
  'use memo';
  const inkOf = useTintInk();
  return (
    <View aria-hidden className="w-12 self-start overflow-hidden rounded-xl bg-rose-500/15">
      <View className="items-center py-2.5">
        <AlarmClock size={24} color={inkOf(tints.rose)} />
      </View>
      <Text
        maxFontSizeMultiplier={1}
        numberOfLines={1}
        className="bg-neutral-800 py-0.5 text-center text-[10px]/4 font-bold text-white"
      >
        {label}
      </Text>
    </View>
  );
}
