import { Pressable, Text, View } from 'react-native';
import { monthAway, monthCells } from '../core/calendar';
import { formatYMD, localDateKey, WEEKDAYS, weekdayName } from '../core/dates';
import { selected } from '../platform/selected';
import { IconButton } from './IconButton';

const CELL = 'w-[14.28%] items-center justify-center';

interface DueDateCalendarProps {
  /** Day keys; empty when no day is chosen. */
  chosen: string;
  today: string;
  /** Any day of the month on show. */
  shownDay: string;
  onShow: (day: string) => void;
  onChoose: (day: string) => void;
}

export function DueDateCalendar(props: DueDateCalendarProps) {
  const { chosen, today, shownDay, onShow, onChoose } = props;
  return (
    <View className="rounded-lg border border-border bg-bg p-1.5">
      <View className="flex-row items-center">
        <IconButton
          icon="chevron-left"
          label="Previous month"
          onPress={() => onShow(monthAway(shownDay, -1))}
        />
        <Text
          accessibilityLiveRegion="polite"
          className="flex-1 text-center text-sm/6 font-bold text-text-strong"
        >
          {formatYMD(shownDay, 'month')}
        </Text>
        <IconButton
          icon="chevron-right"
          label="Next month"
          onPress={() => onShow(monthAway(shownDay, 1))}
        />
      </View>
      <View className="flex-row flex-wrap">
        {WEEKDAYS.map((dow) => (
          <View key={dow} className={CELL}>
            <Text className="text-xs/6 font-semibold text-secondary">{weekdayName(dow)}</Text>
          </View>
        ))}
        {monthCells(shownDay).map((day, index) =>
          day ? (
            <Pressable
              key={day}
              accessibilityRole="button"
              {...selected(day === chosen)}
              className={`${CELL} h-11 active:opacity-60`}
              onPress={() => onChoose(day)}
            >
              <DayNumber day={day} isChosen={day === chosen} isToday={day === today} />
            </Pressable>
          ) : (
            <View key={index} className={CELL} />
          ),
        )}
      </View>
      <View className="flex-row justify-between">
        <FooterButton label="Clear" onPress={() => onChoose('')} />
        <FooterButton label="Today" onPress={() => onChoose(localDateKey())} />
      </View>
    </View>
  );
}

interface DayNumberProps {
  day: string;
  isChosen: boolean;
  isToday: boolean;
}

function DayNumber({ day, isChosen, isToday }: DayNumberProps) {
  const look = isChosen ? 'bg-indigo-600' : isToday ? 'border border-accent' : '';
  return (
    <View className={`size-9 items-center justify-center rounded-full ${look}`}>
      <Text className={`text-sm ${isChosen ? 'font-bold text-white' : 'text-text'}`}>
        {Number(day.slice(-2))}
      </Text>
    </View>
  );
}

function FooterButton({ label, onPress }: { label: string; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      className="min-h-11 justify-center px-3 active:opacity-60"
      onPress={onPress}
    >
      <Text className="text-sm/6 font-semibold text-accent">{label}</Text>
    </Pressable>
  );
}
