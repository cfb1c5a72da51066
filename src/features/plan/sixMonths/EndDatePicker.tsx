import { useState, type ReactNode } from 'react';
import { Text, TextInput, View } from 'react-native';
import { daysBetween, daysLater, localDateKey, parseYMD } from '../../../core/dates';
import { twoDigits } from '../../../core/duration';
import { clampBetween } from '../../../core/clampBetween';
import { DayPicker } from '../../../ui/DayPicker';
import { Icon, type IconName } from '../../../ui/icons';
import { Tappable } from '../../../ui/Tappable';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';

const DAY_PRESETS = [30, 90, 180, 365];
const TIME_PRESETS = ['06:00', '09:00', '18:00', '23:59'];
/** A larger number would give an invalid date. */
const MAX_TYPED_DAYS = 10_000;

interface EndDatePickerProps {
  /** `value`, `now`, `min` and `max` are timestamps in milliseconds. */
  value: number;
  now: number;
  min: number;
  max: number;
  onChange: (moment: number) => void;
}

const timeText = (date: Date) => `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;

/** Chooses when the run ends: by a number of days, in a calendar, and at what time. */
export function EndDatePicker({ value, now, min, max, onChange }: EndDatePickerProps) {
  const chosen = new Date(value);
  const day = localDateKey(chosen);
  const today = localDateKey(new Date(now));
  /**
   * The typed text while the field has the focus: a value beyond the limits is corrected, which must
   * not change the text while typing.
   */
  const [typed, setTyped] = useState<string | null>(null);
  /** The chosen time. The value may lose it, when a day beyond the limits is corrected; the next day gets it back. */
  const [time, setTime] = useState(() => timeText(chosen));

  function choose(date: Date, newTime = time) {
    const [hours = 0, minutes = 0] = newTime.split(':').map(Number);
    setTime(newTime);
    date.setHours(hours, minutes, 0, 0);
    setTyped(null);
    onChange(clampBetween(date.getTime(), min, max));
  }
  function chooseDays(text: string) {
    const days = Number(text.trim());
    if (Number.isFinite(days)) choose(daysLater(now, clampBetween(days, 0, MAX_TYPED_DAYS)));
  }

  return (
    <View className="gap-3 rounded-2xl border border-border bg-bg p-3">
      <View className="gap-1.5">
        <Caption icon="hash" text="Days from now" />
        <View className="flex-row flex-wrap items-center gap-x-1.5">
          <TextInput
            accessibilityLabel="Days from now"
            keyboardType="number-pad"
            returnKeyType="done"
            maxLength={12}
            className="h-11 w-20 rounded-xl border border-border bg-surface1 px-3 text-base text-text web:outline-accent"
            value={typed ?? String(daysBetween(today, day))}
            onChangeText={(text) => {
              chooseDays(text);
              setTyped(text);
            }}
            onSubmitEditing={() => setTyped(null)}
            onBlur={() => setTyped(null)}
          />
          {DAY_PRESETS.map((days) => (
            <PickerChip key={days} label={`${days}d`} onPress={() => chooseDays(String(days))} />
          ))}
        </View>
      </View>
      <DayPicker
        chosen={day}
        today={today}
        first={localDateKey(new Date(min))}
        last={localDateKey(new Date(max))}
        tone="violet"
        onChoose={(picked) => choose(parseYMD(picked))}
      />
      <View className="gap-1.5">
        <Caption icon="clock" text="Time">
          <Text className="text-sm/6 font-bold text-text-strong">{timeText(chosen)}</Text>
        </Caption>
        <View className="flex-row flex-wrap gap-x-1.5">
          <PickerChip label="Now" onPress={() => choose(new Date(value), timeText(new Date()))} />
          {TIME_PRESETS.map((preset) => (
            <PickerChip
              key={preset}
              label={preset}
              isActive={preset === timeText(chosen)}
              onPress={() => choose(new Date(value), preset)}
            />
          ))}
        </View>
      </View>
    </View>
  );
}

interface CaptionProps {
  icon: IconName;
  text: string;
  children?: ReactNode;
}

const Caption = ({ icon, text, children }: CaptionProps) => (
  <View className="flex-row items-center gap-1.5">
    <Icon name={icon} size={13} color={tints.violet} />
    <Text className="flex-1 text-xs/5 font-semibold text-secondary">{text}</Text>
    {children}
  </View>
);

interface PickerChipProps {
  label: string;
  isActive?: boolean;
  onPress: () => void;
}

function PickerChip({ label, isActive = false, onPress }: PickerChipProps) {
  const ink = useTintInk()(tints.violet);
  return (
    <Tappable
      selected={isActive}
      className="min-h-11 min-w-11 justify-center active:opacity-60"
      onPress={onPress}
    >
      <Text
        className={`rounded-full border px-2.5 py-1 text-center text-xs/5 font-semibold ${isActive ? '' : 'border-border text-secondary'}`}
        style={
          isActive && {
            borderColor: tints.violet,
            color: ink,
            backgroundColor: withAlpha(tints.violet, '1a'),
          }
        }
      >
        {label}
      </Text>
    </Tappable>
  );
}
