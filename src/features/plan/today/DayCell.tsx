import { Text, View } from 'react-native';
import { formatYMD } from '../../../core/dates';
import { Tappable } from '../../../ui/Tappable';
import { tints } from '../../../ui/theme';
import { dayLooks } from './dayLooks';
import type { TimelineDay } from './dayTimeline';

interface DayCellProps extends Pick<TimelineDay, 'date' | 'kind'> {
  isPractised: boolean;
  isSelected: boolean;
  onPress: (date: string) => void;
}

/** One day of the timeline. */
export function DayCell({ date, kind, isPractised, isSelected, onPress }: DayCellProps) {
  'use memo'; // A tap changes one or two of hundreds of days.
  const { fill, edge, ink, word } = dayLooks[kind];
  const name = `${formatYMD(date, 'weekdayAndDate')}. ${word}`;
  return (
    <Tappable
      label={isPractised ? `${name}, practised` : name}
      selected={isSelected}
      className="w-8 rounded-[10px] border-2 p-px active:opacity-60"
      style={{ borderColor: isSelected ? tints.indigo : 'transparent' }}
      onPress={() => onPress(date)}
    >
      <View
        className="h-11 items-center justify-center rounded-md border"
        style={{ backgroundColor: fill, borderColor: edge ?? 'transparent' }}
      >
        <Text className={`text-xs/4 font-bold ${ink.text}`}>{date.slice(-2)}</Text>
        <Text className={`text-[10px]/4 font-semibold ${ink.text}`}>
          {formatYMD(date, 'weekdayLetter')}
        </Text>
        <View className={`mt-0.5 size-1 rounded-full ${isPractised ? ink.dot : ''}`} />
      </View>
    </Tappable>
  );
}
