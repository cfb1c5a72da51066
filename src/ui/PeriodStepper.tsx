import { Text, View } from 'react-native';
import { IconButton } from './IconButton';
import { PillButton } from './PillButton';

interface PeriodStepperProps {
  kind: 'day' | 'week' | 'month' | 'year';
  /** What the period on show is called. */
  title: string;
  /** In smaller letters below it. */
  detail?: string;
  /** Nothing can be shown before it, or after it. */
  isFirst?: boolean;
  isLast?: boolean;
  onStep: (by: -1 | 1) => void;
  /** Leads back to the current period, from any other. */
  onToday?: () => void;
  isCurrent?: boolean;
}

/** Leads from one day, week, month or year to the next, and back. */
export function PeriodStepper(props: PeriodStepperProps) {
  const { kind, title, detail, isFirst, isLast, onStep, onToday, isCurrent } = props;
  return (
    <View className="flex-row items-center">
      <IconButton
        icon="chevron-left"
        label={`Previous ${kind}`}
        isOff={isFirst}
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
        isOff={isLast}
        onPress={() => onStep(1)}
      />
    </View>
  );
}
