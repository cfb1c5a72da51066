/*
 * Draws the habit tracker: a form for new habits, a choice of view, a navigator through periods,
 * and the habits as a grid of days, a grid of months or an all-time list. The screen component
 * holds the state: the stored view, the periods opened by hand, the habit under edit and the
 * toast. The query's answer passes through UntilKnown to Habits, which sorts it and hands it to
 * the cards and grids, while presses in the rows come back up through one bundle of handlers. A
 * single value for today goes down with the data, so the parts that receive it agree on what is
 * past and future.
 */
import { useDeferredValue, useMemo, useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useDeleteHabitMutation, useGetHabitsQuery } from '../../api/habitApi';
import type { Habit } from '../../api/shapes/organisers';
import { dialog } from '../../core/dialog';
import { recordsOf } from '../../core/fields';
import { percentOf } from '../../core/percent';
import { useRetry } from '../../core/requests/useRetry';
import { useStable } from '../../core/useStable';
import { useStoredFilters } from '../../core/useStoredFilters';
import { useToday } from '../../core/useToday';
import { isTickedOn } from '../../organisers/habits';
import { useHabitTick } from '../../organisers/useHabitTick';
import { useSpaceBelow } from '../../overlays/floatingBottom';
import { ScreenToast } from '../../overlays/ScreenToast';
import { AboveKeyboard } from '../../ui/AboveKeyboard';
import { Bar } from '../../ui/Bar';
import { EmptyState } from '../../ui/EmptyState';
import { CalendarCheck, featherIcon, Flame } from '../../ui/icons';
import { IconButton } from '../../ui/IconButton';
import { PillButton } from '../../ui/PillButton';
import { ScreenHeader } from '../../ui/ScreenHeader';
import { Segments } from '../../ui/Segments';
import { tints, useTintInk, withAlpha } from '../../ui/theme';
import { useToast } from '../../ui/Toast';
import { UntilKnown } from '../../ui/UntilKnown';
import { useRefreshControl } from '../../ui/useRefreshControl';
import { HabitAllTimeList } from './HabitAllTimeCard';
import { DayHeads, fromToday, HabitDayRow, HabitGrid } from './HabitDayGrid';
import { HabitEditor } from './HabitEditor';
import { HabitForm } from './HabitForm';
import type { HabitActions } from './HabitNameCell';
import { HabitProgressChart } from './HabitProgressChart';
import { sortHabits } from './habitRecords';
import { fromThisMonth, HabitYearRow, MonthHeads } from './HabitYearRow';
import {
  daysOfPeriod,
  distanceText,
  HABIT_VIEW_MODES,
  monthsOfYear,
  PERIODS,
  type HabitView,
  type PeriodKind,
} from './periods';

const Repeat = featherIcon('repeat');
/**
 * Kept outside the component, so that each render passes the same array.
 */
const TILE = [tints.emerald, tints.emerald] as const;

/**
 * The stored view is a plain string. One that matches no mode becomes 'week', so the code below
 * can rely on a valid HabitView.
 */
const viewOf = (stored: string): HabitView =>
  HABIT_VIEW_MODES.find(({ value }) => value === stored)?.value ?? 'week';

/** Good habits to build and bad ones to break, day by day. */
export function HabitTrackerScreen() {
  'use memo'; // A tick would draw all that stands above the habits again.
  const [stored, store] = useStoredFilters('revision-habit-tracker', { viewMode: 'week' });
  const view = viewOf(stored.viewMode);
  const setView = (viewMode: HabitView) => store({ viewMode });
  /** By kind, the first day of a period that the user has opened; the others follow today. */
  const [opened, setOpened] = useState<Partial<Record<PeriodKind, string>>>({});
  // Holds the habit as it was when edit was pressed, not just its id, so a later answer of the
  // query doesn't replace it here. While it is set, the editor gets the toast and the screen's own
  // ScreenToast gets null, so a message isn't shown twice.
  const [edited, setEdited] = useState<Habit | null>(null);
  const { toast, showToast } = useToast();
  const today = useToday();
  const answer = useGetHabitsQuery();
  useRetry(answer);
  const refreshControl = useRefreshControl(answer.refetch);
  const { isTicking, tick } = useHabitTick(answer, today, () =>
    showToast('Could not update day', 'error'),
  );
  const [remove] = useDeleteHabitMutation();

  // A mutation of RTK Query resolves with an `error` field instead of rejecting, so a failure is
  // read from the result and needs no catch.
  async function removeHabit(id: string) {
    const { error } = await remove(id);
    if (error) showToast('Could not delete habit', 'error');
    else showToast('Habit removed');
  }
  // Habits receives these by spread, so their names here must match the props in HabitsProps and
  // HabitActions.
  const actions = useStable({
    onTick: (id: string) => void tick(id),
    onOtherDay: (isPast: boolean) =>
      showToast(
        isPast
          ? "Past dates can't be changed. You can only check or uncheck today."
          : "Future dates aren't available yet. You can only check or uncheck today.",
      ),
    onEdit: (habit: Habit) => setEdited(habit),
    // Takes the whole habit but keeps only its id. Nothing is removed until the dialog calls
    // onConfirm.
    onDelete: ({ _id: id }: Habit) =>
      dialog.confirm({
        title: 'Delete habit',
        message: 'Remove this habit and its history for all days?',
        confirmLabel: 'Delete',
        variant: 'danger',
        icon: 'trash-2',
        onConfirm: () => removeHabit(id),
      }),
    // Sets the month as well as the view: with the view alone, the user would land on the month
    // last opened there, or on the current one. `month` must be written the way
    // PERIODS.month.startOf writes it, because openPeriod compares the two as strings.
    onOpenMonth(month: string) {
      openPeriod('month', month);
      setView('month');
    },
  });

  // Remembers which period of a kind is on show, with undefined standing for the current one. If
  // it is May, opening April stores April's start, and going back to May stores undefined. On the
  // first of June the view then moves on to June by itself, whereas a stored start of May would
  // have held it back.
  function openPeriod(kind: PeriodKind, start: string) {
    const isCurrent = start === PERIODS[kind].startOf(today);
    // The spread keeps the other kinds, so week, month and year each remember their own place when
    // the user switches between them.
    setOpened({ ...opened, [kind]: isCurrent ? undefined : start });
  }
  const startOf = (kind: PeriodKind) => opened[kind] ?? PERIODS[kind].startOf(today);

  return (
    <AboveKeyboard>
      <ScreenHeader
        title="Habit Tracker"
        subtitle="Build good habits, break bad ones"
        icon={Repeat}
        tileSize={38}
        tileColors={TILE}
      />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerClassName="gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom: useSpaceBelow() }}
        refreshControl={refreshControl}
      >
        <HabitForm showToast={showToast} />
        <Segments label="View" options={HABIT_VIEW_MODES} value={view} onChange={setView} />
        {view !== 'all' && (
          <PeriodNavigator
            kind={view}
            start={startOf(view)}
            today={today}
            onOpen={(start) => openPeriod(view, start)}
          />
        )}
        <UntilKnown answers={[answer]} message="Loading habits…">
          {() => (
            <Habits
              listed={answer.currentData?.habits}
              today={today}
              view={view}
              start={view === 'all' ? '' : startOf(view)}
              isTicking={isTicking}
              {...actions}
            />
          )}
        </UntilKnown>
      </ScrollView>
      {edited && (
        <HabitEditor
          key={edited._id}
          habit={edited}
          toast={toast}
          showToast={showToast}
          onClose={() => setEdited(null)}
        />
      )}
      <ScreenToast toast={edited ? null : toast} />
    </AboveKeyboard>
  );
}

interface PeriodNavigatorProps {
  kind: PeriodKind;
  /**
   * First day of the period on show, in the form that startOf gives, since `between` and `after`
   * count from it.
   */
  start: string;
  today: string;
  onOpen: (start: string) => void;
}

/**
 * Has no state of its own: it works out the neighbouring starts and reports them through onOpen,
 * and the new start comes back as a prop. The arrows step by one period of the given kind, and
 * Today goes straight to the current one.
 */
function PeriodNavigator({ kind, start, today, onOpen }: PeriodNavigatorProps) {
  const { startOf, after, between, label } = PERIODS[kind];
  const current = startOf(today);
  // Counted from the current period to the one on show, so earlier ones are negative. With April
  // on show in May it is -1: the Today button appears and the next arrow works. At 0 the button is
  // gone and the arrow is off, which keeps the user from stepping into the future.
  const offset = between(current, start);
  return (
    <View className="flex-row items-center">
      <IconButton
        icon="chevron-left"
        label={`Previous ${kind}`}
        className="-ml-2"
        onPress={() => onOpen(after(start, -1))}
      />
      <View accessible accessibilityLiveRegion="polite" className="flex-1 items-center">
        <Text className="text-center text-[13px]/6 font-bold text-text-strong">{label(start)}</Text>
        <Text className="text-xs/4 text-muted dark:text-neutral-400">
          {distanceText(kind, offset)}
        </Text>
      </View>
      {offset !== 0 && <PillButton label="Today" onPress={() => onOpen(current)} />}
      <IconButton
        icon="chevron-right"
        label={`Next ${kind}`}
        isOff={offset >= 0}
        className="-mr-2"
        onPress={() => onOpen(after(start, 1))}
      />
    </View>
  );
}

interface HabitsProps extends HabitActions {
  /**
   * The query's currentData is undefined as long as there is no data for it, so the type allows
   * that even though UntilKnown stands in front.
   */
  listed: Habit[] | undefined;
  today: string;
  view: HabitView;
  /** Of the period on show. */
  start: string;
  /**
   * Reaches the rows of days through a deferred copy, so they can lag one render behind it.
   */
  isTicking: boolean;
  onTick: (id: string) => void;
  onOtherDay: (isPast: boolean) => void;
  onOpenMonth: (month: string) => void;
}

/**
 * Turns the list into what the chosen view needs. A week or a month fills `days`, a year fills
 * `months`, and what doesn't apply stays empty, so the length of `days` decides whether the grid
 * of days is drawn. The progress chart stands above every view, but the card for today only
 * appears when the days on show include today: not in a past week, nor in the year or all-time
 * view.
 */
function Habits(props: HabitsProps) {
  'use memo'; // Sorted anew, all habits would be read again.
  const { listed, today, view, start, isTicking, onTick, onOtherDay, onOpenMonth } = props;
  const { onEdit, onDelete } = props;
  // The compiler doesn't keep them by itself; with new ones, a tick would draw every row again.
  const days = useMemo(
    () => (view === 'week' || view === 'month' ? daysOfPeriod(view, start) : []),
    [view, start],
  );
  // Asked for the year view alone, because in the others `start` doesn't stand for a year.
  const months = view === 'year' ? monthsOfYear(start) : [];
  // The grids and the all-time list take this list directly, so a tick shows in them in the first
  // render.
  const sorted = sortHabits(recordsOf(listed));
  // A tick is painted first. Until the others are drawn as disabled, their presses do nothing.
  const charted = useDeferredValue(sorted);
  // useDeferredValue gives the old value in the urgent render and the new one in a second, less
  // urgent render. After a tick, the grid therefore changes first, and the chart, the card for
  // today and the disabled look of the rows follow.
  const areOff = useDeferredValue(isTicking);
  // Must stay below the hooks above: React needs the same hooks in the same order whether or not
  // there are habits.
  if (!sorted.length) {
    return <EmptyState icon={Repeat} title="No habits yet. Add one above to start your streak." />;
  }
  // What the two grids have in common. The key joins the view and the start because one date can
  // begin both a week and a month, and the columns differ between the two.
  const grid = { columnsKey: view + start, habits: sorted, today, onEdit, onDelete };
  return (
    <>
      {days.includes(today) && <TodayCard habits={charted} today={today} />}
      <HabitProgressChart habits={charted} today={today} />
      {days.length > 0 && (
        <HabitGrid
          {...grid}
          head={<DayHeads days={days} today={today} />}
          from={fromToday(days, today)}
          drawRow={(habit) => (
            <HabitDayRow
              key={habit._id}
              habit={habit}
              days={days}
              today={today}
              isTicking={areOff}
              onTick={onTick}
              onOtherDay={onOtherDay}
            />
          )}
        />
      )}
      {view === 'year' && (
        <HabitGrid
          {...grid}
          head={<MonthHeads months={months} />}
          from={fromThisMonth(months, today)}
          drawRow={(habit) => (
            <HabitYearRow key={habit._id} habit={habit} months={months} onOpenMonth={onOpenMonth} />
          )}
        />
      )}
      {view === 'all' && (
        <HabitAllTimeList habits={sorted} today={today} onEdit={onEdit} onDelete={onDelete} />
      )}
    </>
  );
}

/**
 * Counts the habits ticked today. With 3 of 4 done, the ink starts from slate and the bar is
 * indigo; the fourth tick turns border, background, ink and bar to emerald and adds the flame.
 */
function TodayCard({ habits, today }: { habits: Habit[]; today: string }) {
  const inkOf = useTintInk();
  const done = habits.filter((habit) => isTickedOn(today, habit)).length;
  const percent = percentOf(done, habits.length);
  // Compares the counts and not the percentage, so rounding can't make 199 of 200 look complete.
  const isAllDone = done === habits.length;
  const ink = inkOf(isAllDone ? tints.emerald : tints.slate);
  return (
    <View
      className="gap-2 rounded-2xl border border-border bg-surface1 px-3.5 py-2.5"
      style={
        isAllDone && {
          borderColor: tints.emerald,
          backgroundColor: withAlpha(tints.emerald, '14'),
        }
      }
    >
      <View className="flex-row items-center gap-2">
        <CalendarCheck size={16} color={ink} />
        <Text className="flex-1 text-sm/6 font-bold text-text-strong">
          {`Today — ${done}/${habits.length} habits done`}
        </Text>
        {isAllDone && <Flame size={16} color={inkOf(tints.amber)} />}
        <Text className="text-sm/6 font-bold" style={{ color: ink }}>
          {percent}%
        </Text>
      </View>
      <Bar
        aria-hidden
        percent={percent}
        height={5}
        color={isAllDone ? tints.emerald : tints.indigo}
      />
    </View>
  );
}
