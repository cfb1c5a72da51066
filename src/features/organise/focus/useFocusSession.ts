import type { SerializedError } from '@reduxjs/toolkit';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  useResetFocusMutation,
  useSetFocusMutation,
  useStartFocusMutation,
  useStopFocusMutation,
} from '../../../api/focusApi';
import type { FocusLog } from '../../../api/shapes/organisers';
import { useReadServiceClock } from '../../../api/useReadServiceClock';
import { useAwaitRefetch } from '../../../api/useAwaitRefetch';
import { localDateKey } from '../../../core/dates';
import { isInDoubt, notDoneMessage } from '../../../core/requests/failureMessage';
import type { ApiError } from '../../../core/requests/types';
import { toServiceTime, serviceNow } from '../../../core/serviceClock';
import { useClock, useRunningClock } from '../../../core/useClock';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { useStored } from '../../../core/useStored';
import { callAttention } from '../../../organisers/callAttention';
import { logsFor } from '../../../organisers/focusTimer';
import {
  confirmPhase,
  newPhase,
  phaseKey,
  phaseStart,
  readPhase,
  retryDelayAfter,
  screenEndsPhase,
  type SavedPhase,
} from '../../../organisers/pomodoroPhase';
import { useHeartbeat } from '../../../organisers/useHeartbeat';
import { useNewestLogs } from '../../../organisers/useNewestLogs';
import type { ShowToast } from '../../../ui/Toast';
import type { FocusMode } from './focusSettings';
import { secondsToSave, type TypedTime } from './typedTime';

const TICK_MS = 250;
/** If a phase ended longer ago, the user didn't see it end. */
const SEEN_MS = 5_000;
const writePhase = (kept: SavedPhase | null) => (kept ? JSON.stringify(kept) : '');

interface SessionOptions {
  mode: FocusMode;
  today: string;
  /** Today's log, as the service has it. */
  log: FocusLog | undefined;
  /** The logs of all days. */
  logs: FocusLog[] | undefined;
  /** The length of the running phase. */
  focusMinutes: number;
  breakMinutes: number;
  showToast: ShowToast;
}

/**
 * Today's timer, as a stopwatch or a pomodoro: focus for 25 minutes, say, a break of 5, focus again. The
 * service only knows whether the timer runs. While the focus screen is open, this hook ends each phase on time and
 * begins the break. Otherwise `usePhaseEnd` ends the phase, and takes back what was counted beyond the 25 minutes.
 */
export function useFocusSession(options: SessionOptions) {
  const { mode, today, log, logs = [], focusMinutes, breakMinutes, showToast } = options;
  const [start] = useStartFocusMutation();
  const [stop] = useStopFocusMutation();
  const [set] = useSetFocusMutation();
  const [reset] = useResetFocusMutation();
  const clock = useClock(serviceNow);
  const readClock = useReadServiceClock();
  const untilRead = useAwaitRefetch();
  const newestLogs = useNewestLogs();
  const { isRunning: isBusy, run } = useOneAtATime();
  const [breakEnd, setBreakEnd] = useState<number | null>(null);
  // Read once: after a sign-out, this screen must not change the next user's phase.
  const [ownPhaseKey] = useState(phaseKey);
  const [keptPhase, keepPhase] = useStored(ownPhaseKey, readPhase, writePhase);
  const failedEnds = useRef({ tries: 0, nextAt: 0 });
  /** Rises with each start, change of mode and typed time: a phase that was being ended then has no break. */
  const breakCancellations = useRef(0);

  const isRunning = Boolean(log?.activeSince);
  const isOnBreak = breakEnd !== null;
  const phaseSince = isRunning ? phaseStart(keptPhase, logs) : null;
  // Corrects the stored phase: its start by the logs, its length by the user's current setting.
  const updatePhase = useEffectEvent(() =>
    keepPhase((kept) => kept && { ...confirmPhase(kept, logs), minutes: focusMinutes }),
  );
  useEffect(() => {
    if (phaseSince !== null) updatePhase();
  }, [phaseSince, focusMinutes]);
  useHeartbeat(isRunning, today, { atOnce: true });

  function clearBreak() {
    breakCancellations.current += 1;
    setBreakEnd(null);
  }

  /** Begins a phase, unless one runs already. */
  function beginPhase() {
    failedEnds.current = { tries: 0, nextAt: 0 };
    const date = localDateKey();
    const dayLog = log?.date === date ? log : { date, seconds: 0, sessions: 0, activeSince: null };
    const pressedAt = Date.now();
    const from = toServiceTime(pressedAt);
    keepPhase((kept) =>
      phaseStart(kept, logs) === null ? newPhase(focusMinutes, dayLog, from) : kept,
    );
    // Soon after the app's start, it may still be unknown that the phone's clock is wrong: the phase is then corrected.
    void readClock().then(() =>
      keepPhase((kept) =>
        kept?.from === from ? { ...kept, from: toServiceTime(pressedAt) } : kept,
      ),
    );
  }

  /**
   * A tap on a mode. While the timer runs, or is being started, "Pomodoro" begins a phase. "Stopwatch" drops it, and
   * the timer runs on.
   */
  function chooseMode(next: FocusMode) {
    if (next !== mode) clearBreak();
    if (next === 'stopwatch') keepPhase(null);
    if (next === 'pomodoro' && (isRunning || isBusy)) beginPhase();
  }

  async function begin() {
    clearBreak();
    const date = localDateKey();
    if (mode === 'pomodoro') beginPhase();
    else keepPhase(null);
    const { error } = await start({ date });
    await untilRead('getFocusLogs', error);
    if (!error) return;
    if (!isInDoubt(error)) keepPhase(null);
    showToast(notDoneMessage(error, "Couldn't start the timer — please retry"), 'error');
  }

  /** Returns the error if the timer may still run. */
  async function end() {
    const { error } = await stop({ date: localDateKey() });
    await untilRead('getFocusLogs', error);
    return error;
  }

  const startTimer = () => run(begin);

  const pauseTimer = () =>
    run(async () => {
      const error = await end();
      if (!error) return;
      showToast(notDoneMessage(error, "Couldn't pause the timer — please retry"), 'error');
    });

  /** The time since the phase's end: negative while it runs, and without one. */
  const overdueAt = (now: number, since = phaseSince) =>
    since === null ? -1 : now - since - focusMinutes * 60_000;

  async function endFocusPhase() {
    await readClock();
    // On return to the app, the logs are being read again: the timer may have been stopped meanwhile.
    await untilRead('getFocusLogs');
    const since = phaseStart(keptPhase, logsFor(localDateKey(), newestLogs()));
    if (overdueAt(serviceNow(), since) < 0) return;
    const cancellationsBefore = breakCancellations.current;
    if (await end()) {
      const tries = failedEnds.current.tries + 1;
      failedEnds.current = { tries, nextAt: serviceNow() + retryDelayAfter(tries) };
      if (tries === 1) showToast("Couldn't end this phase yet — trying again", 'error');
      return;
    }
    callAttention();
    if (breakCancellations.current === cancellationsBefore)
      setBreakEnd(serviceNow() + breakMinutes * 60_000);
  }

  const endBreak = () =>
    run(async () => {
      callAttention();
      await begin();
    });

  useRunningClock(clock, isRunning || isOnBreak, TICK_MS, () => {
    const now = clock.get();
    const overdue = overdueAt(now);
    // The screen may have opened as a stopwatch. The user then goes on studying: the phase becomes one, too.
    if (mode === 'stopwatch' && overdue >= 0 && overdue < SEEN_MS) keepPhase(null);
    if (mode !== 'pomodoro' || isBusy) return;
    if (breakEnd !== null) {
      // If the next phase would be over too, the user was away, and may not have come back to study.
      if (now - breakEnd >= focusMinutes * 60_000) clearBreak();
      else if (now >= breakEnd) void endBreak();
    } else if (now >= failedEnds.current.nextAt) {
      // If the break would be over too, the user was away: `usePhaseEnd` then cuts the time to the phase's length.
      if (overdue >= 0 && overdue < breakMinutes * 60_000)
        void run(() => endFocusPhase().finally(screenEndsPhase.hold()));
    }
  });

  /** Saves a time that was set by hand. Until the logs show it, a running phase doesn't correct the day's time. */
  async function changeDay(
    seconds: number,
    send: () => Promise<{ error?: ApiError | SerializedError }>,
    [done, failed]: [string, string],
  ) {
    clearBreak();
    const markSet = (setTo?: number) => keepPhase((kept) => kept && { ...kept, setTo });
    // A phase may just be beginning.
    if (phaseSince !== null || isBusy) markSet(seconds);
    else keepPhase(null);
    const { error } = await send().finally(screenEndsPhase.hold());
    if (!error) {
      showToast(done);
      await untilRead('getFocusLogs');
      return true;
    }
    if (!isInDoubt(error)) markSet();
    showToast(notDoneMessage(error, failed), 'error');
    return false;
  }

  /** Returns what is still to be saved: null, or the typed time if that has failed. */
  async function setTime(typed: TypedTime): Promise<TypedTime | null> {
    const seconds = secondsToSave(typed, log, serviceNow());
    const isSaved = await changeDay(seconds, () => set({ date: today, seconds }), [
      "Today's focus time updated",
      "Couldn't update time — please retry",
    ]);
    return isSaved ? null : { ...typed, sent: seconds };
  }

  async function sendReset() {
    const answer = await reset({ date: today });
    if (!answer.error) keepPhase(null);
    return answer;
  }
  const resetTime = () =>
    changeDay(0, sendReset, ['Focus time reset for today', "Couldn't reset — please retry"]);

  return {
    clock,
    isRunning,
    isOnBreak,
    breakEnd,
    phaseSince,
    /** A start or stop is in flight, or the reading of the logs after it. */
    isBusy,
    chooseMode,
    startTimer,
    pauseTimer,
    setTime,
    resetTime,
  };
}
export type FocusSession = ReturnType<typeof useFocusSession>;
