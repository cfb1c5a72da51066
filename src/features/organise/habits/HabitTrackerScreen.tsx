/*
 * Puts the habit screen together: the form, the view switch, the period navigator, the habits and
 * the editor. It owns the chosen view, the opened periods, the habit being edited and the toast,
 * and passes them down with callbacks that report back. A period is remembered as its first day,
 * and just when it isn't the current one, so that an untouched screen follows the date. The loaded
 * list goes to HabitViews, which draws it for the chosen view.
 */
import { useState } from 'react';
import { useDeleteHabitMutation, useGetHabitsQuery } from '../../../api/habitApi';
import type { Habit } from '../../../api/shapes/organisers';
import { dialog } from '../../../core/dialog';
import { notDoneMessage } from '../../../core/requests/failureMessage';
import { useStableCallbacks } from '../../../core/useStableCallbacks';
import { useStoredFilters } from '../../../core/useStoredFilters';
import { useToday } from '../../../core/useToday';
import { useHabitTick } from '../../../organisers/useHabitTick';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { ScreenToast } from '../../../overlays/ScreenToast';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import { featherIcon } from '../../../ui/icons';
import { LazyScrollView } from '../../../ui/lazySections';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { Segments } from '../../../ui/Segments';
import { tints } from '../../../ui/theme';
import { useToast } from '../../../ui/Toast';
import { WhenLoaded } from '../../../ui/WhenLoaded';
import { useRefreshControl } from '../../../ui/useRefreshControl';
import { HabitEditor } from './HabitEditor';
import { HabitViews } from './HabitViews';
import { HabitForm } from './HabitForm';
import { PeriodNavigator } from './PeriodNavigator';
import { HABIT_VIEW_MODES, PERIODS, type HabitView, type PeriodKind } from './periods';

const Repeat = featherIcon('repeat');
const TILE = [tints.emerald, tints.emerald] as const;

/**
 * The stored value is plain text and may match no view. 'month' gives the month view, and an
 * unknown word falls back to 'week'.
 */
const viewOf = (stored: string): HabitView =>
  HABIT_VIEW_MODES.find(({ value }) => value === stored)?.value ?? 'week';

/** Good habits to build and bad ones to break, day by day. */
export function HabitTrackerScreen() {
  'use memo'; // Without it, a tick would redraw everything above the habits.
  // Just the view is stored. The opened periods are component state, so a newly mounted screen
  // starts at the current ones.
  const [stored, store] = useStoredFilters('revision-habit-tracker', { viewMode: 'week' });
  const view = viewOf(stored.viewMode);
  const setView = (viewMode: HabitView) => store({ viewMode });
  /** By kind, the first day of the period that the user has opened; else the current one is shown. */
  const [opened, setOpened] = useState<Partial<Record<PeriodKind, string>>>({});
  // The habit as it was when Edit was pressed. Null means that the editor is closed.
  const [edited, setEdited] = useState<Habit | null>(null);
  const { toast, showToast } = useToast();
  const today = useToday();
  const answer = useGetHabitsQuery();
  const refreshControl = useRefreshControl(answer.refetch);
  const { ticking, tick } = useHabitTick(answer, today);
  const [remove] = useDeleteHabitMutation();

  async function removeHabit(id: string) {
    // A refusal arrives as the error field of the result, so it is read from there and not caught.
    const { error } = await remove(id);
    if (error) showToast(notDoneMessage(error, 'Could not delete habit'), 'error');
    else showToast('Habit removed');
  }
  // HabitNameCell is memoised, so handlers with a new identity at each render would redraw the
  // cell of every habit. Ticking, editing, deleting and opening a month all pass through this one
  // object, which is spread into HabitViews.
  const actions = useStableCallbacks({
    onTick: (id: string) => void tick(id),
    onOtherDay: (isPast: boolean) =>
      showToast(
        isPast
          ? "Past dates can't be changed. You can only check or uncheck today."
          : "Future dates aren't available yet. You can only check or uncheck today.",
      ),
    onEdit: (habit: Habit) => setEdited(habit),
    onDelete: ({ _id: id }: Habit) =>
      dialog.confirm({
        title: 'Delete habit',
        message: 'Remove this habit and its history for all days?',
        confirmLabel: 'Delete',
        variant: 'danger',
        icon: 'trash-2',
        // Runs after the user has confirmed. Until then no request is made, and the dialog needs
        // just the id.
        onConfirm: () => removeHabit(id),
      }),
    // Both changes are needed: the month is noted under its own kind, and the view then switches
    // to it. Without the first, the month view would show whichever month was open before.
    onOpenMonth(month: string) {
      openPeriod('month', month);
      setView('month');
    },
  });

  // On 10 March 2026, with weeks from Monday, opening 2026-03-02 stores that date. Going back to
  // 2026-03-09 stores undefined, and the view moves on by itself when the next week begins. The
  // spread keeps what was opened for the other kinds.
  function openPeriod(kind: PeriodKind, start: string) {
    const isCurrent = start === PERIODS[kind].startOf(today);
    setOpened({ ...opened, [kind]: isCurrent ? undefined : start });
  }
  // The kinds are independent: a past month stays open while the week view shows the current week.
  const startOf = (kind: PeriodKind) => opened[kind] ?? PERIODS[kind].startOf(today);

  // The form and the view switch stand outside WhenLoaded, so they can be used while the list
  // loads or after it failed. The navigator is missing in the 'all' view, which has no period. The
  // editor's key ties its state to one habit, and the toast is drawn in one place at a time: in
  // the editor while that is open, else on the screen.
  return (
    <AboveKeyboard>
      <ScreenHeader
        title="Habit Tracker"
        subtitle="Build good habits, break bad ones"
        icon={Repeat}
        tileColors={TILE}
      />
      <LazyScrollView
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
        <WhenLoaded answers={[answer]} message="Loading habits…">
          {() => (
            <HabitViews
              listed={answer.currentData?.habits}
              today={today}
              view={view}
              start={view === 'all' ? '' : startOf(view)}
              ticking={ticking}
              {...actions}
            />
          )}
        </WhenLoaded>
      </LazyScrollView>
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
