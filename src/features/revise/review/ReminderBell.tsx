import { useState } from 'react';
import { dialog } from '../../../core/dialog';
import {
  disableReminder,
  enableReminder,
  isReminderEnabled,
} from '../../../core/notifications/reminders';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { IconButton } from '../../../ui/IconButton';
import { useThemeColors } from '../../../ui/theme';

/** Switches the daily reminder about mistakes on and off. */
export function ReminderBell({ dueNow }: { dueNow: number }) {
  const { accent, muted } = useThemeColors();
  const [isOn, setOn] = useState(isReminderEnabled);
  // The system's permission dialog can stay open for long: a second press must not ask again.
  const { run } = useOneAtATime();

  const toggle = () =>
    run(async () => {
      if (isOn) {
        await disableReminder();
        setOn(false);
      } else if (await enableReminder(dueNow)) {
        setOn(true);
        dialog.success(
          'Daily reminder on',
          "You'll get a 9:00 AM notification whenever mistakes are waiting for review.",
        );
      } else {
        dialog.alert(
          'Notifications blocked',
          'Allow notifications for Corvanta in your system settings to get daily reminders.',
          { variant: 'warning' },
        );
      }
    });

  return (
    <IconButton
      icon={isOn ? 'bell' : 'bell-off'}
      role="switch"
      label="Daily reminder"
      aria-checked={isOn}
      size={20}
      tint={isOn ? accent : muted}
      vibrates
      onPress={() => void toggle()}
    />
  );
}
