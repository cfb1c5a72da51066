import { Text, View } from 'react-native';
import { formatYMD } from '../../../core/dates';
import { percentOf } from '../../../core/percent';
import { colors } from '../../../syllabus/planProgress/progressValues';
import { Swatch } from '../../../syllabus/planProgress/Swatch';
import { daysInWords, type AnsweredDay } from './answeredLately';

/** A day with few answers beside one with many must not look like one with none. */
export const barHeight = (answered: number, most: number): number =>
  answered > 0 ? Math.max(6, (answered / most) * 84) : 3;

/** How many questions were answered on each day, and how many of them right. */
export function WeekChart({ days }: { days: AnsweredDay[] }) {
  const most = Math.max(1, ...days.map(({ answered }) => answered));
  return (
    <View accessible role="img" aria-label={`Last 7 days: ${daysInWords(days)}`} className="gap-1">
      <View className="flex-row flex-wrap items-center gap-x-3">
        <Text className="grow text-xs/5 font-bold text-text-strong">Last 7 days</Text>
        <View className="flex-row gap-x-3">
          <Swatch kind="bar" color={colors.done} word="Correct" />
          <Swatch kind="bar" color={colors.behind} word="Wrong" />
        </View>
      </View>
      <View className="min-h-24 flex-row items-end justify-around">
        {days.map((day) => (
          <View key={day.date} className="items-center">
            <DayBar {...day} most={most} />
            <Text className="text-[10px]/[14px] text-secondary">
              {formatYMD(day.date, 'weekday')}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

function DayBar({ answered, correct, most }: AnsweredDay & { most: number }) {
  const height = barHeight(answered, most);
  if (answered <= 0) {
    return <View className="w-[22px] rounded-md bg-neutral-400/50" style={{ height }} />;
  }
  return (
    <View
      className="w-[22px] justify-end overflow-hidden rounded-md"
      style={{ height, backgroundColor: colors.behind }}
    >
      <View
        style={{ height: `${percentOf(correct, answered, 1)}%`, backgroundColor: colors.done }}
      />
    </View>
  );
}
