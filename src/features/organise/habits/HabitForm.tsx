/*
 * Draws the card that adds a habit, and holds the type picker and title limit that the editor uses
 * too. The title and type live in a draft, which also feeds the guard for unsaved text. Add sends
 * the trimmed title with the chosen type and reports the outcome as a toast.
 */
import { View } from 'react-native';
import { useCreateHabitMutation } from '../../../api/habitApi';
import type { NewHabit } from '../../../api/shapes/organisers';
import { useUnsavedTextGuard } from '../../../core/navigation/leaveGuard';
import { withoutLoneSurrogates } from '../../../core/withoutLoneSurrogates';
import { useDraft } from '../../../core/useDraft';
import { featherIcon } from '../../../ui/icons';
import { Segments } from '../../../ui/Segments';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { TextField } from '../../../ui/TextField';
import type { ShowToast } from '../../../ui/Toast';
import { WideButton } from '../../../ui/WideButton';
import { habitTypes } from './habitLooks';

const Plus = featherIcon('plus');
/**
 * Also the limit in HabitEditor, so that a title accepted here can be edited there without being
 * cut.
 */
export const MAX_TITLE_LENGTH = 200;

interface HabitTypePickerProps {
  value: NewHabit['habitType'];
  onChange: (value: NewHabit['habitType']) => void;
}

export const HabitTypePicker = (props: HabitTypePickerProps) => (
  <Segments label="Type" options={habitTypes} {...props} />
);

/**
 * Kept outside the component so that the draft gets the same starting object at each render.
 */
const NEW_HABIT: NewHabit = { title: '', habitType: 'good' };

/** Adds a habit. */
export function HabitForm({ showToast }: { showToast: ShowToast }) {
  // The form is named plain 'habit', while the editor adds an id to that word, so the two don't
  // share a draft name.
  const form = useDraft('habit', NEW_HABIT, { textOf: (habit) => habit.title });
  const { title, habitType } = form.words;
  const [create] = useCreateHabitMutation();
  // The guard takes the whole draft object, so it must be called after useDraft.
  useUnsavedTextGuard(form);

  async function add() {
    // There is no check for an empty title as in the editor, because the Add button is disabled
    // while the trimmed title is empty. The field itself keeps the spaces that were typed; they
    // are removed just for the request.
    const isAdded = await form.save(
      () => create({ title: withoutLoneSurrogates(title.trim()), habitType }),
      { refusedText: 'Could not add habit', tell: (message) => showToast(message, 'error') },
    );
    if (isAdded) showToast('Habit added');
  }
  return (
    <SurfaceCard level="sm" className="gap-2.5 p-3">
      <View className="flex-row gap-2">
        <View className="flex-1">
          <TextField
            accessibilityLabel="New habit name"
            placeholder="New habit name…"
            maxLength={MAX_TITLE_LENGTH}
            editable={!form.isSaving}
            value={title}
            onChangeText={(text) => form.write({ title: text })}
          />
        </View>
        <WideButton
          label="Add"
          icon={Plus}
          isFilled
          busy={form.isSaving}
          disabled={!title.trim()}
          onPress={() => void add()}
        />
      </View>
      <HabitTypePicker value={habitType} onChange={(type) => form.write({ habitType: type })} />
    </SurfaceCard>
  );
}
