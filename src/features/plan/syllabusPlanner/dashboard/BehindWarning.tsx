import { Text, View } from 'react-native';
import { counted } from '../../../../core/counted';
import type { PlanStats } from '../../../../syllabus/plan/planStats';
import { Icon } from '../../../../ui/icons';
import { tints, useTintInk } from '../../../../ui/theme';
import type { PlannerActions } from '../plannerActions';
import { PlanButton } from './PlanButton';
import { PlanCard } from './PlanCard';

const EXTENSIONS = [7, 15, 30];

interface BehindWarningProps {
  stats: PlanStats;
  isUpdating: boolean;
  actions: Pick<PlannerActions, 'rebalanceNow' | 'extendDeadline'>;
}

/** What is left to do no longer fits the plan, and what can be done about it. */
export function BehindWarning({ stats, isUpdating, actions }: BehindWarningProps) {
  'use memo';
  const inkOf = useTintInk();
  const { infeasible, remainingUnits, remainingStudyDays, overdueItems, requiredPerDay } = stats;
  return (
    <PlanCard tint={tints.amber} isTinted>
      <View className="flex-row gap-2">
        <View className="h-5 justify-center">
          <Icon name="alert-triangle" size={16} color={inkOf(tints.amber)} />
        </View>
        <View className="flex-1 gap-1">
          <Text accessibilityRole="header" className="text-sm/5 font-bold text-text-strong">
            {infeasible ? 'This deadline no longer fits' : "You've slipped behind"}
          </Text>
          <Text className="text-xs/5 text-text">
            {infeasible
              ? `${counted(remainingUnits, 'subtopic')} left but only ${counted(remainingStudyDays, 'study day')}.`
              : `Rebalance spreads the ${counted(overdueItems.length, 'missed subtopic')} over the days you have left (${requiredPerDay.toFixed(1)}/day).`}
          </Text>
        </View>
      </View>
      <View className="flex-row flex-wrap gap-2">
        <PlanButton
          label="Rebalance"
          icon="refresh-cw"
          tint={tints.amber}
          isFilled
          disabled={isUpdating}
          onPress={actions.rebalanceNow}
        />
        <View className="grow flex-row gap-2">
          {EXTENSIONS.map((days) => (
            <PlanButton
              key={days}
              label={`+${days}d`}
              disabled={isUpdating}
              onPress={() => actions.extendDeadline(days)}
            />
          ))}
        </View>
      </View>
    </PlanCard>
  );
}
