import { Text, View } from 'react-native';
import { IconButton } from './IconButton';
import { PillButton } from './PillButton';

interface PeriodStepperProps {
  kind: 'day' | 'week' | 'month' | 'year';
  /** The name of the shown period. */
  title: string;
  /** Small text below the title. */
  detail?: string;
  /** No earlier, or no later, period can be shown. */
  isFirst?: boolean;
  isLast?: boolean;
  onStep: (by: -1 | 1) => void;
  /** Goes back to the current period. */
  onToday?: () => void;
  isCurrent?: boolean;
}

/** Steps from one day, week, month or year to the next or the previous one. */
export function PeriodStepper(props: PeriodStepperProps) {
  const { kind, title, detail, isFirst, isLast, onStep, onToday, isCurrent } = props;
  return (
    <View className="flex-row items-center">
      <IconButton
        icon="chevron-left"
        label={`Previous ${kind}`}
        disabled={isFirst}
        repeats
        onPress={() => onStep(-1)}
      />
      <Text
        accessibilityRole="header"
        accessibilityLiveRegion="polite"
        className="flex-1 text-center text-sm/5 font-bold text-text-strong"
      >
        {title}
        {detail && <Text className="text-xs/5 font-normal text-secondary">{`\n${detail}`}</Text>}
      </Text>
      {onToday && !isCurrent && <PillButton label="Today" onPress={onToday} />}
      <IconButton
        icon="chevron-right"
        label={`Next ${kind}`}
        disabled={isLast}
        repeats
        onPress={() => onStep(1)}
      />
    </View>
  );
}
