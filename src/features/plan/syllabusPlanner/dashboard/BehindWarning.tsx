/*
 * Shows an amber card when the remaining work and the deadline no longer agree, with buttons for
 * the remedies. The title and text are worked out from the plan's standing by a plain function,
 * which tells four cases apart: deadline passed, work that still fits, no study day left, and too
 * few study days. The buttons only call the actions passed in, so a changed plan has to come back
 * through the props. A small placeholder can take the card's place once the warning is over.
 */
import { Text, View } from 'react-native';
import type { SyllabusPlan } from '../../../../api/shapes/study';
import { pluralize } from '../../../../core/pluralize';
import { quantityWord } from '../../../../syllabus/plan/planInsights';
import type { PlanStanding } from '../../../../syllabus/plan/planStanding';
import { GrowingRow } from '../../../../ui/GrowingRow';
import { Icon } from '../../../../ui/icons';
import { tints, useTintInk } from '../../../../ui/theme';
import { usefulExtensions } from '../extensions';
import type { PlannerActions } from '../plannerActions';
import { PlanButton } from './PlanButton';
import { PlanCard } from './PlanCard';

interface BehindWarningProps {
  plan: SyllabusPlan;
  standing: Pick<PlanStanding, 'stats' | 'noRoomFor'>;
  isUpdating: boolean;
  actions: Pick<PlannerActions, 'rebalanceNow' | 'extendDeadline'>;
}

/**
 * The order of the checks matters. A passed deadline is tested first, so it hides the other cases.
 * After the second check `noRoomFor` is known to be set, and the rest only words that shortage.
 */
function warningOf({ plan, standing: { stats, noRoomFor } }: BehindWarningProps) {
  const { remainingUnits, remainingWeight, remainingStudyDays, overdueItems, requiredPerDay } =
    stats;
  // Zero doesn't count as passed: on the deadline day itself one of the later cases applies.
  if (stats.daysToDeadline < 0) {
    return {
      title: 'The deadline has passed',
      text: `${pluralize(remainingUnits, 'subtopic')} left. Extend the deadline to get more days.`,
    };
  }
  // The work still fits, so spreading it again is enough. The pace is rounded to one decimal: 3.25
  // is shown as 3.3 and 4 as 4.0.
  if (!noRoomFor) {
    return {
      title: "You've slipped behind",
      text: `Rebalance spreads the ${pluralize(overdueItems.length, 'missed subtopic')} over the days you have left (${requiredPerDay.toFixed(1)} ${quantityWord(plan)}/day).`,
    };
  }
  const title =
    noRoomFor === 'revision' ? 'The revision days no longer fit' : 'This deadline no longer fits';
  // Starts with a space because it is appended directly to the words "study day" in both texts
  // below. Without revision it is empty and the sentence closes normally.
  const before = noRoomFor === 'revision' ? ' before them' : '';
  // All days left before the deadline can be off days.
  if (!remainingStudyDays) {
    return {
      title,
      text: `${pluralize(remainingUnits, 'subtopic')} left but no study day${before}.`,
    };
  }
  // A capacity of 0 counts as 1, so the text never speaks of 0 a day. Example: with 30 left, a
  // capacity of 4 and 6 study days, the room is 4 * 6 = 24, and the text gives 30 left, room for
  // only 24, 6 study days at 4 a day.
  const perDay = plan.dailyCapacity || 1;
  return {
    title,
    text: `${remainingWeight} ${quantityWord(plan)} left but room for only ${perDay * remainingStudyDays}: ${pluralize(remainingStudyDays, 'study day')}${before}, at ${perDay} a day.`,
  };
}

/** Warns that the remaining work no longer fits the plan, and offers remedies. */
export function BehindWarning(props: BehindWarningProps) {
  'use memo';
  const { plan, isUpdating, actions } = props;
  // Without `canRebalance` the button is left out, not disabled, and the extension buttons have
  // the row to themselves.
  const { canRebalance, today } = props.standing.stats;
  const inkOf = useTintInk();
  const { title, text } = warningOf(props);
  return (
    <PlanCard tint={tints.amber} isTinted>
      <View className="flex-row gap-2">
        <View className="h-5 justify-center">
          <Icon name="alert-triangle" size={16} color={inkOf(tints.amber)} />
        </View>
        <View className="flex-1 gap-1">
          <Text accessibilityRole="header" className="text-sm/5 font-bold text-text-strong">
            {title}
          </Text>
          <Text className="text-xs/5 text-text">{text}</Text>
        </View>
      </View>
      <GrowingRow>
        {canRebalance && (
          <PlanButton
            label="Rebalance"
            icon="refresh-cw"
            tint={tints.amber}
            isFilled
            disabled={isUpdating}
            onPress={actions.rebalanceNow}
          />
        )}
        <View className="grow flex-row gap-2">
          {usefulExtensions(plan, today).map((days) => (
            <PlanButton
              key={days}
              label={`+${days}d`}
              disabled={isUpdating}
              onPress={() => actions.extendDeadline(days)}
            />
          ))}
        </View>
      </GrowingRow>
    </PlanCard>
  );
}

/** Replaces a warning that no longer applies, at the same height. */
export const CaughtUp = ({ isLate }: Pick<PlanStanding, 'isLate'>) => (
  <View className="h-full items-center justify-center rounded-2xl border border-border px-4">
    <Text className="text-center text-sm/5 text-secondary">
      {isLate ? 'No missed subtopics are left.' : "You're back on track."}
    </Text>
  </View>
);
