/*
 * Shows a time as a button and opens a card with an hour wheel and a minute wheel to change it.
 * The field keeps no copy of the time: it splits the value prop into hour and minute, and each
 * wheel sends back a full time made of its new number and the other's current one. The parent must
 * therefore pass the new value back in for the wheels and the text to move.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { twoDigits } from '../../../core/duration';
import { timeToMinutes } from '../../../organisers/timetable';
import { Icon } from '../../../ui/icons';
import { ModalCard } from '../../../ui/ModalCard';
import { Tappable } from '../../../ui/Tappable';
import { tints } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import { WheelColumn } from './WheelColumn';

/**
 * Counts from zero and leaves the count itself out: upTo(3) gives 0, 1, 2.
 */
const upTo = (count: number) => Array.from({ length: count }, (_, index) => index);
/**
 * 0 to 23, so each item equals its own index.
 */
const HOURS = upTo(24);
const MINUTES = upTo(60);

interface TimeWheelFieldProps {
  label: string;
  /** "07:30" */
  value: string;
  /**
   * Called with a padded time such as "07:05" on each selection, not once at the end.
   */
  onChange: (value: string) => void;
}

/** A time of day, in 24-hour form. Each turn of a wheel applies at once. */
export function TimeWheelField({ label, value, onChange }: TimeWheelFieldProps) {
  // Whether the card is open is the field's only state.
  const [isOpen, setOpen] = useState(false);
  // For "07:30" this is 450, which splits into hour 7 and minute 30.
  const minutes = timeToMinutes(value);
  // The % 24 keeps the hour on the wheel: 1440 minutes give hour 0, not 24.
  const [hour, minute] = [Math.floor(minutes / 60) % 24, minutes % 60];
  const text = `${twoDigits(hour)}:${twoDigits(minute)}`;
  // Nothing is committed or undone here, because the parent already has the latest selection.
  const close = () => setOpen(false);
  return (
    <View className="flex-1">
      <Text className="text-xs/5 font-semibold text-secondary">{label}</Text>
      <Tappable
        label={`${label}: ${text}`}
        className="min-h-12 flex-row items-center gap-2 rounded-xl border border-border bg-bg px-3 active:opacity-60"
        onPress={() => setOpen(true)}
      >
        <Icon name="clock" size={16} color={tints.blue} />
        <Text className="text-lg/7 font-bold text-text-strong tabular-nums">{text}</Text>
      </Tappable>
      <ModalCard visible={isOpen} title={label} className="max-w-70" onClose={close}>
        <View className="items-center gap-3 p-4">
          <Text
            accessibilityLiveRegion="polite"
            className="text-3xl/10 font-extrabold text-text-strong tabular-nums"
          >
            {text}
          </Text>
          <View className="flex-row items-center gap-3">
            <WheelColumn
              label="Hour"
              items={HOURS}
              selected={hour}
              onSelect={(next) => onChange(`${twoDigits(next)}:${twoDigits(minute)}`)}
            />
            <Text className="text-2xl font-bold text-text-strong">:</Text>
            <WheelColumn
              label="Minute"
              items={MINUTES}
              selected={minute}
              onSelect={(next) => onChange(`${twoDigits(hour)}:${twoDigits(next)}`)}
            />
          </View>
          <WideButton label="Done" isFilled className="self-stretch" onPress={close} />
        </View>
      </ModalCard>
    </View>
  );
}
