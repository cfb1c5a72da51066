/*
 * Lets the user change the daily goal, the pomodoro's lengths and the time logged for the day.
 * Goal and lengths go straight to the caller's callbacks, while the day's time is first kept as a
 * draft and sent to the session only on "Save". Until there is a draft, the hour and minute fields
 * show the live time from the log and the clock. A reset asks for confirmation first, then drops
 * the draft and leaves the clearing to the caller.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { FocusLog } from '../../../api/shapes/organisers';
import { dialog } from '../../../core/dialog';
import { durationText, shortDuration, splitSeconds } from '../../../core/duration';
import { serviceNow } from '../../../core/serviceClock';
import { useClockValue } from '../../../core/useClock';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { clampBetween } from '../../../core/clampBetween';
import { liveSeconds } from '../../../organisers/focusTimer';
import { FilterChip } from '../../../ui/FilterSheet';
import { featherIcon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { tints } from '../../../ui/theme';
import { BREAK_MINUTES, FOCUS_MINUTES, GOAL_MINUTES, wholeWithin } from './focusSettings';
import { NumberStepper } from './NumberStepper';
import { hasArrived, type TypedTime } from './typedTime';
import type { FocusSession } from './useFocusSession';

const ResetIcon = featherIcon('rotate-ccw');
/**
 * The two fields are limited separately and nothing is carried over: 75 typed as minutes becomes
 * 59, not 1 hour and 15 minutes.
 */
const HOURS = { min: 0, max: 24 };
const MINUTES = { min: 0, max: 59 };

/**
 * Goal and lengths are in minutes, but the duration helpers take seconds, hence the factor of 60:
 * a goal of 120 is formatted from 7200.
 */
interface EditPanelProps {
  session: FocusSession;
  /**
   * Used only as the key of DayTime, so a new value mounts that part again with empty state.
   */
  today: string;
  /**
   * Undefined when there is no log to show; it is handed on to liveSeconds as it is.
   */
  log: FocusLog | undefined;
  goalMinutes: number;
  onGoal: (minutes: number) => void;
  isPomodoro: boolean;
  focusMinutes: number;
  /**
   * isTyped is passed through from the stepper so that the caller can treat typing differently
   * from a step. The number has already been brought within FOCUS_MINUTES.
   */
  onFocusMinutes: (minutes: number, isTyped: boolean) => void;
  /**
   * Only the focus length reports the end of typing; the break length has no such callback.
   */
  onTypingEnd: () => void;
  breakMinutes: number;
  onBreakMinutes: (minutes: number) => void;
  /** Clears the day's time. */
  onReset: () => void;
}

/** Sets the daily goal, the pomodoro's lengths and the day's time. */
export function EditPanel(props: EditPanelProps) {
  // A chip is active only if its minutes equal the goal exactly. With a goal that isn't among
  // GOAL_MINUTES no chip is marked, but the caption still shows it.
  const { goalMinutes, onGoal, isPomodoro } = props;
  return (
    <View className="gap-4 rounded-2xl border border-border bg-bg p-3.5">
      <View className="gap-2" role="group" aria-label="Daily goal">
        <Caption text="Daily goal" detail={shortDuration(goalMinutes * 60)} />
        <View className="flex-row flex-wrap gap-2">
          {GOAL_MINUTES.map((minutes) => (
            <FilterChip
              key={minutes}
              label={shortDuration(minutes * 60)}
              active={minutes === goalMinutes}
              onPress={() => onGoal(minutes)}
            />
          ))}
        </View>
      </View>
      {isPomodoro && (
        <View className="flex-row flex-wrap gap-3">
          <NumberStepper
            label="Focus (min)"
            {...FOCUS_MINUTES}
            value={props.focusMinutes}
            onChange={(minutes, isTyped) =>
              props.onFocusMinutes(wholeWithin(minutes, FOCUS_MINUTES), isTyped)
            }
            onTypingEnd={props.onTypingEnd}
          />
          <NumberStepper
            label="Break (min)"
            {...BREAK_MINUTES}
            value={props.breakMinutes}
            onChange={(minutes) => props.onBreakMinutes(wholeWithin(minutes, BREAK_MINUTES))}
          />
        </View>
      )}
      {/* At midnight, what was typed for the old day is dropped. */}
      <DayTime key={props.today} {...props} />
    </View>
  );
}

/** The fields follow the timer until somebody changes them. */
function DayTime({ session, log, onReset }: EditPanelProps) {
  const { clock, isRunning, isOnBreak } = session;
  // Null means that nobody has changed the fields, so they follow the timer and "Save" is
  // disabled. A draft stops them from moving on under the user's fingers.
  const [typed, setTyped] = useState<TypedTime | null>(null);
  // Setting state during the render makes React render again at once, before the old draft is
  // painted. It can't loop, because the condition needs a draft and this removes it.
  if (typed && hasArrived(typed, log)) setTyped(null);
  const { isRunning: isSaving, run } = useOneAtATime();
  // Stays live even while a draft is held, so the user can compare the logged time with what was
  // typed.
  const now = useClockValue(clock, (moment) => durationText(liveSeconds(log, moment)));
  const hasTime = useClockValue(clock, (moment) => liveSeconds(log, moment) > 0);
  // The draft wins over the live time. Without one, 5400 logged seconds fill the fields with 1 and
  // 30.
  const { hours, minutes } = typed ?? splitSeconds(liveSeconds(log, clock.get()));

  // One changed field turns both into a draft: with 1 h 30 min on show, setting the minutes to 45
  // keeps the hour at 1. The log of that moment goes along, for hasArrived to compare with later
  // ones, and so does the service's time. Each change makes a new object, which the save relies on
  // to notice typing that came in meanwhile.
  const type = (change: Partial<Pick<TypedTime, 'hours' | 'minutes'>>) =>
    setTyped({ hours, minutes, ...change, log, typedAt: serviceNow() });
  const save = () =>
    run(async () => {
      if (!typed) return;
      // The result replaces the draft: null lets the fields follow the timer again, and a
      // TypedTime stays in them for another try.
      const unsaved = await session.setTime(typed);
      // What was typed during the save stays.
      setTyped((last) => (last === typed ? unsaved : last));
    });
  // The button also works at zero seconds if the timer runs or a break is on, since there is still
  // something to end.
  const confirmReset = () =>
    dialog.confirm({
      title: 'Reset focus time?',
      message: "This clears all focus time logged for today. This can't be undone.",
      confirmLabel: 'Reset',
      variant: 'danger',
      icon: 'rotate-ccw',
      onConfirm() {
        // Without this, the old draft would stay in the fields after the reset, and "Save" could
        // write it back.
        setTyped(null);
        onReset();
      },
    });
  return (
    <>
      <View className="gap-2">
        <Caption text="Adjust today's time" detail={`now: ${now}`} />
        <View className="flex-row flex-wrap items-end gap-3">
          <NumberStepper
            label="Hours"
            {...HOURS}
            value={hours}
            onChange={(value) => type({ hours: clampBetween(value, HOURS.min, HOURS.max) })}
          />
          <NumberStepper
            label="Minutes"
            {...MINUTES}
            value={minutes}
            onChange={(value) => type({ minutes: clampBetween(value, MINUTES.min, MINUTES.max) })}
          />
          <PillButton
            label="Save"
            accessibilityLabel="Save today's time"
            isFilled
            disabled={!typed}
            busy={isSaving}
            onPress={() => void save()}
          />
        </View>
      </View>
      <View className="flex-row flex-wrap items-center gap-2 border-t border-border pt-2">
        <Text className="min-w-40 flex-1 text-sm/6 text-text">Clear all focus time for today</Text>
        <PillButton
          label="Reset today"
          icon={ResetIcon}
          tint={tints.rose}
          disabled={!hasTime && !isRunning && !isOnBreak}
          onPress={confirmReset}
        />
      </View>
    </>
  );
}

/**
 * The digits have equal widths, so a detail that changes with the clock doesn't shift sideways.
 */
const Caption = ({ text, detail }: { text: string; detail: string }) => (
  <View className="flex-row flex-wrap justify-between gap-x-3">
    <Text className="text-sm/6 font-bold text-text-strong">{text}</Text>
    <Text className="text-sm/6 text-secondary tabular-nums">{detail}</Text>
  </View>
);
