/*
 * A modal form for the name and the moment of an exam, both for a new countdown and for an edit.
 * The user's input lives in the draft of `useDraft`; the date, the cleaned name and whether they
 * can be saved are worked out from it at each render. `submit` passes them through the draft's
 * `save` to `onSave` and reports the outcome in the toast.
 */
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { ExamCountdown, NewExamCountdown } from '../../../api/shapes/organisers';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useDraft, type Saving } from '../../../core/useDraft';
import { withoutLoneSurrogates } from '../../../core/withoutLoneSurrogates';
import { dateAndTime } from '../../../core/dates';
import { DateTimeStepper } from '../../../ui/DateTimeStepper';
import { IconButton } from '../../../ui/IconButton';
import { Stopwatch } from '../../../ui/icons';
import { ModalCard } from '../../../ui/ModalCard';
import { TextField } from '../../../ui/TextField';
import { tints } from '../../../ui/theme';
import { Toast, type ShownToast, type ShowToast } from '../../../ui/Toast';
import { CancelButton } from '../../../ui/CancelButton';
import { WideButton } from '../../../ui/WideButton';
import { firstExamDate } from './examTime';

interface ExamCountdownEditorProps {
  /** Null for a new countdown. */
  countdown: ExamCountdown | null;
  /**
   * Owned by the screen, so that the message of a save can still be shown once the editor is gone.
   */
  toast: ShownToast | null;
  showToast: ShowToast;
  onSave: (exam: NewExamCountdown) => Saving;
  onClose: () => void;
}

export function ExamCountdownEditor(props: ExamCountdownEditorProps) {
  const { countdown, toast, showToast, onSave, onClose } = props;
  // Worked out once, so that an editor left open over midnight keeps the date it first proposed.
  const [first] = useState(() => firstExamDate(Date.now()).getTime());
  // The id in the key keeps the drafts of different countdowns apart; all new ones share the key
  // without an id. `chosen` is null for a new countdown until the user changes the date, so the
  // proposed date doesn't count as input.
  const { words, write, isSaving, close, save } = useDraft(
    `countdown ${countdown?._id ?? ''}`,
    { title: countdown?.name ?? '', chosen: countdown && Date.parse(countdown.examDateTime) },
    { textOf: ({ title }) => title, isEdit: countdown !== null, onClose },
  );
  // Only a missing choice falls back to the proposal. A stored date that can't be read is NaN,
  // which `??` lets through, so the form shows no made-up date for it.
  const date = new Date(words.chosen ?? first);
  const heading = countdown ? 'Edit Countdown' : 'Add Exam Countdown';
  // Half of a surrogate pair, such as a cut emoji, has no valid UTF-8 form. A name of spaces alone
  // becomes empty and can't be saved.
  const name = withoutLoneSurrogates(words.title.trim());
  // `toISOString` in `submit` throws on an invalid date, so the button must stay disabled for one.
  const isValid = name !== '' && !Number.isNaN(date.getTime());

  async function submit() {
    const refusedText = countdown ? 'Failed to update' : 'Failed to create';
    // A failure is told through `tell`, so a false result needs no further message here.
    const isSaved = await save(() => onSave({ name, examDateTime: date.toISOString() }), {
      refusedText,
      tell: (_, error) => showToast(failureMessage(error, refusedText), 'error'),
    });
    if (isSaved) showToast(countdown ? 'Countdown updated' : 'Countdown created');
  }
  return (
    <ModalCard visible title={heading} className="max-h-full max-w-100" onClose={close}>
      <View className="flex-row items-center gap-2 py-1.5 pl-4">
        <Stopwatch size={18} color={tints.amber} />
        <Text accessibilityRole="header" className="flex-1 text-base/6 font-bold text-text-strong">
          {heading}
        </Text>
        <IconButton icon="x" label="Close" disabled={isSaving} onPress={close} />
      </View>
      <ScrollView
        className="shrink"
        contentContainerClassName="gap-4 px-4 pb-4"
        keyboardShouldPersistTaps="handled"
      >
        <TextField
          label="Exam / Event Name"
          placeholder="e.g. MPSC Prelims 2026"
          autoFocus
          maxLength={100}
          editable={!isSaving}
          value={words.title}
          onChangeText={(title) => write({ title })}
        />
        <DateTimeStepper
          label="Exam date & time"
          value={date}
          valueText={dateAndTime(date)}
          onChange={(next) => write({ chosen: next.getTime() })}
        />
      </ScrollView>
      <View className="flex-row gap-2.5 border-t border-border p-4">
        <CancelButton isSaving={isSaving} onPress={close} />
        <WideButton
          label={isSaving ? 'Saving…' : countdown ? 'Save Changes' : 'Add Countdown'}
          isFilled
          busy={isSaving}
          disabled={!isValid}
          className="flex-1"
          onPress={() => void submit()}
        />
      </View>
      {/* The editor covers the screen's own toast. */}
      <Toast toast={toast} bottom={84} />
    </ModalCard>
  );
}
