import { Text, View } from 'react-native';
import { navigateTo } from '../../../core/navigation/navigationRef';
import { Bar } from '../../../ui/Bar';
import { featherIcon } from '../../../ui/icons';
import { PillButton } from '../../../ui/PillButton';
import { tints, useTintInk } from '../../../ui/theme';
import { PlanFigureRow } from './PlanFigureRow';
import { PlanSubjects } from './PlanSubjects';
import { PlanVerdict } from './PlanVerdict';
import { Invitation, TodayCard } from './TodayCard';
import type { TodayPlan } from './todayPlan';
import { WhenKnown } from './WhenKnown';
import type { AnswerOf } from '../../../ui/WhenLoaded';

const head = { icon: featherIcon('map'), tint: tints.indigo, title: 'Study plan' };

const statusLooks = {
  ahead: { label: 'Ahead of plan', tint: tints.emerald },
  'on-track': { label: 'On track', tint: tints.indigo },
  behind: { label: 'Behind plan', tint: tints.rose },
  late: { label: 'Running late', tint: tints.amber },
};

interface StudyPlanSummaryCardProps {
  answer: AnswerOf<unknown>;
  /** Null without a plan, and until it has loaded. */
  plan: TodayPlan | null;
  onOpenPlanner: () => void;
}

/** The whole plan in figures, with links to the planning tools. */
export const StudyPlanSummaryCard = ({
  answer,
  plan,
  onOpenPlanner,
}: StudyPlanSummaryCardProps) => (
  <WhenKnown answers={[answer]} head={head} minHeight={440}>
    {() =>
      plan ? (
        <Summary plan={plan} onOpenPlanner={onOpenPlanner} />
      ) : (
        <Invitation
          {...head}
          title="Build your study plan"
          text="Pick your subjects and a deadline — we'll schedule the syllabus day by day and track it right here."
          action="Create"
          accessibilityLabel="Build your study plan"
          onPress={onOpenPlanner}
        />
      )
    }
  </WhenKnown>
);

interface SummaryProps {
  plan: TodayPlan;
  onOpenPlanner: () => void;
}

function Summary({ plan, onOpenPlanner }: SummaryProps) {
  const inkOf = useTintInk();
  const { status, percent, doneUnits, totalUnits, remainingUnits, canRebalance } = plan.stats;
  const isBehind = status === 'behind';
  const { label, tint } = statusLooks[plan.isLate && !isBehind ? 'late' : status];
  return (
    <TodayCard
      {...head}
      aside={
        <Text className="shrink text-xs/5 font-bold" style={{ color: inkOf(tint) }}>
          {label}
        </Text>
      }
      link="Open"
      onOpen={onOpenPlanner}
    >
      <View className="gap-3">
        <View className="gap-1.5">
          <View className="flex-row flex-wrap items-baseline justify-between gap-x-3">
            <Text className="text-xs/5 text-text">
              <Text className="text-base/6 font-extrabold text-text-strong">{`${percent}%`}</Text>
              {'  of the plan done'}
            </Text>
            <Text className="text-xs/5 text-secondary">
              {`${doneUnits}/${totalUnits} topics · ${remainingUnits} left`}
            </Text>
          </View>
          <Bar
            className="dark:bg-border"
            percent={percent}
            height={8}
            color={isBehind ? tints.rose : tints.blue}
          />
        </View>
        <PlanFigureRow plan={plan} />
        <PlanVerdict plan={plan} />
        <PlanSubjects plan={plan} />
        <View className="-my-1 flex-row flex-wrap gap-x-2">
          {(isBehind || plan.noRoomFor) && (
            <PillButton
              label={canRebalance ? 'Rebalance plan' : 'Extend the deadline'}
              tint={tints.rose}
              onPress={onOpenPlanner}
            />
          )}
          <PillButton label="Syllabus" onPress={onOpenPlanner} />
          <PillButton label="Study Plan" onPress={() => navigateTo('StudyPlan')} />
          <PillButton label="Revision" onPress={() => navigateTo('RevisionSchedule')} />
          <PillButton label="Timetable" onPress={() => navigateTo('Timetable')} />
        </View>
      </View>
    </TodayCard>
  );
}
