/*
 * Lists the exam countdowns, split into upcoming and past, and lets the user add, edit and delete
 * them. The screen holds what is being edited and the toast, while the list inside it owns the
 * clock and hands it to the cards. A save comes back from the editor to the mutations here; a
 * deletion comes from a card, which waits for the promise it gets.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import {
  useCreateExamCountdownMutation,
  useDeleteExamCountdownMutation,
  useGetExamCountdownsQuery,
  useUpdateExamCountdownMutation,
} from '../../../api/countdownApi';
import type { ExamCountdown, NewExamCountdown } from '../../../api/shapes/organisers';
import { useAwaitRefetch } from '../../../api/useAwaitRefetch';
import { recordsOf } from '../../../core/fields';
import { useScreenFocused } from '../../../core/navigation/useScreenFocused';
import { notDoneMessage } from '../../../core/requests/failureMessage';
import { useClockValue, useClock, useRunningClock } from '../../../core/useClock';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { ScreenToast } from '../../../overlays/ScreenToast';
import { EmptyState } from '../../../ui/EmptyState';
import { featherIcon, Stopwatch } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { SectionTitle } from '../../../ui/SectionTitle';
import { tints } from '../../../ui/theme';
import { useToast } from '../../../ui/Toast';
import { WhenLoaded } from '../../../ui/WhenLoaded';
import { useRefreshControl } from '../../../ui/useRefreshControl';
import { ExamCountdownCard } from './ExamCountdownCard';
import { ExamCountdownEditor } from './ExamCountdownEditor';
import { isUpcoming } from './examTime';

const Plus = featherIcon('plus');
const Passed = featherIcon('check-circle');
const TILE = [tints.amber, '#ea580c'] as const;

interface Editor {
  /** Null for a new countdown. */
  countdown: ExamCountdown | null;
}

/** The user's exam dates, and the time left to each. */
export function CountdownScreen() {
  // Null means no editor, `{ countdown: null }` an empty one, and a countdown inside means an
  // edit. Each opening makes a new object, and `close` compares by identity: a save begun in one
  // editor can't close the next, even if both are for the same countdown.
  const [edited, setEdited] = useState<Editor | null>(null);
  // A late answer must not close an editor that was opened since.
  const close = () => setEdited((current) => (current === edited ? null : current));
  const { toast, showToast } = useToast();
  const answer = useGetExamCountdownsQuery();
  const refreshControl = useRefreshControl(answer.refetch);
  const [create] = useCreateExamCountdownMutation();
  const [update] = useUpdateExamCountdownMutation();
  const [remove] = useDeleteExamCountdownMutation();
  const untilRead = useAwaitRefetch();

  // The result goes back unawaited, since the editor's `save` follows it and tells of a failure.
  const save = (exam: NewExamCountdown) =>
    edited?.countdown ? update({ id: edited.countdown._id, ...exam }) : create(exam);

  // A refused request doesn't reject: the mutation resolves with `error`, which is shown in the
  // toast, and the list isn't waited for.
  async function removeCountdown(id: string) {
    const { error } = await remove(id);
    if (error) return showToast(notDoneMessage(error, 'Failed to delete'), 'error');
    // Without this wait the toast would announce the deletion while the card is still listed, and
    // the card's button would be free again too early.
    await untilRead('getExamCountdowns');
    showToast('Countdown deleted');
  }

  // One toast state serves two places: the editor shows it while open, the screen otherwise.
  // `useSpaceBelow` is a hook called inside the JSX, which works because this return is reached at
  // each render; an early return above it would break the order of hooks.
  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader
        title="Exam Countdowns"
        subtitle="Track time until your upcoming exams"
        icon={Stopwatch}
        tileColors={TILE}
      >
        <PillButton
          label="Add Exam"
          icon={Plus}
          isFilled
          onPress={() => setEdited({ countdown: null })}
        />
      </ScreenHeader>
      <ScrollView
        contentContainerClassName="grow gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom: useSpaceBelow() }}
        refreshControl={refreshControl}
      >
        <WhenLoaded answers={[answer]}>
          {() => (
            <ExamCountdowns
              countdowns={recordsOf(answer.currentData?.data)}
              onAdd={() => setEdited({ countdown: null })}
              onEdit={(countdown) => setEdited({ countdown })}
              onDelete={removeCountdown}
            />
          )}
        </WhenLoaded>
      </ScrollView>
      {edited && (
        <ExamCountdownEditor
          countdown={edited.countdown}
          toast={toast}
          showToast={showToast}
          onSave={save}
          onClose={close}
        />
      )}
      <ScreenToast toast={edited ? null : toast} />
    </View>
  );
}

interface ExamCountdownsProps {
  countdowns: ExamCountdown[];
  onAdd: () => void;
  onEdit: (countdown: ExamCountdown) => void;
  onDelete: (id: string) => Promise<void>;
}

function ExamCountdowns({ countdowns, onAdd, onEdit, onDelete }: ExamCountdownsProps) {
  const clock = useClock();
  // Selecting the number, not the time, means the list needs a new render only when an exam
  // passes. Its card then moves to the past ones, for example as the count goes from 3 to 2.
  const count = useClockValue(
    clock,
    (now) => countdowns.filter((countdown) => isUpcoming(countdown, now)).length,
  );
  const isFocused = useScreenFocused();
  // The clock ticks each second only while the screen is in focus and an exam is ahead. This has
  // to stay above the early return for an empty list, as hooks must run in the same order at each
  // render.
  useRunningClock(clock, isFocused && count > 0, 1000);
  if (!countdowns.length) {
    return (
      <EmptyState
        icon={Stopwatch}
        title="No countdowns yet"
        message="Add your upcoming exams to track how much time you have left"
        actionLabel="Add Your First Exam"
        onAction={onAdd}
      />
    );
  }
  // A single reading serves both filters, so an exam can't land in both lists, or in neither, if
  // its moment comes between them.
  const now = clock.get();
  const upcoming = countdowns.filter((countdown) => isUpcoming(countdown, now));
  const past = countdowns.filter((countdown) => !isUpcoming(countdown, now));
  // `includes` compares by identity, which works because `past` holds the very objects of
  // `countdowns`.
  const renderCard = (countdown: ExamCountdown) => (
    <ExamCountdownCard
      key={countdown._id}
      countdown={countdown}
      clock={clock}
      isPast={past.includes(countdown)}
      onEdit={() => onEdit(countdown)}
      onDelete={() => onDelete(countdown._id)}
    />
  );
  return (
    <>
      {upcoming.length > 0 && (
        <SectionTitle icon={Stopwatch}>{`Upcoming (${upcoming.length})`}</SectionTitle>
      )}
      {upcoming.map(renderCard)}
      {past.length > 0 && <SectionTitle icon={Passed}>{`Past (${past.length})`}</SectionTitle>}
      {past.map(renderCard)}
    </>
  );
}
