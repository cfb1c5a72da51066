/*
 * Runs the focus timer, whose running state lives in the service's log, and adds the pomodoro
 * breaks, which live in local state. Starts, pauses and phase changes go through one `run`, and a
 * tick skips the phases while that is busy. In pomodoro mode a tick ends a focus phase that is
 * long enough, which stops the timer and begins a break; when the break has run out, another tick
 * starts the timer again. The daily goal is checked both on ticks and when the log, goal or day
 * changes.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  useResetFocusMutation,
  useSetFocusMutation,
  useStartFocusMutation,
  useStopFocusMutation,
} from '../../api/focusApi';
import type { FocusLog } from '../../api/shapes/organisers';
import { localDateKey } from '../../core/dates';
import { shortDuration } from '../../core/duration';
import { useClock, useTicking } from '../../core/useClock';
import { useOneAtATime } from '../../core/useOneAtATime';
import { liveSeconds } from '../../organisers/focusTimer';
import { useHeartbeat } from '../../organisers/useHeartbeat';
import { vibrate } from '../../platform/vibration';
import type { ShowToast } from '../../ui/Toast';
import type { FocusMode } from './focusSettings';

/**
 * How often the phases and the goal are checked; a phase can end late by about this much.
 */
const TICK_MS = 250;

export const callAttention = (): void => vibrate([0, 120, 90, 180]);

interface Session {
  mode: FocusMode;
  today: string;
  /** Of today, as the service has it. */
  log: FocusLog | undefined;
  goalSeconds: number;
  /** Of the running phase. */
  focusMinutes: number;
  breakMinutes: number;
  showToast: ShowToast;
}

/** Today's timer at the service, and the pomodoro's phases, which only this screen knows. */
export function useFocusSession(session: Session) {
  const { mode, today, log, goalSeconds, focusMinutes, breakMinutes, showToast } = session;
  const [start] = useStartFocusMutation();
  const [stop] = useStopFocusMutation();
  const [set, setting] = useSetFocusMutation();
  const [reset] = useResetFocusMutation();
  const clock = useClock();
  const { isRunning: isBusy, run } = useOneAtATime();
  // The moment the break ends, in epoch milliseconds; null when there is no break.
  const [breakEnd, setBreakEnd] = useState<number | null>(null);
  /** A stretch that was stopped still runs in the logs until they have come again. */
  const stoppedStretch = useRef<string>(null);
  /** What a phase's end finds changed must not be followed by a break. */
  const breaksOff = useRef(0);
  // The day whose goal has been announced, so that later ticks of that day stay quiet.
  const announcedDay = useRef<string>(null);

  const activeSince = log?.activeSince;
  // Read from the log, so it stays true after a successful stop until the new log has arrived.
  const isRunning = Boolean(activeSince);
  const isOnBreak = breakEnd !== null;
  useHeartbeat(isRunning, today, { atOnce: true });

  function clearBreak() {
    // A count and not a flag: endFocusPhase compares it before and after its request, and so
    // notices any clearing that happened in between.
    breaksOff.current += 1;
    setBreakEnd(null);
  }

  const startTimer = () =>
    run(async () => {
      clearBreak();
      const { error } = await start({ date: localDateKey() });
      if (error) showToast("Couldn't start the timer — please retry", 'error');
    });

  const pauseTimer = () =>
    run(async () => {
      const { error } = await stop({ date: localDateKey() });
      if (error) return showToast("Couldn't pause the timer — please retry", 'error');
      // Without this, ticks that still see the old log could find the same stretch long enough and
      // stop it a second time.
      stoppedStretch.current = activeSince ?? null;
    });

  const endFocusPhase = (stretch: string) =>
    run(async () => {
      const breaksThen = breaksOff.current;
      const { error } = await stop({ date: localDateKey() });
      // A failed stop leaves the stretch unmarked, so a later tick tries again.
      if (error) return;
      stoppedStretch.current = stretch;
      callAttention();
      // Five break minutes put the end 5 * 60,000 = 300,000 ms from now. If the break was cleared
      // while the stop was on its way, none begins.
      if (breaksOff.current === breaksThen) setBreakEnd(Date.now() + breakMinutes * 60_000);
    });

  const endBreak = (hasRunOut: boolean) =>
    run(async () => {
      // Cleared before the request, so that no later tick finds the same break run out again.
      clearBreak();
      if (hasRunOut) callAttention();
      await start({ date: localDateKey() });
    });

  function announceGoal() {
    // A goal of zero counts as no goal.
    const isReached = goalSeconds > 0 && liveSeconds(log, clock.get()) >= goalSeconds;
    if (!isReached || announcedDay.current === today) return;
    announcedDay.current = today;
    callAttention();
    showToast(`🎯 Daily focus goal reached — ${shortDuration(goalSeconds)}!`);
  }
  // The effect event sees the latest toast function and clock without making them dependencies, so
  // only the three listed values set off the check. It also covers a goal reached while nothing
  // ticks, as when the time is set by hand.
  const announceOnChange = useEffectEvent(announceGoal);
  useEffect(() => announceOnChange(), [log, goalSeconds, today]);

  // Ticks are asked for only while the timer runs or a break is on.
  useTicking(clock, isRunning || isOnBreak, TICK_MS, () => {
    announceGoal();
    if (mode !== 'pomodoro' || isBusy) return;
    const now = clock.get();
    // A stretch already stopped falls through to the break, even though the log still shows it as
    // active. With 25 focus minutes, a live one ends once 25 * 60 = 1,500 seconds have passed
    // since its start.
    if (activeSince && activeSince !== stoppedStretch.current) {
      const elapsed = (now - Date.parse(activeSince)) / 1000;
      if (elapsed >= focusMinutes * 60) void endFocusPhase(activeSince);
    } else if (breakEnd !== null && now >= breakEnd) {
      void endBreak(true);
    }
  });

  /** What is about to be changed ends a break, and the goal can be reached again. */
  function startAnew() {
    clearBreak();
    announcedDay.current = null;
  }

  // The break and the announcement are cleared before the request, so they stay cleared even if it
  // fails.
  async function setTime(seconds: number) {
    startAnew();
    const { error } = await set({ date: localDateKey(), seconds });
    if (error) showToast("Couldn't update time — please retry", 'error');
    else showToast("Today's focus time updated");
  }

  async function resetTime() {
    startAnew();
    const { error } = await reset({ date: localDateKey() });
    if (error) showToast("Couldn't reset — please retry", 'error');
    else showToast('Focus time reset for today');
  }

  return {
    clock,
    isRunning,
    isOnBreak,
    breakEnd,
    /** A start or stop is on its way. */
    isBusy,
    isSetting: setting.isLoading,
    clearBreak,
    startTimer,
    pauseTimer,
    // Skipping starts the next focus phase just as a break that has run out does, but without the
    // vibration.
    skipBreak: () => endBreak(false),
    setTime,
    resetTime,
  };
}
export type FocusSession = ReturnType<typeof useFocusSession>;
