import { useState } from 'react';
import { useStored } from '../../../core/useStored';
import { BREAK_MINUTES, FOCUS_MINUTES, GOAL_MINUTES, storedMinutes } from './focusSettings';

const readGoal = storedMinutes(GOAL_MINUTES[0]);
const readFocus = storedMinutes(FOCUS_MINUTES.usual);
const readBreak = storedMinutes(BREAK_MINUTES.usual);

/** The daily goal and the pomodoro's lengths, as this phone keeps them. */
export function useFocusLengths() {
  const [goalMinutes, onGoal] = useStored('focus-goal-min', readGoal);
  const [focusMinutes, setFocusMinutes] = useStored('focus-pomo-focus-min', readFocus);
  const [breakMinutes, onBreakMinutes] = useStored('focus-pomo-break-min', readBreak);
  /** The length before typing began, for the running phase: on the way to 50, a 5 in the field would end it. */
  const [lengthBefore, setLengthBefore] = useState<number | null>(null);
  return {
    goalMinutes,
    onGoal,
    focusMinutes,
    /** The length of a running phase. */
    phaseMinutes: lengthBefore ?? focusMinutes,
    onFocusMinutes(minutes: number, isTyped: boolean) {
      setLengthBefore(isTyped ? (lengthBefore ?? focusMinutes) : null);
      setFocusMinutes(minutes);
    },
    onTypingEnd: () => setLengthBefore(null),
    breakMinutes,
    onBreakMinutes,
  };
}
export type FocusLengths = ReturnType<typeof useFocusLengths>;
