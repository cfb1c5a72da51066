import { useDeferredValue, useEffect, useRef, type ComponentRef } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { formatYMD } from '../../../core/dates';
import { tints, useThemeColors, withAlpha } from '../../../ui/theme';
import { monthBucketLongLabel } from './activityDays';
import type { ActivityBucket } from './activityModel';

const MONTH_WIDTH = 34;
const DAY_WIDTH = 26;
const OTHER_DAYS = '#818cf8';

interface ActivityBarProps {
  name: string;
  /** Stands under the name. */
  detail: string;
  count: number;
  heightPct: number;
  isToday: boolean;
  isBest: boolean;
  /** Without one, the bars share the room. */
  width?: number;
}

function ActivityBar({ name, detail, count, heightPct, isToday, isBest, width }: ActivityBarProps) {
  'use memo'; // Whatever changes in the section draws a hundred of them again.
  const { accent } = useThemeColors();
  return (
    <View
      className={`items-center rounded-lg py-1 ${width ? '' : 'flex-1'}`}
      style={{ width, backgroundColor: isToday ? withAlpha(accent, '1a') : undefined }}
    >
      <View className="h-20 w-full items-center justify-end">
        <View
          className="w-[55%] max-w-8.5 rounded-t-md"
          style={{
            height: `${heightPct}%`,
            backgroundColor: isToday ? tints.indigo : OTHER_DAYS,
          }}
        />
      </View>
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={1.1}
        className={`mt-1 text-[10px]/4 ${isToday ? 'font-bold text-indigo-700 dark:text-indigo-300' : 'text-secondary'}`}
      >
        {name}
      </Text>
      <Text maxFontSizeMultiplier={1.1} className="text-[9px]/[14px] text-secondary">
        {detail}
      </Text>
      <Text
        maxFontSizeMultiplier={1.1}
        className="text-center text-[10px]/4 font-bold text-text-strong"
      >
        {count}
        {isBest && <Text className="text-amber-500">★</Text>}
      </Text>
    </View>
  );
}

/** A listener hears only what was done: a year has many empty days. */
function spoken(buckets: readonly ActivityBucket[]): string {
  const done = buckets.filter(({ totalQuestions }) => totalQuestions > 0);
  const parts = done.map(({ date, isBucket, totalQuestions }) =>
    [isBucket ? monthBucketLongLabel(date) : formatYMD(date), totalQuestions].join(': '),
  );
  return `Questions answered: ${parts.join(', ') || 'none'}`;
}

/** More than fit beside each other. */
const FIRST_BARS = 14;

interface ActivityBarsProps {
  /** Give other days or months another `key`. */
  buckets: readonly ActivityBucket[];
  isScrollable: boolean;
}

export function ActivityBars({ buckets, isScrollable }: ActivityBarsProps) {
  const line = useRef<ComponentRef<typeof ScrollView>>(null);
  useEffect(() => {
    const timer = setTimeout(() => line.current?.scrollToEnd({ animated: false }), 60);
    return () => clearTimeout(timer);
  }, []);

  // The newest bars are in sight. Those of ten years would hold up the tap that asks for them.
  const areAllDue = useDeferredValue(true, false);
  const shown = areAllDue ? buckets : buckets.slice(-FIRST_BARS);
  const width = isScrollable ? (buckets[0]?.isBucket ? MONTH_WIDTH : DAY_WIDTH) : undefined;
  const bars = (
    <View accessible role="img" aria-label={spoken(buckets)} className="min-h-33 flex-row">
      {width && <View style={{ width: width * (buckets.length - shown.length) }} />}
      {shown.map(({ date, label, dayOfMonth, axisParts, totalQuestions, ...look }) => (
        <ActivityBar
          key={date}
          name={axisParts ? axisParts.month : label}
          detail={axisParts ? axisParts.year : dayOfMonth}
          count={totalQuestions}
          heightPct={look.heightPct}
          isToday={look.isToday}
          isBest={look.isBest}
          width={width}
        />
      ))}
    </View>
  );
  if (!isScrollable) return bars;
  return (
    <ScrollView ref={line} horizontal showsHorizontalScrollIndicator={false}>
      {bars}
    </ScrollView>
  );
}
