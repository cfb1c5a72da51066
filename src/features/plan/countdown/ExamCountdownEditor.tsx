import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import type { ExamCountdown, NewExamCountdown } from '../../../api/shapes/organisers';
import { useKeptWords } from '../../../core/keptWords';
import { leaveText } from '../../../core/unsavedText';
import { wholeCharacters } from '../../../core/wholeCharacters';
import { DateTimeStepper } from '../../../ui/DateTimeStepper';
import { IconButton } from '../../../ui/IconButton';
import { Stopwatch } from '../../../ui/icons';
import { ModalCard } from '../../../ui/ModalCard';
import { TextField } from '../../../ui/TextField';
import { tints } from '../../../ui/theme';
import { Toast, type ShownToast } from '../../../ui/Toast';
import { CancelButton } from '../../../ui/CancelButton';
import { WideButton } from '../../../ui/WideButton';
import { examDateText, firstExamDate } from './examTime';

interface ExamCountdownEditorProps {
  /** Null for a new one. */
  countdown: ExamCountdown | null;
  isSaving: boolean;
  toast: ShownToast | null;
  onSave: (exam: NewExamCountdown) => void;
  onClose: () => void;
}

export function ExamCountdownEditor(props: ExamCountdownEditorProps) {
  const { countdown, isSaving, toast, onSave, onClose } = props;
  const [name, setName] = useKeptWords(`countdown ${countdown?._id ?? ''}`, countdown?.name ?? '');
  const [first] = useState(() => firstExamDate(Date.now()).getTime());
  const [chosen, setChosen] = useKeptWords(
    `countdownDate ${countdown?._id ?? ''}`,
    countdown && Date.parse(countdown.examDateTime),
  );
  const date = new Date(chosen ?? first);
  const title = countdown ? 'Edit Countdown' : 'Add Exam Countdown';
  const close = () => {
    if (!isSaving) leaveText(name.trim() !== (countdown?.name ?? '').trim(), onClose);
  };
  const isValid = name.trim() !== '' && !Number.isNaN(date.getTime());
  return (
    <ModalCard visible title={title} className="max-h-full max-w-100" onClose={close}>
      <View className="flex-row items-center gap-2 py-1.5 pl-4">
        <Stopwatch size={18} color={tints.amber} />
        <Text accessibilityRole="header" className="flex-1 text-base/6 font-bold text-text-strong">
          {title}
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
          value={name}
          onChangeText={setName}
        />
        <DateTimeStepper
          label="Exam date & time"
          value={date}
          valueText={examDateText(date)}
          onChange={(next) => setChosen(next.getTime())}
        />
      </ScrollView>
      <View className="flex-row gap-2.5 border-t border-border p-4">
        <CancelButton isSaving={isSaving} onPress={close} />
        <WideButton
          label={isSaving ? 'Saving…' : countdown ? 'Save Changes' : 'Add Countdown'}
          isFilled
          disabled={!isValid || isSaving}
          className="flex-1"
          onPress={() =>
            onSave({ name: wholeCharacters(name.trim()), examDateTime: date.toISOString() })
          }
        />
      </View>
      {/* The card lies over the screen's own. */}
      <Toast toast={toast} bottom={84} />
    </ModalCard>
  );
}
