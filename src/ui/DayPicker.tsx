import { useState } from 'react';
import { Text, View } from 'react-native';
import { monthAway } from '../core/calendar';
import { formatYMD } from '../core/dates';
import { MonthGrid } from './MonthGrid';
import { PeriodStepper } from './PeriodStepper';
import { Tappable } from './Tappable';

const TONES = {
  indigo: { chosen: 'border-transparent bg-accent', today: 'border-accent' },
  violet: { chosen: 'border-transparent bg-[#7e22ce]', today: 'border-purple-500/50' },
};

interface DayPickerProps {
  /** A day key, as are the other days; empty when none is chosen. */
  chosen: string;
  today: string;
  /** The first and the last day that can be chosen. */
  first?: string;
  last?: string;
  tone?: keyof typeof TONES;
  onChoose: (day: string) => void;
}

/** A calendar to choose a day from. */
export function DayPicker(props: DayPickerProps) {
  const { chosen, today, first = '', last = '9999', tone = 'indigo', onChoose } = props;
  const begin = () => ({ chosen, month: monthAway(chosen || today, 0) });
  const [shown, setShown] = useState(begin);
  // A newly chosen day brings its month into view.
  if (shown.chosen !== chosen) setShown(begin());
  const { month } = shown;

  return (
    <View>
      <PeriodStepper
        kind="month"
        title={formatYMD(month, 'month')}
        isFirst={month <= first}
        isLast={monthAway(month, 1) > last}
        onStep={(by) => setShown({ chosen, month: monthAway(month, by) })}
      />
      <MonthGrid
        month={month}
        drawDay={(day) => {
          if (!day) return <View className="flex-1" />;
          const isChosen = day === chosen;
          const isOff = day < first || day > last;
          const look = isChosen ? 'chosen' : day === today ? 'today' : null;
          return (
            <Tappable
              label={formatYMD(day, 'full')}
              selected={isChosen}
              disabled={isOff}
              className="h-11 flex-1 items-center justify-center active:opacity-60 disabled:opacity-25"
              onPress={() => onChoose(day)}
            >
              <View
                className={`size-9 items-center justify-center rounded-full border ${look ? TONES[tone][look] : 'border-transparent'}`}
              >
                <Text className={`text-sm ${isChosen ? 'font-bold text-white' : 'text-text'}`}>
                  {Number(day.slice(-2))}
                </Text>
              </View>
            </Tappable>
          );
        }}
      />
    </View>
  );
}
