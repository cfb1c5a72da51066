/*
 * Draws the timer screen from what its parent hands down: the day's log, the session that starts
 * and pauses the timer, and the chosen lengths. Time reaches the parts as a clock plus the log,
 * and liveSeconds turns the two into the day's seconds wherever a number is needed. The component
 * itself owns just the laps, which it stores together with their day. Laps are measured on the
 * same day total, so a reset has to clear them along with the time.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { FocusLog } from '../../../api/shapes/organisers';
import { formatYMD } from '../../../core/dates';
import { recordKey } from '../../../core/session/ownRecords';
import { useClockValue } from '../../../core/useClock';
import { useStored } from '../../../core/useStored';
import { liveSeconds } from '../../../organisers/focusTimer';
import { featherIcon, Icon } from '../../../ui/icons';
import { tints, useThemeColors } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import { PillButton } from '../../../ui/PillButton';
import { EditPanel } from './EditPanel';
import { FocusFace, FocusStatus } from './FocusFace';
import { storedLaps, withLap, type FocusLap, type FocusMode } from './focusSettings';
import { LapsBox } from './LapsBox';
import type { FocusLengths } from './useFocusLengths';
import type { FocusSession } from './useFocusSession';

const buttonIcons = {
  play: featherIcon('play'),
  pause: featherIcon('pause'),
  skip: featherIcon('skip-forward'),
  lap: featherIcon('flag'),
  settings: featherIcon('settings'),
};

interface FocusTimerProps {
  mode: FocusMode;
  /**
   * Also decides which stored laps are shown, by comparison with the date saved beside them.
   */
  today: string;
  log: FocusLog | undefined;
  session: FocusSession;
  lengths: FocusLengths;
  isPanelOpen: boolean;
  onOpenPanel: () => void;
}

/** The stopwatch and the pomodoro: one timer, shown in two ways. */
export function FocusTimer(props: FocusTimerProps) {
  const { mode, today, log, session, lengths, isPanelOpen, onOpenPanel } = props;
  const { muted } = useThemeColors();
  const { clock, isRunning, isOnBreak, breakEnd, phaseSince } = session;
  const { goalMinutes } = lengths;
  // The goal is set in minutes but compared in seconds: 480 minutes become 28,800.
  const goalSeconds = goalMinutes * 60;
  // The initialiser runs once, so the storage key stays the same for as long as the component is
  // mounted.
  const [key] = useState(() => recordKey('focus-laps'));
  const [stored, setStored] = useStored(key, storedLaps, JSON.stringify);
  // Laps of another day count as none, without an effect that clears them at midnight. The old
  // record stays in storage until the next write replaces it.
  const laps = stored.date === today ? stored.laps : [];
  // Writes the date with the laps each time, since laps without today's date would be ignored at
  // the next read.
  const setLaps = (next: FocusLap[]) => setStored({ date: today, laps: next });
  const isStopwatch = mode === 'stopwatch';

  // While the timer runs, the face gets the length of the current phase; otherwise it gets the
  // length that is set for the next one.
  return (
    <View className="gap-4">
      {isPanelOpen && (
        <EditPanel
          {...lengths}
          session={session}
          today={today}
          log={log}
          isPomodoro={!isStopwatch}
          onReset={() => {
            // Laps hold totals of the day's time. If a lap at 100 seconds outlived the reset, a
            // new one at 30 would get a split of 0 instead of 30.
            setLaps([]);
            void session.resetTime();
          }}
        />
      )}
      <View className="flex-row items-center justify-center gap-1.5">
        <Icon name="calendar" size={13} color={muted} />
        <Text className="text-sm/6 text-secondary">{`Today · ${formatYMD(today, 'weekdayAndDate')}`}</Text>
      </View>
      <FocusFace
        clock={clock}
        // A running stopwatch stays one, whichever mode is shown.
        mode={isRunning && phaseSince === null && !isOnBreak ? 'stopwatch' : mode}
        log={log}
        goalSeconds={goalSeconds}
        focusMinutes={isRunning ? lengths.phaseMinutes : lengths.focusMinutes}
        breakEnd={breakEnd}
        phaseSince={phaseSince}
      />
      <FocusStatus clock={clock} log={log} goalSeconds={goalSeconds} isOnBreak={isOnBreak} />
      <View className="flex-row gap-2.5">
        <MainButton mode={mode} session={session} log={log} />
        {isStopwatch && isRunning && (
          <WideButton
            label="Lap"
            icon={buttonIcons.lap}
            onPress={() => setLaps(withLap(laps, liveSeconds(log, clock.get())))}
          />
        )}
      </View>
      <View className="items-center">
        <PillButton
          label="Edit time, goal & reset"
          icon={buttonIcons.settings}
          tint={tints.slate}
          onPress={onOpenPanel}
        />
      </View>
      {isStopwatch && laps.length > 0 && <LapsBox laps={laps} onClear={() => setLaps([])} />}
    </View>
  );
}

/**
 * Picks one look for the button, in order of precedence: a break in pomodoro mode, then a running
 * timer, then an idle one. Skipping a break and starting both call startTimer, so the difference
 * between them is in the wording and colour.
 */
function MainButton({ mode, session, log }: Pick<FocusTimerProps, 'mode' | 'session' | 'log'>) {
  const { clock, isRunning, isOnBreak, isBusy } = session;
  // Counts the whole day and not just the last stretch: after an earlier minute today, an idle
  // stopwatch offers "Resume".
  const hasTime = useClockValue(clock, (now) => liveSeconds(log, now) > 0);
  const look =
    mode === 'pomodoro' && isOnBreak
      ? {
          label: 'Skip break',
          icon: buttonIcons.skip,
          tint: tints.emerald,
          onPress: session.startTimer,
        }
      : isRunning
        ? {
            label: 'Pause',
            icon: buttonIcons.pause,
            tint: tints.amber,
            onPress: session.pauseTimer,
          }
        : {
            label: mode === 'pomodoro' ? 'Start focus' : hasTime ? 'Resume' : 'Start',
            icon: buttonIcons.play,
            tint: tints.indigo,
            onPress: session.startTimer,
          };
  // The onPress below must come after the spread, because it replaces the one from the look with a
  // wrapper that drops the promise.
  return (
    <WideButton
      {...look}
      isFilled
      disabled={isBusy}
      className="flex-1"
      onPress={() => void look.onPress()}
    />
  );
}
