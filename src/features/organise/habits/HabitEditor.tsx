/*
 * Draws a modal dialog that changes the title and type of an existing habit. Typing and type picks
 * go into a draft held by useDraft, and Save sends that draft, with a cleaned title, to the update
 * mutation. The cross, the Cancel button and the card's own close request go through the draft's
 * close, which was given onClose, instead of calling onClose directly. The outcome is told through
 * showToast, and the toast comes back in as a prop to be drawn inside the dialog.
 */
import { ScrollView, Text, View } from 'react-native';
import { useUpdateHabitMutation } from '../../../api/habitApi';
import type { Habit, NewHabit } from '../../../api/shapes/organisers';
import { textOf } from '../../../core/fields';
import { withoutLoneSurrogates } from '../../../core/withoutLoneSurrogates';
import { useDraft } from '../../../core/useDraft';
import { isBad } from '../../../organisers/habits';
import { IconButton } from '../../../ui/IconButton';
import { ModalCard } from '../../../ui/ModalCard';
import { TextField } from '../../../ui/TextField';
import { Toast, type ShownToast, type ShowToast } from '../../../ui/Toast';
import { CancelButton } from '../../../ui/CancelButton';
import { WideButton } from '../../../ui/WideButton';
import { HabitTypePicker, MAX_TITLE_LENGTH } from './HabitForm';
import { startText } from './habitRecords';

interface HabitEditorProps {
  habit: Habit;
  toast: ShownToast | null;
  showToast: ShowToast;
  onClose: () => void;
}

export function HabitEditor({ habit, toast, showToast, onClose }: HabitEditorProps) {
  // The first argument contains the habit's id, so that two habits never share a draft name. The
  // starting type is reduced to one of two values: whatever isBad doesn't accept is edited as
  // 'good'.
  const { words, write, isSaving, save, close } = useDraft<NewHabit>(
    `habit ${habit._id}`,
    { title: textOf(habit.title), habitType: isBad(habit) ? 'bad' : 'good' },
    { textOf: ({ title }) => title, isEdit: true, onClose },
  );
  const [update] = useUpdateHabitMutation();

  async function change() {
    // Trimmed before the check below, so a title of three spaces becomes '' and ends in the error
    // toast without a request.
    const title = withoutLoneSurrogates(words.title.trim());
    if (!title) return showToast('Title cannot be empty', 'error');
    // The cleaned title stands after the spread and so replaces words.title. In the other order
    // the untrimmed text would be sent. The type goes along from the draft even when just the
    // title was changed.
    const isSaved = await save(() => update({ ...words, id: habit._id, title }), {
      refusedText: 'Could not update habit',
      tell: (message) => showToast(message, 'error'),
    });
    // A refusal has been told through tell by now, so this line has to report success alone.
    if (isSaved) showToast('Habit updated');
  }
  return (
    <ModalCard visible title="Edit habit" className="max-h-full max-w-100" onClose={close}>
      <View className="flex-row items-center py-1.5 pl-4">
        <Text accessibilityRole="header" className="flex-1 text-base/6 font-bold text-text-strong">
          Edit habit
        </Text>
        <IconButton icon="x" label="Close" disabled={isSaving} onPress={close} />
      </View>
      <ScrollView
        className="shrink"
        contentContainerClassName="gap-3.5 px-4 pt-0.5"
        keyboardShouldPersistTaps="handled"
      >
        <TextField
          accessibilityLabel="Habit name"
          placeholder="Habit name"
          maxLength={MAX_TITLE_LENGTH}
          editable={!isSaving}
          value={words.title}
          onChangeText={(title) => write({ title })}
        />
        <View className="gap-1">
          <Text className="text-xs/5 font-semibold text-secondary">Type</Text>
          <HabitTypePicker value={words.habitType} onChange={(habitType) => write({ habitType })} />
        </View>
        <Text className="text-xs/5 text-secondary">{`Started ${startText(habit)}`}</Text>
      </ScrollView>
      <View className="flex-row gap-2.5 px-4 pt-3.5 pb-4">
        <CancelButton isSaving={isSaving} onPress={close} />
        <WideButton
          label="Save"
          isFilled
          className="flex-1"
          busy={isSaving}
          onPress={() => void change()}
        />
      </View>
      {/* The dialog covers the screen's own toast. */}
      <Toast toast={toast} bottom={76} />
    </ModalCard>
  );
}
