/*
 * Shows the revision schedule as cards of due, upcoming and retained subtopics, and runs a session
 * over the due ones. The query's list goes through `useScheduleView`, which gives all entries and
 * those that pass the filters; ratings from the cards and from the session share one `busyId`, so
 * a pending one blocks both. A session works on a copy of the due entries taken at its start, held
 * in `queue` beside the list, so neither a reload nor a filter changes it.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import {
  useGetRevisionScheduleQuery,
  useRemoveRevisionMutation,
} from '../../../api/revisionScheduleApi';
import type { RevisionEntry } from '../../../api/shapes/study';
import { useAwaitRefetch } from '../../../api/useAwaitRefetch';
import { dialog, DialogFailure } from '../../../core/dialog';
import { notDoneMessage } from '../../../core/requests/failureMessage';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { useNow } from '../../../core/useNow';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { openRevisionMaterial } from '../../../syllabus/openRevisionMaterial';
import { unitTitle } from '../../../syllabus/unitTitle';
import { useRecordRevision } from '../../../syllabus/useRecordRevision';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import { LongScroll } from '../../../ui/LongScroll';
import { SkeletonList } from '../../../ui/Skeleton';
import { useRefreshControl } from '../../../ui/useRefreshControl';
import { RevisionSessionSheet } from './RevisionSessionSheet';
import { DueCard, RetainedCard, UpcomingCard } from './ScheduleCards';
import { ScheduleFigures } from './ScheduleFigures';
import { ScheduleHeader } from './ScheduleHeader';
import { ScheduleFailed, NothingScheduled } from './ScheduleNotices';
import { ScheduleSearch } from './ScheduleSearch';
import { useScheduleView } from './useScheduleView';

/**
 * Takes the later of the clock and the time of the last answer. If the clock still says 23:59 and
 * the list arrived at 00:00, `now` is 00:00; before the first answer, the clock alone counts.
 */
function useSchedule() {
  const schedule = useGetRevisionScheduleQuery();
  // `useNow` can be a minute old: right after midnight, the new list would be labelled by yesterday.
  return { ...schedule, now: Math.max(useNow(), schedule.fulfilledTimeStamp ?? 0) };
}

/**
 * Returns a function that asks before it removes an entry. The dialog waits for the promise of
 * `onConfirm`, which covers both the removal and the reload after it.
 */
function useAskToRemove() {
  const [remove] = useRemoveRevisionMutation();
  const untilRead = useAwaitRefetch();
  return (entry: RevisionEntry) =>
    dialog.confirm({
      title: 'Remove from schedule?',
      message: `"${unitTitle(entry)}" will be dropped from the revision ladder. Studying it again re-enrolls it from day 1.`,
      confirmLabel: 'Remove',
      variant: 'danger',
      // The dialog covers the list until the entry is gone: the next tap would hit the one that moves up.
      async onConfirm() {
        // The mutation resolves with an `error` instead of rejecting, so a failure has to be
        // thrown by hand. The dialog then stays open for another try.
        const { error } = await remove({ subTopicId: entry.subTopicId });
        if (error) throw new DialogFailure(notDoneMessage(error, 'Failed to remove'));
        await untilRead('getRevisionSchedule');
      },
    });
}

/** Shows which subtopics were studied, and when to revise them. */
export function RevisionScheduleScreen() {
  // When another screen has the focus, the session is only told that it isn't shown. It stays
  // mounted with its queue and can go on afterwards.
  const isFocused = useIsFocused();
  const spaceBelow = useSpaceBelow();
  // `currentData` keeps the last list while a reload runs or after it failed, so `error` can be
  // set although there are rows to show.
  const { currentData, error, refetch, now } = useSchedule();
  const { busyId, record, recordWithDialog } = useRecordRevision();
  const refreshControl = useRefreshControl(refetch);
  const remove = useAskToRemove();
  const schedule = currentData?.data;
  const view = useScheduleView(schedule, now);
  /** The entries of the open session. */
  const [queue, setQueue] = useState<RevisionEntry[] | null>(null);
  useTrackOnMount('revision_schedule_open');

  const { all, visible, resetKey } = view;
  const isBusy = busyId !== null;
  const rows = { resetKey, now, isBusy, onRate: recordWithDialog, onRemove: remove };
  // Counts all entries, not the visible ones: if a search finds nothing, the search field must
  // stay on screen to be cleared.
  const hasRows = Boolean(all.due.length || all.upcoming.length || all.retained.length);
  function renderNotice() {
    // The order of these checks matters. Rows win over an error, so a failed reload doesn't hide a
    // loaded list, and the error comes before the skeleton, which would otherwise stay after a
    // failed first load.
    if (hasRows) return null;
    if (error) return <ScheduleFailed error={error} onRetry={() => void refetch()} />;
    if (!currentData) return <SkeletonList rows={3} />;
    // What was just revised has no row until the next list brings its date.
    return schedule?.stats?.activeCount ? null : <NothingScheduled />;
  }
  const notice = renderNotice();

  return (
    <AboveKeyboard>
      <ScheduleHeader streak={schedule?.streak} />
      <LongScroll
        keyboardShouldPersistTaps="handled"
        contentContainerClassName="gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom: spaceBelow }}
        refreshControl={refreshControl}
      >
        {notice
          ? [() => notice]
          : [
              () => <ScheduleFigures view={view} stats={schedule?.stats} now={now} />,
              () => <ScheduleSearch view={view} />,
              () => (
                <DueCard
                  {...rows}
                  entries={visible.due}
                  total={all.due.length}
                  // Leaves out the entry whose rating is in flight: it would be rated a second time.
                  onStart={() =>
                    setQueue(visible.due.filter(({ subTopicId }) => subTopicId !== busyId))
                  }
                />
              ),
              () => (
                <UpcomingCard {...rows} entries={visible.upcoming} total={all.upcoming.length} />
              ),
              () =>
                all.retained.length > 0 && (
                  <RetainedCard entries={visible.retained} resetKey={resetKey} onRemove={remove} />
                ),
            ]}
      </LongScroll>
      {/* Not part of the list: the session must outlast a reload or failure of it. */}
      {queue && (
        <RevisionSessionSheet
          queue={queue}
          isShown={isFocused}
          isBusy={isBusy}
          onOpenMaterial={openRevisionMaterial}
          onRate={record}
          onClose={() => setQueue(null)}
        />
      )}
    </AboveKeyboard>
  );
}
