import type { UsageTrackerState } from '../../../core/telemetry/appUsage';
import {
  advanceFloor,
  serverTodaySeconds,
  type AppUsageSummary,
  type DayFloor,
} from '../../../core/telemetry/usageText';

/** The two halves of a user's time, fitting together. */
export interface SettledUsage {
  userId: string;
  tracker: UsageTrackerState;
  /** The service's totals, without anything that the tracker still counts as its own. */
  summary?: AppUsageSummary;
  /** Today's time as it has been shown. */
  floor?: DayFloor;
}

/** Takes in the latest totals; the same object when nothing changes by them. */
export function settleUsage(held: SettledUsage, latest: AppUsageSummary | undefined): SettledUsage {
  const { date, unsyncedSeconds, queuedEntries } = held.tracker;
  // The service may have counted an upload whose answer is still on its way: that time would be
  // counted twice, and today's would then stand still until it has caught up.
  const mustWait = queuedEntries > 0 && held.summary?.today === latest?.today;
  const summary = mustWait ? held.summary : latest;
  const seconds = serverTodaySeconds(summary, date) + unsyncedSeconds;
  const floor = advanceFloor(held.floor, date, seconds);
  const isSame =
    summary === held.summary &&
    floor.date === held.floor?.date &&
    floor.seconds === held.floor.seconds;
  return isSame ? held : { ...held, summary, floor };
}
