import { useDeferredValue, useEffect, useRef, type ComponentRef } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { formatYMD } from '../../../core/dates';
import { needsScrollBars } from '../../../platform/mouse';
import { tints, useThemeColors, withAlpha } from '../../../ui/theme';
import { monthBucketLongLabel } from './activityDays';
import type { ActivityBucket } from './activityModel';

const MONTH_WIDTH = 34;
const DAY_WIDTH = 26;
const OTHER_DAYS = '#818cf8';

interface ActivityBarProps {
  name: string;
  /** Shown under the name. */
  detail: string;
  count: number;
  heightPct: number;
  isToday: boolean;
  isBest: boolean;
  /** Without a width, the bars share the available space. */
  width?: number;
}

function ActivityBar({ name, detail, count, heightPct, isToday, isBest, width }: ActivityBarProps) {
  'use memo'; // Any change in the section would re-render a hundred bars.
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

/** The chart as a text for screen readers. Empty days are left out: a year has many. */
function chartLabel(buckets: readonly ActivityBucket[]): string {
  const done = buckets.filter(({ totalQuestions }) => totalQuestions > 0);
  const parts = done.map(({ date, isBucket, totalQuestions }) =>
    [isBucket ? monthBucketLongLabel(date) : formatYMD(date), totalQuestions].join(': '),
  );
  return `Questions answered: ${parts.join(', ') || 'none'}`;
}

/** More bars than fit the screen. */
const FIRST_BARS = 14;

interface ActivityBarsProps {
  /** Use another `key` for other days or months: only a new chart scrolls to its newest bars. */
  buckets: readonly ActivityBucket[];
  isScrollable: boolean;
}

export function ActivityBars({ buckets, isScrollable }: ActivityBarsProps) {
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);
  useEffect(() => {
    const timer = setTimeout(() => scrollView.current?.scrollToEnd({ animated: false }), 60);
    return () => clearTimeout(timer);
  }, []);

  // The newest bars render first: those of ten years would delay the response to the tap.
  const showsAll = useDeferredValue(true, false);
  const shown = showsAll ? buckets : buckets.slice(-FIRST_BARS);
  const width = isScrollable ? (buckets[0]?.isBucket ? MONTH_WIDTH : DAY_WIDTH) : undefined;
  const bars = (
    <View accessible role="img" aria-label={chartLabel(buckets)} className="min-h-33 flex-row">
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
    <ScrollView ref={scrollView} horizontal showsHorizontalScrollIndicator={needsScrollBars}>
      {bars}
    </ScrollView>
  );
}
