/*
 * Reads the blocks and a range of logs for the whole screen, passes them to the chosen tab and
 * opens the editor over it. The tabs don't save or delete blocks themselves: they call back, and
 * `useBlockActions` sends the requests. When a new block's request ends in doubt, the block is
 * kept in the editor's state and compared with the list on later renders, which decides whether
 * the next save creates or updates. `useTimerEnds` is called here and not in a tab, so it runs
 * whichever tab is open.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { hasSentValues } from '../../../api/findIn';
import { ON_RETURN, useRefetchStale } from '../../../api/refetch';
import type { NewTimeBlock, TimeBlock } from '../../../api/shapes/organisers';
import {
  useCreateBlockMutation,
  useDeleteBlockMutation,
  useGetBlocksQuery,
  useGetLogsQuery,
  useUpdateBlockMutation,
  useUpdateTimerMutation,
} from '../../../api/timetableApi';
import { useAwaitRefetch } from '../../../api/useAwaitRefetch';
import { addDays, localDateKey } from '../../../core/dates';
import { dialog, DialogFailure } from '../../../core/dialog';
import { recordsOf } from '../../../core/fields';
import { failureMessage, isInDoubt, notDoneMessage } from '../../../core/requests/failureMessage';
import { useReportFailure } from '../../../core/useReportFailure';
import { useToday } from '../../../core/useToday';
import { useTimerEnds } from '../../../organisers/useTimerEnds';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { ScreenToast } from '../../../overlays/ScreenToast';
import { FailedLine } from '../../../ui/FailedLine';
import { featherIcon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { Segments } from '../../../ui/Segments';
import { tints } from '../../../ui/theme';
import { useToast } from '../../../ui/Toast';
import { WhenLoaded } from '../../../ui/WhenLoaded';
import { useRefreshControl } from '../../../ui/useRefreshControl';
import { freeHour } from './dayPlan';
import { TimeBlockEditor, type Prefill } from './TimeBlockEditor';
import { TimetableAnalyticsTab } from './TimetableAnalyticsTab';
import { TimetableHistoryTab } from './TimetableHistoryTab';
import { TimetableScheduleTab } from './TimetableScheduleTab';
import { TimetableTimelineTab } from './TimetableTimelineTab';
import { TimetableTodayTab } from './TimetableTodayTab';

const ClockIcon = featherIcon('clock');
const Plus = featherIcon('plus');
const TILE = [tints.blue, tints.blue] as const;

/**
 * `as const` turns the values into the type of the `tab` state, so a tab added here won't compile
 * until `tabs` below has an entry for it.
 */
const TIMETABLE_TABS = [
  { value: 'today', label: 'Today', icon: ClockIcon },
  { value: 'timeline', label: 'Timeline', icon: featherIcon('columns') },
  { value: 'schedule', label: 'Schedule', icon: featherIcon('list') },
  { value: 'history', label: 'History', icon: featherIcon('calendar') },
  { value: 'analytics', label: 'Analytics', icon: featherIcon('bar-chart-2') },
] as const;

/**
 * Thirty days before the timetable's first opening in this run of the app. At midnight only the end of the range
 * moves on, so that the history always has its thirty days.
 */
const LOGS_FROM = addDays(localDateKey(), -30);

/**
 * An open editor is recognised by the identity of this object. Each opening makes a new one, so
 * two openings for the same block count as different editors.
 */
interface Editor {
  /** Null for a new block. */
  existing: TimeBlock | null;
  /**
   * Times to start with; left empty for an existing block, which has its own.
   */
  prefill: Prefill;
  /** A new block as it was sent, if that request is in doubt. */
  inDoubt?: NewTimeBlock;
}

/** The weekly routine: five views of one list of blocks. */
export function TimetableScreen() {
  const [tab, setTab] = useState<(typeof TIMETABLE_TABS)[number]['value']>('today');
  const [editor, setEditor] = useState<Editor | null>(null);
  // One toast serves both places: the editor shows it while it is open, and `ScreenToast` gets
  // null then, so that a message doesn't appear twice.
  const { toast, showToast } = useToast();
  const today = useToday();
  const timetable = useGetBlocksQuery();
  // At midnight `today` changes and with it the query's arguments. `currentData` is then undefined
  // until the new range is answered, while `data` still holds the last answer; the code below
  // chooses between the two on purpose.
  const logs = useGetLogsQuery({ from: LOGS_FROM, to: today });
  useRefetchStale(logs, ON_RETURN);
  const refreshControl = useRefreshControl([timetable.refetch, logs.refetch]);
  // Has to be a list even before the first answer, as `useBlockActions` searches and filters it on
  // every render.
  const blocks = recordsOf(timetable.currentData);
  // After midnight, the logs read before are shown until the new day's have arrived.
  const pastLogs = { ...logs, currentData: logs.data };

  // A late answer must not close an editor that was opened meanwhile.
  const changeEditor = (next: Editor | null) =>
    setEditor((held) => (held === editor ? next : held));
  const reportFailure = useReportFailure();
  const [updateTimer] = useUpdateTimerMutation();
  const showTimerFailure = (error: Parameters<typeof failureMessage>[0]) =>
    showToast(failureMessage(error, 'Failed to update timer'), 'error');
  // Takes `currentData`, so that timers are judged by logs for the present range and not by those
  // kept from the day before.
  useTimerEnds(timetable.currentData, logs.currentData, showTimerFailure);
  // The actions work with the editor and blocks of this render. `save` therefore has to be passed
  // down anew each time, or it wouldn't notice that a block in doubt has been listed.
  const actions = useBlockActions(editor, blocks, changeEditor, showToast);

  // The timeline passes the times of the slot; the buttons pass nothing and get a free hour, or an
  // empty prefill if there is none. Buttons must call it as `() => create()`: handed over
  // directly, it could take a press event for the times.
  const create = (prefill: Prefill = freeHour(blocks) ?? {}) =>
    setEditor({ existing: null, prefill });
  const edit = (existing: TimeBlock) => setEditor({ existing, prefill: {} });

  // Functions instead of elements, so that only the chosen tab's content is built.
  const tabs = {
    today: () => (
      <TimetableTodayTab
        blocks={blocks}
        logs={logs.currentData}
        lastDay={today}
        logsAnswer={logs}
        onTickFailed={(error) =>
          reportFailure(error, 'Failed to update', () =>
            showToast(notDoneMessage(error, 'Failed to update'), 'error'),
          )
        }
        onTimerAction={updateTimer}
        onTimerFailed={showTimerFailure}
        notice={
          !logs.currentData &&
          logs.error && (
            <FailedLine
              message={failureMessage(logs.error)}
              isRetrying={logs.isFetching}
              onRetry={() => void logs.refetch()}
            />
          )
        }
      />
    ),
    timeline: () => <TimetableTimelineTab blocks={blocks} onCreateAt={create} onEdit={edit} />,
    schedule: () => (
      <TimetableScheduleTab
        blocks={blocks}
        onCreate={() => create()}
        onEdit={edit}
        onDelete={actions.confirmDeletion}
      />
    ),
    // Uses `data` like the analytics below, so past days don't vanish from view while the new
    // day's range is loading.
    history: () => <TimetableHistoryTab blocks={blocks} logs={recordsOf(logs.data)} />,
    analytics: () => <TimetableAnalyticsTab blocks={blocks} logs={recordsOf(logs.data)} />,
  };
  // Only these two tabs wait for the logs. Today can show its blocks without them and carries its
  // own notice if they fail to load, with a way to try again.
  const needsLogs = tab === 'history' || tab === 'analytics';

  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader
        title="Timetable"
        subtitle="Plan your daily study schedule"
        icon={ClockIcon}
        tileColors={TILE}
      >
        <PillButton
          label="Add"
          icon={Plus}
          tint={tints.blue}
          isFilled
          // Before the blocks are loaded, an overlap with one of them can't be noticed.
          disabled={!timetable.currentData}
          onPress={() => create()}
        />
      </ScreenHeader>
      <View className="px-4 pt-3">
        <Segments
          label="View"
          options={TIMETABLE_TABS}
          value={tab}
          tint={tints.blue}
          isStacked
          onChange={setTab}
        />
      </View>
      <ScrollView
        // Remounted, so that each tab opens scrolled to its top.
        key={tab}
        contentContainerClassName="grow gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom: useSpaceBelow() }}
        refreshControl={refreshControl}
      >
        <WhenLoaded answers={needsLogs ? [timetable, pastLogs] : [timetable]}>
          {tabs[tab]}
        </WhenLoaded>
      </ScrollView>
      {editor && (
        <TimeBlockEditor
          existing={editor.existing}
          prefill={editor.prefill}
          blocks={actions.otherBlocks}
          toast={toast}
          showToast={showToast}
          onSave={actions.save}
          untilListed={actions.untilListed}
          onClose={() => changeEditor(null)}
        />
      )}
      <ScreenToast toast={editor ? null : toast} />
    </View>
  );
}

/** Saves and deletes blocks. */
function useBlockActions(
  editor: Editor | null,
  blocks: TimeBlock[],
  changeEditor: (next: Editor | null) => void,
  showToast: ReturnType<typeof useToast>['showToast'],
) {
  const [create] = useCreateBlockMutation();
  const [update] = useUpdateBlockMutation();
  const [remove] = useDeleteBlockMutation();
  const untilRead = useAwaitRefetch();
  // With the editor closed both are undefined: nothing counts as saved, and `otherBlocks` is the
  // whole list.
  const { existing, inDoubt } = editor ?? {};
  // A new block in doubt has arrived if it is listed by now: saving again then updates it.
  const saved = existing ?? (inDoubt && blocks.find((block) => hasSentValues(block, inDoubt)));
  // The blocks against which the editor checks for overlaps. The block being edited is left out,
  // as is a new one that has arrived in doubt; otherwise moving a block from 09:00–10:00 to
  // 09:30–10:30 would clash with its own old times.
  const otherBlocks = blocks.filter((block) => block._id !== saved?._id);

  // Returns the answer, failed or not, and leaves it to the editor to report. If a POST gets no
  // clear answer, its values are stored as `inDoubt`; once a listed block has those values,
  // `saved` is that block, and the next press sends an update with its id.
  async function save(block: NewTimeBlock) {
    const answer = saved ? await update({ id: saved._id, ...block }) : await create(block);
    const isDoubtful = answer.error && isInDoubt(answer.error);
    // An update in doubt needs no such note, since repeating it can't add a second block. The
    // values go through `changeEditor`, so they are dropped if the user has closed this editor or
    // opened another meanwhile.
    if (editor && !saved && isDoubtful) changeEditor({ ...editor, inDoubt: block });
    return answer;
  }

  // Runs while the dialog is open. The failure is thrown, not shown as a toast, so that the dialog
  // receives it; the toast for success waits until the list has been read again.
  async function removeBlock(id: string) {
    const { error } = await remove(id);
    if (error) throw new DialogFailure(notDoneMessage(error, 'Failed to delete'));
    await untilRead('getBlocks');
    showToast('Block deleted');
  }
  return {
    otherBlocks,
    save,
    // Lets the editor wait for the list to be read again after a save.
    untilListed: () => untilRead('getBlocks'),
    confirmDeletion: ({ _id: id, title }: TimeBlock) =>
      dialog.confirm({
        title: 'Delete Block',
        message: `Delete "${title}"? This will remove it from all days and cannot be undone.`,
        confirmLabel: 'Delete',
        variant: 'danger',
        icon: 'trash-2',
        // Returns the promise, through which the dialog learns of the end or the failure of the
        // deletion.
        onConfirm: () => removeBlock(id),
      }),
  };
}
