import { useState } from 'react';
import { readForReminders } from '../../../api/revisionScheduleApi';
import { dialog } from '../../../core/dialog';
import {
  disableReminder,
  enableReminder,
  isReminderEnabled,
} from '../../../core/notifications/reminders';
import { useThunkDispatch } from '../../../core/requests/useThunkDispatch';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { notifications } from '../../../platform/notifications';
import { IconButton } from '../../../ui/IconButton';
import { useThemeColors } from '../../../ui/theme';

interface ReminderBellProps {
  dueNow: number;
  /** Also true until that is known. */
  hasMistakes: boolean;
}

/** Switches the daily reminder about mistakes on and off, and with it those of revisions. */
export function ReminderBell({ dueNow, hasMistakes }: ReminderBellProps) {
  const dispatch = useThunkDispatch();
  const { accent, muted } = useThemeColors();
  const [isOn, setOn] = useState(isReminderEnabled);
  // The system's permission dialog can stay open for long: a second press must not ask again.
  const { run } = useOneAtATime();

  const toggle = () =>
    run(async () => {
      if (isOn) {
        await disableReminder();
        setOn(false);
      } else if (await enableReminder(dueNow, hasMistakes)) {
        setOn(true);
        readForReminders(dispatch);
        dialog.success(
          'Daily reminder on',
          "You'll get a 9:00 AM notification whenever mistakes are waiting for review.",
        );
      } else {
        dialog.alert(
          'Notifications blocked',
          'Allow notifications for this app in your system settings to get daily reminders.',
          { variant: 'warning' },
        );
      }
    });

  if (!notifications.isAvailable()) return null;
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
