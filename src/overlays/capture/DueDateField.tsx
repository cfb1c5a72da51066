/*
 * Shows the optional due date of a task and opens a calendar beneath it. The date and the open
 * state are both fields of the capture, changed through `change`, so this component keeps no state
 * of its own. When the calendar opens, the section grows, and `CaptureSection` uses `reveal` to
 * scroll it into view.
 */
import { Keyboard, Pressable, Text, View } from 'react-native';
import { formatYMD, localDateKey } from '../../core/dates';
import { useToday } from '../../core/useToday';
import { DayPicker } from '../../ui/DayPicker';
import { Icon } from '../../ui/icons';
import { useThemeColors } from '../../ui/theme';
import type { ChangeFields } from './captureFields';
import { CaptureSection } from './CaptureSection';

interface DueDateFieldProps {
  /**
   * A day key, or an empty string for no due date.
   */
  dueDate: string;
  isOpen: boolean;
  change: ChangeFields;
  reveal: (y: number) => void;
}

export function DueDateField(props: DueDateFieldProps) {
  const { dueDate, isOpen, change, reveal } = props;
  const { muted } = useThemeColors();
  const today = useToday();
  // With no date, this prompt is also the button's whole accessibility label; with one, the label
  // puts "Due date:" before it.
  const text = dueDate ? formatYMD(dueDate, 'long') : 'Pick a date';

  function toggle() {
    // The keyboard would take up the space that the calendar needs. It doesn't close by itself, as
    // the form lets taps through to its controls.
    Keyboard.dismiss();
    change({ isCalendarOpen: !isOpen });
  }
  // Sets the day and closes the calendar in one change. The calendar's "Clear" passes an empty
  // string through here, and its "Today" the current day. The "Today" button beside the date only
  // sets the day and leaves the calendar as it is. Both call `localDateKey` at the press, not at
  // the render.
  const choose = (day: string) => change({ dueDate: day, isCalendarOpen: false });

  return (
    <CaptureSection
      caption={
        <>
          Due Date <Text className="font-normal">(optional)</Text>
        </>
      }
      isOpen={isOpen}
      reveal={reveal}
    >
      <View className="flex-row gap-2">
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={dueDate ? `Due date: ${text}` : text}
          aria-expanded={isOpen}
          className="min-h-11 flex-1 flex-row items-center gap-2 rounded-lg border border-border bg-bg px-2.5 active:opacity-70"
          onPress={toggle}
        >
          <Icon name="calendar" size={16} color={muted} />
          <Text className={`flex-1 text-sm/6 ${dueDate ? 'text-text' : 'text-secondary'}`}>
            {text}
          </Text>
        </Pressable>
        <Pressable
          accessibilityRole="button"
          className="min-h-11 justify-center rounded-lg border border-border px-4 active:opacity-70"
          onPress={() => change({ dueDate: localDateKey() })}
        >
          <Text className="text-sm/6 font-semibold text-accent">Today</Text>
        </Pressable>
      </View>
      {isOpen && (
        <View className="rounded-lg border border-border bg-bg p-1.5">
          <DayPicker chosen={dueDate} today={today} onChoose={choose} />
          <View className="flex-row justify-between">
            <FooterButton label="Clear" onPress={() => choose('')} />
            <FooterButton label="Today" onPress={() => choose(localDateKey())} />
          </View>
        </View>
      )}
    </CaptureSection>
  );
}

/**
 * Text button for the row under the calendar.
 */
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
