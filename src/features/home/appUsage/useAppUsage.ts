import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useState } from 'react';
import { shallowEqual, useDispatch } from 'react-redux';
import { appUsageApi, useGetAppUsageSummaryQuery } from '../../../api/appUsageApi';
import { useCurrentUserId } from '../../../core/session/useCurrentUser';
import {
  getTrackerState,
  subscribeAppUsage,
  SUMMARY_REFRESH_MS,
} from '../../../core/telemetry/appUsage';
import { isSummaryForDate, type AppUsageSummary } from '../../../core/telemetry/usageText';
import { mergeUsage, type SettledUsage } from './mergeUsage';

/** The time in the app: what the service has summed up, and what this phone has still to send. */
export interface AppUsageView {
  /** Never goes back within a day. */
  todaySeconds: number;
  /** False until the service has answered: the sums hold only what this phone has still to send. */
  hasTotals: boolean;
  weekSeconds: number;
  monthSeconds: number;
  yearSeconds: number;
  allTimeSeconds: number;
  todaySessions: number;
  activeDays: number;
  streakDays: number;
  dailyAverageSeconds: number;
  byPlatform: Record<'web' | 'android' | 'ios', number>;
  trackingSince: string | null | undefined;
  isCounting: boolean;
  unsyncedSeconds: number;
  /** The number of uploads that are queued or in flight. */
  queuedEntries: number;
  isLoading: boolean;
  isFetching: boolean;
  refetch: () => Promise<unknown>;
}

const initialUsage = (id: string): SettledUsage => ({
  userId: id,
  tracker: getTrackerState(),
  acceptedSeconds: 0,
});

/** Renders its component every second. */
export function useAppUsage(): AppUsageView {
  const id = useCurrentUserId();
  const dispatch = useDispatch();
  const [held, setHeld] = useState(() => initialUsage(id));
  // `data` would still be the last user's after a sign-out.
  const {
    currentData: latest,
    isLoading,
    isFetching,
    refetch,
  } = useGetAppUsageSummaryQuery(undefined, {
    skip: !id,
    refetchOnMountOrArgChange: true,
    refetchOnFocus: true,
    pollingInterval: SUMMARY_REFRESH_MS,
  });

  // A new user starts afresh: another user's time must neither show nor hold up this one's clock.
  const usage = mergeUsage(held.userId === id ? held : initialUsage(id), latest);
  if (usage !== held) setHeld(usage);
  const { tracker, summary, acceptedSeconds, floor } = usage;

  const navigation = useContext(NavigationContext);
  useEffect(() => {
    if (!id) return;
    return subscribeAppUsage(({ summary: uploaded, acceptedSeconds, ...state }) => {
      const isAfterUpload = acceptedSeconds !== undefined;
      // Behind another screen, a render each second would interrupt that screen's deferred rendering.
      if (!isAfterUpload && navigation?.isFocused() === false) return;
      setHeld((last) => {
        // The tracker also calls on subscribing and when an upload begins, although nothing has changed.
        if (!isAfterUpload && shallowEqual(state, last.tracker)) return last;
        if (uploaded) return { ...last, tracker: state, summary: uploaded, acceptedSeconds: 0 };
        const before = state.date === last.tracker.date ? last.acceptedSeconds : 0;
        return { ...last, tracker: state, acceptedSeconds: before + (acceptedSeconds ?? 0) };
      });
      if (uploaded) dispatch(cacheSummary(uploaded));
    });
  }, [id, dispatch, navigation]);

  const isOfToday = isSummaryForDate(summary, tracker.date);
  const isOutdated = Boolean(summary?.today) && !isOfToday;
  useEffect(() => {
    if (isOutdated) void refetch();
  }, [isOutdated, refetch]);

  const totals = summary?.totals;
  const withUnsynced = (total: { seconds?: number } | undefined) =>
    (total?.seconds ?? 0) + acceptedSeconds + tracker.unsyncedSeconds;
  return {
    todaySeconds: floor?.seconds ?? 0,
    hasTotals: totals !== undefined,
    weekSeconds: withUnsynced(totals?.week),
    monthSeconds: withUnsynced(totals?.month),
    yearSeconds: withUnsynced(totals?.year),
    allTimeSeconds: withUnsynced(totals?.allTime),
    todaySessions: isOfToday ? (totals?.today?.sessions ?? 0) : 0,
    activeDays: summary?.activeDays ?? 0,
    streakDays: summary?.streakDays ?? 0,
    dailyAverageSeconds: summary?.dailyAverageSeconds ?? 0,
    byPlatform: { web: 0, android: 0, ios: 0, ...summary?.byPlatform },
    trackingSince: summary?.trackingSince,
    isCounting: tracker.counting,
    unsyncedSeconds: tracker.unsyncedSeconds,
    queuedEntries: tracker.queuedEntries,
    isLoading,
    isFetching,
    refetch,
  };
}

/** Caches the totals that an upload was answered with. An answer in flight is older: it must not replace them. */
const cacheSummary = (value: AppUsageSummary) =>
  appUsageApi.util.upsertQueryEntries(
    [{ endpointName: 'getAppUsageSummary', arg: undefined, value }],
    { ignoreEarlierFetches: true },
  );
