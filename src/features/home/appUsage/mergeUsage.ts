import type { UsageTrackerState } from '../../../core/telemetry/appUsage';
import {
  advanceFloor,
  serverTodaySeconds,
  type AppUsageSummary,
  type DayFloor,
} from '../../../core/telemetry/usageText';

/**
 * A user's time in the app: the service's totals, and what the tracker hasn't uploaded. Nothing is in both.
 */
export interface SettledUsage {
  userId: string;
  tracker: UsageTrackerState;
  /** The service's totals, without anything that the tracker still counts as its own. */
  summary?: AppUsageSummary;
  /** Today's seconds that the service has accepted without sending new totals: `summary` lacks them. */
  acceptedSeconds: number;
  /** The most that was shown for today: the clock must not go back. */
  floor?: DayFloor;
}

/** Adopts the latest totals; returns `held` itself if nothing changes. */
export function mergeUsage(held: SettledUsage, latest: AppUsageSummary | undefined): SettledUsage {
  const { date, unsyncedSeconds, queuedEntries } = held.tracker;
  // The latest totals may include an upload that is still in flight: its time would count twice, and the
  // clock would then stand still until the real time has caught up.
  const mustWait = queuedEntries > 0 && held.summary?.today === latest?.today;
  const summary = mustWait ? held.summary : latest;
  const acceptedSeconds = summary === held.summary ? held.acceptedSeconds : 0;
  const seconds = serverTodaySeconds(summary, date) + acceptedSeconds + unsyncedSeconds;
  const floor = advanceFloor(held.floor, date, seconds);
  const isSame =
    summary === held.summary &&
    floor.date === held.floor?.date &&
    floor.seconds === held.floor.seconds;
  return isSame ? held : { ...held, summary, acceptedSeconds, floor };
}
