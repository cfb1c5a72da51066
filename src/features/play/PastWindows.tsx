import { useLayoutEffect, useRef, type ReactElement } from 'react';
import { FlatList, Text, View } from 'react-native';
import { formatCount } from '../../core/formatNumber';
import { failureMessage } from '../../core/requests/failureMessage';
import type { ApiError } from '../../core/requests/types';
import { useStableCallbacks } from '../../core/useStableCallbacks';
import { useDockClearance } from '../../overlays/floatingBottom';
import { IconButton } from '../../ui/IconButton';
import { listScroll } from '../../ui/listScroll';
import { LoadFailed } from '../../ui/LoadFailed';
import { growingListFooter, NextPage } from '../../ui/NextPage';
import { useRefreshControl } from '../../ui/useRefreshControl';
import { DailyPeriodRow } from './DailyPeriodRow';
import { periodRows, type PeriodRow } from './periodRows';
import type { DailySets } from './useDailySets';
import { usePeriodList } from './usePeriodList';

interface PastWindowsProps {
  /**
   * Renders what scrolls above the list, from edge to edge. `number` is the current window's: one more than
   * there are past windows, null if it isn't known.
   */
  header: (number: number | null) => ReactElement;
  /** The list scrolls to its top when this changes. */
  arrivals: number;
  /** The chosen subject; both texts are empty for all. */
  filter: { collectionName: string; label: string };
  sets: Pick<DailySets, 'start' | 'isRunning'>;
  /** The current window's index. When it changes, the previous window joins the list. */
  periodIndex: number | undefined;
  /** Called after a pull-to-refresh, for what the header shows. */
  onRefresh: () => unknown;
}

const keyOf = ({ period }: PeriodRow) => String(period.periodIndex);

/** The past windows of the daily quiz, newest first. */
export function PastWindows(props: PastWindowsProps) {
  'use memo';
  const { header, arrivals, filter, sets, periodIndex, onRefresh } = props;
  const page = useRef<FlatList>(null);
  useLayoutEffect(() => page.current?.scrollToOffset({ offset: 0, animated: false }), [arrivals]);
  const { list, ...history } = usePeriodList(filter.collectionName, periodIndex);
  const { periods, total, loading, hasLoaded, hasMore, failure } = history;
  // A subject may have fewer windows: counted there, the same one would get another number.
  const lastNumber = filter.collectionName ? null : total;
  const number = lastNumber === null || history.isOutdated ? null : lastNumber + 1;
  const rows = periodRows(periods, lastNumber);
  const { start } = useStableCallbacks({ start: sets.start });
  const paddingBottom = useDockClearance();
  const refreshControl = useRefreshControl([list.reset, onRefresh]);

  return (
    <FlatList
      ref={page}
      data={rows}
      keyExtractor={keyOf}
      renderItem={({ item: { day, period, testNumber } }) => (
        <DailyPeriodRow
          day={day}
          period={period}
          testNumber={testNumber}
          total={lastNumber}
          filter={filter}
          isPracticeBusy={sets.isRunning('practice', period.periodIndex)}
          isTestBusy={sets.isRunning('test', period.periodIndex)}
          onStart={start}
        />
      )}
      ListHeaderComponent={
        <>
          {header(number)}
          <View className="flex-row items-center pl-4 pr-2">
            <Text accessibilityRole="header" className="shrink grow text-sm/6 text-secondary">
              <Text className="text-base/6 font-bold text-text-strong">Past intervals </Text>
              {filter.label !== '' && (
                <Text className="font-semibold text-accent dark:text-indigo-400">
                  · {filter.label}{' '}
                </Text>
              )}
              {total !== null && formatCount(total, 'past test')}
            </Text>
            <IconButton
              icon="refresh-cw"
              label="Refresh past intervals"
              isQuiet
              disabled={loading === 'first'}
              onPress={list.reset}
            />
          </View>
        </>
      }
      ListEmptyComponent={
        failure ? (
          <LoadFailed message={failureMessage(failure as ApiError)} onRetry={list.retry} />
        ) : (
          <Text className="px-4 py-3 text-sm/6 text-secondary">
            {hasLoaded ? emptyText(filter) : 'Loading history…'}
          </Text>
        )
      }
      ListFooterComponent={
        <View className="px-4 pt-1">
          {periods.length > 0 &&
            (hasMore || total === null ? (
              <NextPage isLoading={loading === 'more'} failure={failure} onRetry={list.retry} />
            ) : (
              <Text className="py-2 text-center text-xs/5 text-secondary">
                {total > 1 && 'All '}
                {formatCount(total, 'test')} loaded
              </Text>
            ))}
          <Text className="py-2 text-center text-xs/5 text-secondary">{START_NOTE}</Text>
        </View>
      }
      ListFooterComponentStyle={growingListFooter}
      contentContainerStyle={{ paddingBottom }}
      onEndReachedThreshold={0.4}
      onEndReached={list.more}
      // Larger batches make the list stutter on slow phones.
      initialNumToRender={4}
      maxToRenderPerBatch={1}
      windowSize={3}
      renderScrollComponent={listScroll}
      refreshControl={refreshControl}
    />
  );
}

const START_NOTE =
  "START opens the current window's shared question set (everyone gets the same MCQs until the timer rolls). For open-topic study, use Exam or Revision.";

function emptyText({ collectionName, label }: PastWindowsProps['filter']): string {
  if (!collectionName) {
    return 'Each time window gets one shared question set. Past windows appear here automatically — tap PRACTICE to open the exact same questions as that interval.';
  }
  return `No past intervals found for ${label || 'this subject'} yet. Tap START with this subject selected to begin.`;
}
