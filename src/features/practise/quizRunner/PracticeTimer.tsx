/*
 * Lets the user limit a practice to some minutes and reports when they are over. The `minutes`
 * state in `PracticeTimer` drives it all: a pick sets it and so mounts the countdown, while
 * cancelling or running out clears it and unmounts the countdown. The countdown measures against a
 * fixed end time, so late or missed ticks don't lengthen the practice.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Text, View } from 'react-native';
import { minutesClock } from '../../../core/duration';
import { repeatEvery } from '../../../core/repeatEvery';
import { IconButton } from '../../../ui/IconButton';
import { Icon } from '../../../ui/icons';
import { ModalCard } from '../../../ui/ModalCard';
import { tints, useThemeColors, withAlpha } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';

/**
 * In minutes. None may be 0, which would read as no timer, and none may occur twice, because each
 * is also a key.
 */
const CHOICES = [5, 10, 15, 20, 30];

/** Off until the user sets a time for the practice. */
export function PracticeTimer({ onTimeUp }: { onTimeUp: () => void }) {
  const { muted } = useThemeColors();
  // Undefined while no countdown runs. The picker opens only from the button shown in that state.
  const [minutes, setMinutes] = useState<number>();
  const [isPicking, setPicking] = useState(false);
  const button = (icon: 'clock' | 'x', label: string, onPress: () => void) => (
    <IconButton
      icon={icon}
      label={label}
      size={17}
      tint={muted}
      // Extends the touch target to the left, where there is no other button.
      className="-my-1.5 -ml-3 pl-3"
      onPress={onPress}
    />
  );
  return (
    <>
      {minutes ? (
        <View className="flex-row items-center">
          <PracticeCountdown
            minutes={minutes}
            onExpire={() => {
              // Cleared here too, so that after the time is up the clock button is back and a new
              // time can be set.
              setMinutes(undefined);
              onTimeUp();
            }}
          />
          {button('x', 'Cancel practice timer', () => setMinutes(undefined))}
        </View>
      ) : (
        button('clock', 'Set practice timer', () => setPicking(true))
      )}
      <PracticeTimerPicker
        visible={isPicking}
        onPick={setMinutes}
        onClose={() => setPicking(false)}
      />
    </>
  );
}

interface PracticeCountdownProps {
  minutes: number;
  onExpire: () => void;
}

/** Counts down, then calls `onExpire` once. */
function PracticeCountdown({ minutes, onExpire }: PracticeCountdownProps) {
  // In seconds, for the time before the first tick: 5 minutes start at 300.
  const [left, setLeft] = useState(60 * minutes);
  // Calls the latest `onExpire` without making it a dependency of the effect. As a dependency, a
  // new function from the parent would start the countdown anew.
  const expire = useEffectEvent(onExpire);

  useEffect(() => {
    const endsAt = Date.now() + 60_000 * minutes;
    // The callback uses `stop`, so its first call must come after `repeatEvery` has returned.
    const stop = repeatEvery(1000, () => {
      // By the clock, because timers stand still while the phone sleeps.
      const seconds = Math.max(0, Math.round((endsAt - Date.now()) / 1000));
      setLeft(seconds);
      if (seconds > 0) return;
      // Stopped before `expire`, so that no later tick can report the end again. The cleanup then
      // calls `stop` a second time, which it has to bear.
      stop();
      expire();
    });
    return stop;
  }, [minutes]);

  // The last two minutes are rose: 121 seconds are still indigo, 120 are not.
  const color = left <= 120 ? tints.rose : tints.indigo;
  return (
    <View
      accessible
      role="timer"
      aria-label={`${minutesClock(left)} left`}
      className="h-8 flex-row items-center gap-1 rounded-full px-2.5"
      style={{ backgroundColor: withAlpha(color, '1f') }}
    >
      <Icon name="clock" size={13} color={color} />
      <Text className="text-xs font-bold tabular-nums" style={{ color }}>
        {minutesClock(left)}
      </Text>
    </View>
  );
}

interface PracticeTimerPickerProps {
  visible: boolean;
  onPick: (minutes: number) => void;
  onClose: () => void;
}

function PracticeTimerPicker({ visible, onPick, onClose }: PracticeTimerPickerProps) {
  return (
    <ModalCard visible={visible} title="Practice timer" className="max-w-80" onClose={onClose}>
      <View className="gap-3 p-5">
        <View className="flex-row items-start">
          <Text accessibilityRole="header" className="flex-1 text-lg/7 font-bold text-text-strong">
            Practice timer
          </Text>
          <IconButton icon="x" label="Close" onPress={onClose} className="-my-2 -mr-2.5" />
        </View>
        <Text className="text-sm/6 text-secondary">
          Count down, then jump to your session summary.
        </Text>
        <View className="flex-row flex-wrap gap-2.5">
          {CHOICES.map((minutes) => (
            <View key={minutes} className="grow basis-[45%]">
              <WideButton
                label={`${minutes} min`}
                isOutlined
                onPress={() => {
                  // React batches both updates of the press, so the picker closes in the same
                  // render that starts the countdown.
                  onPick(minutes);
                  onClose();
                }}
              />
            </View>
          ))}
        </View>
      </View>
    </ModalCard>
  );
}
