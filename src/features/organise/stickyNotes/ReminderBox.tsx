/*
 * Shows when a sticky note reminds its user, and offers preset times. The time itself belongs to
 * the parent: choosing or clearing only calls `onChange`, and the box shows the new time once it
 * comes back as `reminderAt`. The presets stand open while there is no reminder, and otherwise
 * after a tap on the time.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Icon } from '../../../ui/icons';
import type { stickySurface } from '../../../ui/stickySurface';
import { Tappable } from '../../../ui/Tappable';
import { TextButton } from '../../../ui/TextButton';
import { formatReminder, REMINDER_PRESETS } from './stickyNotes';

interface ReminderBoxProps {
  /**
   * Null means no reminder; a chosen preset is passed on as an ISO string in UTC.
   */
  reminderAt: string | null;
  colors: ReturnType<typeof stickySurface>;
  onChange: (reminderAt: string | null) => void;
}

export function ReminderBox({ reminderAt, colors, onChange }: ReminderBoxProps) {
  // Matters only while there is a reminder, as the presets show without one anyway.
  const [isChanging, setChanging] = useState(false);
  const { text, muted } = colors;
  return (
    <View className="rounded-2xl border px-3 py-1" style={{ borderColor: colors.border }}>
      <View className="min-h-11 flex-row items-center gap-2">
        <Icon name="bell" size={15} color={text} />
        <Text className="flex-1 text-sm/6 font-bold" style={{ color: text }}>
          Remind me
        </Text>
        {reminderAt && (
          <TextButton
            icon="bell-off"
            label="Clear"
            tint={muted}
            className="px-1"
            onPress={() => onChange(null)}
          />
        )}
      </View>
      {reminderAt && (
        <Tappable
          aria-expanded={isChanging}
          className="min-h-11 justify-center active:opacity-60"
          onPress={() => setChanging(!isChanging)}
        >
          <Text className="text-sm/6" style={{ color: text }}>
            {formatReminder(reminderAt)}
            <Text style={{ color: muted }}> · tap to change</Text>
          </Text>
        </Tappable>
      )}
      {(!reminderAt || isChanging) && (
        <View className="flex-row flex-wrap gap-x-1.5">
          {REMINDER_PRESETS.map(({ label, at }) => (
            <Tappable
              key={label}
              className="min-h-11 justify-center active:opacity-60"
              onPress={() => {
                // `at` is called at the tap, not while rendering, so a time relative to now
                // doesn't age while the box is open.
                onChange(at().toISOString());
                // Otherwise the presets would stay unfolded below the time just chosen.
                setChanging(false);
              }}
            >
              <Text
                className="rounded-full border px-3 py-1 text-xs/5 font-semibold"
                style={{ color: text, borderColor: colors.border }}
              >
                {label}
              </Text>
            </Tappable>
          ))}
        </View>
      )}
    </View>
  );
}
