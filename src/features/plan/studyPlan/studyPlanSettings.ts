import { useState } from 'react';
import { useStored, useStoredFlag } from '../../../core/useStored';
import { readWeeklyGoal, saveWeeklyGoal } from '../../../questions/questionGoals';
import type { ActivityRange, WeekView } from './activityModel';

// These settings belong to the phone: they stay the same for another exam or user.

/** The range, view and goal of the activity section. */
export function useTrendSettings() {
  'use memo'; // A stable object, so that the trend is computed again only for changed settings.
  const [range, setRange] = useStored(
    'pl-study-plan-activity-range-v1',
    // An unknown range is kept: then no option is selected, and the last days are shown.
    (stored) => (stored || 'week') as ActivityRange,
  );
  const [weekView, setWeekView] = useStored(
    'pl-study-plan-week-view-v1',
    (stored) => (stored || 'rolling') as WeekView,
  );
  const [isFullTimeline, setFullTimeline] = useStoredFlag('pl-study-plan-alltime-full-timeline-v1');
  const [goal, setGoal] = useState(readWeeklyGoal);
  return {
    range,
    setRange,
    weekView,
    setWeekView,
    isFullTimeline,
    setFullTimeline,
    goal,
    setGoal(next: number) {
      saveWeeklyGoal(next);
      setGoal(next);
    },
  };
}

export const SESSION_SIZES = [10, 25, 50] as const;
export type SessionSize = (typeof SESSION_SIZES)[number];
export type FetchPriority = 'weak_first' | 'new_first';

/** The size of a session, and which questions come first. */
export function useSessionSettings() {
  const [size, setSize] = useStored<SessionSize>(
    'pl-study-plan-session-limit',
    (stored) => SESSION_SIZES.find((each) => String(each) === stored) ?? 25,
  );
  const [priority, setPriority] = useStored<FetchPriority>(
    'pl-study-plan-fetch-priority',
    (stored) => (stored === 'new_first' ? stored : 'weak_first'),
  );
  return { size, setSize, priority, setPriority };
}

/** The subject that is always listed first; empty for none. */
export const usePinnedSubject = () =>
  useStored('pl-study-plan-pinned-main-topic', (stored) => stored ?? '');
