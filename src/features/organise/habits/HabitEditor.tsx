import { ScrollView, Text, View } from 'react-native';
import { useUpdateHabitMutation } from '../../../api/habitApi';
import type { Habit, NewHabit } from '../../../api/shapes/organisers';
import { textOf } from '../../../core/fields';
import { useKeptWords } from '../../../core/keptWords';
import { wholeCharacters } from '../../../core/wholeCharacters';
import { leaveText } from '../../../core/unsavedText';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { notDoneMessage } from '../../../core/requests/failureMessage';
import { IconButton } from '../../../ui/IconButton';
import { ModalCard } from '../../../ui/ModalCard';
import { TextField } from '../../../ui/TextField';
import { Toast, type ShownToast, type ShowToast } from '../../../ui/Toast';
import { CancelButton } from '../../../ui/CancelButton';
import { WideButton } from '../../../ui/WideButton';
import { HabitTypePicker, MOST_LETTERS } from './HabitForm';
import { isBad, startText } from './habitRecords';

interface HabitEditorProps {
  habit: Habit;
  toast: ShownToast | null;
  showToast: ShowToast;
  onClose: () => void;
}

export function HabitEditor({ habit, toast, showToast, onClose }: HabitEditorProps) {
  const [title, setTitle] = useKeptWords(`habit ${habit._id}`, textOf(habit.title));
  const [habitType, setType] = useKeptWords<NewHabit['habitType']>(
    `habitType ${habit._id}`,
    isBad(habit) ? 'bad' : 'good',
  );
  const [update] = useUpdateHabitMutation();
  const { isRunning, run } = useOneAtATime();
  const close = () => {
    if (!isRunning) leaveText(title.trim() !== textOf(habit.title).trim(), onClose);
  };

  const save = () =>
    run(async () => {
      const trimmed = wholeCharacters(title.trim());
      if (!trimmed) return showToast('Title cannot be empty', 'error');
      const { error } = await update({ id: habit._id, title: trimmed, habitType });
      if (error) return showToast(notDoneMessage(error, 'Could not update habit'), 'error');
      onClose();
      showToast('Habit updated');
    });
  return (
    <ModalCard visible title="Edit habit" className="max-h-full max-w-100" onClose={close}>
      <View className="flex-row items-center py-1.5 pl-4">
        <Text accessibilityRole="header" className="flex-1 text-base/6 font-bold text-text-strong">
          Edit habit
        </Text>
        <IconButton icon="x" label="Close" disabled={isRunning} onPress={close} />
      </View>
      <ScrollView
        className="shrink"
        contentContainerClassName="gap-3.5 px-4 pt-0.5"
        keyboardShouldPersistTaps="handled"
      >
        <TextField
          accessibilityLabel="Habit name"
          placeholder="Habit name"
          maxLength={MOST_LETTERS}
          editable={!isRunning}
          value={title}
          onChangeText={setTitle}
        />
        <View className="gap-1">
          <Text className="text-xs/5 font-semibold text-secondary">Type</Text>
          <HabitTypePicker value={habitType} onChange={setType} />
        </View>
        <Text className="text-xs/5 text-secondary">{`Started ${startText(habit)}`}</Text>
      </ScrollView>
      <View className="flex-row gap-2.5 px-4 pt-3.5 pb-4">
        <CancelButton isSaving={isRunning} onPress={close} />
        <WideButton
          label="Save"
          isFilled
          className="flex-1"
          busy={isRunning}
          onPress={() => void save()}
        />
      </View>
      {/* The card lies over the screen's own. */}
      <Toast toast={toast} bottom={76} />
    </ModalCard>
  );
}
