import { View } from 'react-native';
import { useCreateHabitMutation } from '../../../api/habitApi';
import type { NewHabit } from '../../../api/shapes/organisers';
import { useKeptWords } from '../../../core/keptWords';
import { useTextBeforeLeaving } from '../../../core/navigation/leaving';
import { notDoneMessage } from '../../../core/requests/failureMessage';
import { wholeCharacters } from '../../../core/wholeCharacters';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { featherIcon } from '../../../ui/icons';
import { Segments } from '../../../ui/Segments';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { TextField } from '../../../ui/TextField';
import type { ShowToast } from '../../../ui/Toast';
import { WideButton } from '../../../ui/WideButton';
import { habitTypes } from './habitLooks';

const Plus = featherIcon('plus');
export const MOST_LETTERS = 200;

interface HabitTypePickerProps {
  value: NewHabit['habitType'];
  onChange: (value: NewHabit['habitType']) => void;
}

export const HabitTypePicker = (props: HabitTypePickerProps) => (
  <Segments label="Type" options={habitTypes} {...props} />
);

/** Adds a habit. */
export function HabitForm({ showToast }: { showToast: ShowToast }) {
  const [title, setTitle] = useKeptWords('habit', '');
  const [habitType, setType] = useKeptWords<NewHabit['habitType']>('habitType', 'good');
  const [create] = useCreateHabitMutation();
  const { isRunning, run } = useOneAtATime();
  useTextBeforeLeaving(title.trim() !== '');

  const add = () =>
    run(async () => {
      const { error } = await create({ title: wholeCharacters(title.trim()), habitType });
      if (error) return showToast(notDoneMessage(error, 'Could not add habit'), 'error');
      setTitle('');
      setType('good');
      showToast('Habit added');
    });
  return (
    <SurfaceCard level="sm" className="gap-2.5 p-3">
      <View className="flex-row gap-2">
        <View className="flex-1">
          <TextField
            accessibilityLabel="New habit name"
            placeholder="New habit name…"
            maxLength={MOST_LETTERS}
            editable={!isRunning}
            value={title}
            onChangeText={setTitle}
          />
        </View>
        <WideButton
          label="Add"
          icon={Plus}
          isFilled
          busy={isRunning}
          disabled={!title.trim()}
          onPress={() => void add()}
        />
      </View>
      <HabitTypePicker value={habitType} onChange={setType} />
    </SurfaceCard>
  );
}
