/*
 * Shows a square for each day of the period, with the totals of studied and skipped days above and
 * a legend below. partStates judges every day against today, and its result drives the totals, the
 * colour of each square, the words for a screen reader and whether the day can be tapped. A tap
 * passes the day to onSelectDay.
 */
import { Text, View } from 'react-native';
import { formatYMD } from '../../../../core/dates';
import { formatCount } from '../../../../core/formatNumber';
import { useToday } from '../../../../core/useToday';
import { CalendarCheck } from '../../../../ui/icons';
import { Swatch } from '../../../../ui/chart/Swatch';
import { Tappable } from '../../../../ui/Tappable';
import { inkOn, tints, useTintInk, withAlpha } from '../../../../ui/theme';
import type { Report, ReportBucket } from '../report/reportFigures';
import { partStates, type PartState } from '../report/studiedParts';
import { chartColors } from './chartShapes';
import { studiedColor } from './dayShades';

const { correct, wrong, none } = chartColors;

interface ConsistencyGridProps {
  report: Report;
  buckets: ReportBucket[];
  /**
   * A week gives large squares with a letter on one line, a month gives small ones without letters
   * that wrap.
   */
  period: 'week' | 'month';
  onSelectDay: (day: string) => void;
}

/** The days of a week or month, coloured by whether the user studied. */
export function ConsistencyGrid({ report, buckets, period, onSelectDay }: ConsistencyGridProps) {
  const today = useToday();
  const inkOf = useTintInk();
  // The states are read by position, so they must have the same order and length as buckets.
  // Filtering or sorting one without the other would colour the wrong days.
  const { states, studied, skipped } = partStates(report, buckets, today);
  return (
    <View className="gap-3">
      <View className="flex-row flex-wrap items-center gap-2">
        <CalendarCheck size={16} color={inkOf(tints.indigo)} />
        <Text accessibilityRole="header" className="grow text-base/6 font-bold text-text-strong">
          Consistency
        </Text>
        <Text className="text-xs/5 text-secondary">
          <Text className="font-bold" style={{ color: inkOf(correct) }}>
            {studied}
          </Text>
          {' studied  '}
          <Text className="font-bold" style={{ color: inkOf(wrong) }}>
            {skipped}
          </Text>
          {' skipped'}
        </Text>
      </View>
      <View className={`flex-row gap-1.5 ${period === 'month' ? 'flex-wrap' : ''}`}>
        {buckets.map((bucket, index) => (
          <DayCell
            key={bucket.key}
            bucket={bucket}
            state={states[index]!}
            isToday={bucket.key === today}
            isLarge={period === 'week'}
            onSelectDay={onSelectDay}
          />
        ))}
      </View>
      <View className="flex-row flex-wrap items-center gap-x-3">
        <Swatch kind="bar" color={withAlpha(correct, 'b3')} word="Studied" />
        <Swatch kind="bar" color={withAlpha(wrong, '40')} word="Skipped" />
        <Text className="text-xs/5 text-secondary">· tap a day</Text>
      </View>
    </View>
  );
}

interface DayCellProps {
  bucket: ReportBucket;
  state: PartState;
  isToday: boolean;
  isLarge: boolean;
  onSelectDay: (day: string) => void;
}

function DayCell({ bucket, state, isToday, isLarge, onSelectDay }: DayCellProps) {
  // The key of a bucket isn't always text, but for weeks and months it has to be a day in the
  // format of useToday: it is compared with today, formatted as a date and passed to onSelectDay.
  const day = String(bucket.key);
  const isStudied = state === 'studied';
  // The shade follows the number of questions. It stays undefined for the other states, which have
  // colours of their own below.
  const color = isStudied ? studiedColor(bucket.attempted) : undefined;
  const neutral = { backgroundColor: withAlpha(none, '26') };
  // Every state needs an entry here. Days ahead and days without known activity look alike, and
  // differ only in what is spoken and in whether they react to a tap.
  const look = {
    ahead: neutral,
    unknown: neutral,
    studied: { backgroundColor: color },
    skipped: {
      backgroundColor: withAlpha(wrong, '29'),
      borderColor: withAlpha(wrong, '4d'),
      borderWidth: 1,
    },
  }[state];
  // False for a month, which renders nothing. The text colour is chosen by comparing the shade
  // with the plain correct colour, so this depends on studiedColor returning exactly that string
  // for its full shade.
  const letter = isLarge && (
    <Text
      maxFontSizeMultiplier={1.2}
      className={`text-xs/4 font-bold ${isStudied ? 'text-text-strong' : 'text-secondary'}`}
      // Only the full shade needs another text colour.
      style={color === correct && { color: inkOn(correct) }}
    >
      {formatYMD(day, 'weekdayLetter')}
    </Text>
  );
  // The days of a week share one line, also on a narrow phone.
  const size = isLarge ? 'h-[34px] max-w-[34px] flex-1' : 'size-5';
  const shape = `items-center justify-center rounded-md ${size}`;
  // Today is ahead until something is done.
  if (state === 'ahead' && !isToday) {
    // A plain view, not a button: a day that hasn't come yet has no report to open.
    return (
      <View className={shape} style={look}>
        {letter}
      </View>
    );
  }
  // A day can count as studied with no questions answered. It is then called studied, as a count
  // of 0 would contradict its colour.
  const done = bucket.attempted > 0 ? formatCount(bucket.attempted, 'question') : 'studied';
  const status = {
    studied: done,
    skipped: 'skipped',
    unknown: 'no questions',
    ahead: 'nothing yet',
  }[state];
  return (
    <Tappable
      label={`${formatYMD(day, 'weekdayAndDate')}: ${status}`}
      hitSlop={3}
      className={`${shape} active:opacity-60`}
      style={look}
      onPress={() => onSelectDay(day)}
    >
      {letter}
    </Tappable>
  );
}
