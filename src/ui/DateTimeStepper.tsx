import { Fragment } from 'react';
import { Text, View } from 'react-native';
import { datePartOrder, formatYMD, localDateKey } from '../core/dates';
import { twoDigits } from '../core/duration';
import { IconButton } from './IconButton';

type Unit = 'Month' | 'Day' | 'Year' | 'Hour' | 'Minute';

/** One unit later or earlier in local time. An overflow carries over: a month after 31 January is 3 March. */
export function stepped(value: Date, unit: Unit, by: 1 | -1): Date {
  const next = new Date(value);
  if (unit === 'Month') next.setMonth(value.getMonth() + by);
  if (unit === 'Day') next.setDate(value.getDate() + by);
  if (unit === 'Year') next.setFullYear(value.getFullYear() + by);
  if (unit === 'Hour') next.setHours(value.getHours() + by);
  if (unit === 'Minute') next.setMinutes(value.getMinutes() + by);
  return next;
}

interface DateTimeStepperProps {
  label: string;
  value: Date;
  /** The value as the screen formats it elsewhere; empty for an invalid date. */
  valueText: string;
  onChange: (value: Date) => void;
}

/** Sets date and time by arrows, without a keyboard. */
export function DateTimeStepper({ label, value, valueText, onChange }: DateTimeStepperProps) {
  const isDate = !Number.isNaN(value.getTime());
  const column = (unit: Unit, part: string | number | undefined, width = 'flex-1') => {
    const text = isDate ? part : '–';
    return (
      <View className={`items-center ${width}`}>
        <IconButton
          icon="chevron-up"
          label={`${label}: ${unit.toLowerCase()} up`}
          isQuiet
          repeats
          onPress={() => onChange(stepped(value, unit, 1))}
        />
        <Text
          accessibilityLabel={`${unit}: ${text}`}
          className="text-base/6 font-bold text-text-strong tabular-nums"
        >
          {text}
        </Text>
        <IconButton
          icon="chevron-down"
          label={`${label}: ${unit.toLowerCase()} down`}
          isQuiet
          repeats
          onPress={() => onChange(stepped(value, unit, -1))}
        />
      </View>
    );
  };
  const dateColumns = {
    day: () => column('Day', value.getDate()),
    month: () => column('Month', formatYMD(localDateKey(value), 'shortMonth')),
    year: () => column('Year', value.getFullYear(), 'grow-[1.3] basis-0'),
  };
  const divider = (sign: string) => (
    <Text aria-hidden className="text-base/6 text-secondary">
      {sign}
    </Text>
  );
  return (
    <View role="group" aria-label={label}>
      <View className="flex-row flex-wrap justify-between gap-x-2">
        <Text className="text-xs/5 font-semibold text-secondary">{label}</Text>
        <Text accessibilityLiveRegion="polite" className="text-xs/5 font-bold text-accent">
          {valueText}
        </Text>
      </View>
      <View className="mt-1 flex-row items-center rounded-xl border border-border bg-bg">
        {datePartOrder().map((part) => (
          <Fragment key={part}>{dateColumns[part]()}</Fragment>
        ))}
        {divider('|')}
        {column('Hour', twoDigits(value.getHours()))}
        {divider(':')}
        {column('Minute', twoDigits(value.getMinutes()))}
      </View>
    </View>
  );
}
