import { ScrollView, Text, View } from 'react-native';
import { BottomSheet } from '../../../../ui/BottomSheet';
import { FilterChip, FilterSection } from '../../../../ui/FilterSheet';
import { tapFeedback } from '../../../../ui/haptics';
import { IconButton } from '../../../../ui/IconButton';
import { Toast, type ShownToast } from '../../../../ui/Toast';
import { WideButton } from '../../../../ui/WideButton';
import type { DealOrder } from './drawBookmarks';
import type { HistoryFilters } from './questionHistory';

interface PracticeChoices {
  /** Empty for all. */
  status: HistoryFilters['status'];
  count: number;
  order: DealOrder;
}

export const USUAL_CHOICES: PracticeChoices = { status: '', count: 50, order: 'random' };

const statuses = [
  { value: '', label: 'All' },
  { value: 'correct', label: 'Correct' },
  { value: 'wrong', label: 'Wrong' },
  { value: 'unsolved', label: 'Unsolved' },
] as const;
const counts = [10, 25, 50, 100].map((value) => ({ value, label: String(value) }));
const orders = [
  { value: 'random', label: 'Random' },
  { value: 'listed', label: 'In order' },
] as const;

interface PracticeSheetProps {
  visible: boolean;
  onClose: () => void;
  choices: PracticeChoices;
  onChange: (choices: PracticeChoices) => void;
  isStarting: boolean;
  onStart: () => void;
  /** Shown in the sheet, which covers the screen's own toast. */
  toast: ShownToast | null;
}

/** Chooses which saved questions to practise, and how many. */
export function PracticeSheet({
  visible,
  onClose,
  choices,
  onChange,
  isStarting,
  onStart,
  toast,
}: PracticeSheetProps) {
  const title = 'Practice Quiz';
  return (
    <BottomSheet visible={visible} title={title} onClose={onClose} maxHeight="88%">
      <View className="flex-row items-center px-5 pt-2">
        <Text accessibilityRole="header" className="flex-1 text-lg/7 font-bold text-text-strong">
          {title}
        </Text>
        <IconButton icon="x" label="Close" className="-mr-2.5" onPress={onClose} />
      </View>
      <ScrollView className="shrink" contentContainerClassName="gap-5 px-5 py-3">
        <Choice
          title="Questions"
          options={statuses}
          value={choices.status}
          onChoose={(status) => onChange({ ...choices, status })}
        />
        <Choice
          title="Number of questions"
          options={counts}
          value={choices.count}
          onChoose={(count) => onChange({ ...choices, count })}
        />
        <Choice
          title="Order"
          options={orders}
          value={choices.order}
          onChoose={(order) => onChange({ ...choices, order })}
        />
      </ScrollView>
      <View className="px-5 pt-2 pb-1">
        <WideButton isFilled label="Start Practice" busy={isStarting} onPress={onStart} />
      </View>
      <Toast toast={toast} />
    </BottomSheet>
  );
}

interface ChoiceProps<Value> {
  title: string;
  options: readonly { value: Value; label: string }[];
  value: Value;
  onChoose: (value: Value) => void;
}

function Choice<Value extends string | number>(props: ChoiceProps<Value>) {
  const { title, options, value, onChoose } = props;
  return (
    <FilterSection title={title}>
      {options.map((option) => (
        <FilterChip
          key={option.value}
          label={option.label}
          active={option.value === value}
          onPress={() => {
            tapFeedback();
            onChoose(option.value);
          }}
        />
      ))}
    </FilterSection>
  );
}
