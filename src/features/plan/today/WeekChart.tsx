import { Text, View } from 'react-native';
import { formatYMD } from '../../../core/dates';
import { colors } from '../../../syllabus/planProgress/progressValues';
import { ChartBars } from '../../../ui/chart/ChartBars';
import { ChartFrame } from '../../../ui/chart/ChartFrame';
import { Swatch } from '../../../ui/chart/Swatch';
import { daysInWords, type AnsweredDay } from './answeredLately';

const HEIGHT = 84;

/** A day with few answers must not look like one with none, however many another day has. */
export const barHeight = (answered: number, most: number): number =>
  answered > 0 ? Math.max(6, (answered / most) * HEIGHT) : 3;

/** The number of answers on each day, split into right and wrong ones. */
export function WeekChart({ days }: { days: AnsweredDay[] }) {
  const most = Math.max(1, ...days.map(({ answered }) => answered));
  const bars = days.map(({ date, answered, correct }) => {
    const height = barHeight(answered, most);
    const right = answered > 0 ? (correct / answered) * height : 0;
    return {
      key: date,
      parts:
        answered > 0
          ? [
              { color: colors.behind, height: height - right },
              { color: colors.done, height: right },
            ]
          : [{ color: colors.muted, height }],
    };
  });
  return (
    <View accessible role="img" aria-label={`Last 7 days: ${daysInWords(days)}`} className="gap-1">
      <View className="flex-row flex-wrap items-center gap-x-3">
        <Text className="grow text-xs/5 font-bold text-text-strong">Last 7 days</Text>
        <View className="flex-row gap-x-3">
          <Swatch kind="bar" color={colors.done} word="Correct" />
          <Swatch kind="bar" color={colors.behind} word="Wrong" />
        </View>
      </View>
      <ChartFrame height={HEIGHT} labels={days.map(({ date }) => formatYMD(date, 'weekday'))}>
        <ChartBars bars={bars} />
      </ChartFrame>
    </View>
  );
}
