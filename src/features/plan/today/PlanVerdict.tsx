/*
 * Picks one sentence about the state of a plan. The cases are tested from the most pressing to the
 * best, and the first that fits returns, so each later sentence relies on the earlier cases having
 * been ruled out. Changing their order changes what the user is told.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { pluralize } from '../../../core/pluralize';
import { dateWithYearIfFar } from '../../../core/dates';
import { Icon } from '../../../ui/icons';
import { tints, useTintInk } from '../../../ui/theme';
import type { TodayPlan } from './todayPlan';

/**
 * Keyed by the values of noRoomFor, which picks the sentence directly.
 */
const NO_ROOM = {
  revision: 'The revision days of this plan no longer fit',
  chapters: 'This plan no longer fits the deadline',
};

/** Sums up the plan's figures in a sentence. */
export function PlanVerdict({ plan }: { plan: TodayPlan }) {
  const rose = useTintInk()(tints.rose);
  const { stats, pace, finishDate, noRoomFor } = plan;
  // Comes before the rest: a forecast would mean little for a plan that does not fit. With
  // daysToDeadline at -1 the text counts the topics left; at 0 or more it names what has no room,
  // and offers to rebalance if stats allow it.
  if (noRoomFor) {
    return (
      <View className="flex-row gap-1.5">
        <View className="h-5 justify-center">
          <Icon name="alert-triangle" size={14} color={rose} />
        </View>
        <Text className="flex-1 text-xs/5" style={{ color: rose }}>
          {stats.daysToDeadline < 0
            ? `The deadline has passed with ${pluralize(stats.remainingUnits, 'topic')} left — extend the date.`
            : `${NO_ROOM[noRoomFor]} — ${stats.canRebalance ? 'rebalance it or ' : ''}extend the date.`}
        </Text>
      </View>
    );
  }
  if (stats.status === 'behind') {
    return (
      <Line>
        {"You're "}
        <Text className="font-bold" style={{ color: rose }}>
          {pluralize(stats.overdueItems.length, 'topic')}
        </Text>
        {" behind. Clearing today's list plus the missed ones puts you back on track."}
      </Line>
    );
  }
  // Has to precede the test for a pace, or a finished plan without one would be asked to tick
  // topics off.
  if (!stats.remainingUnits) return <Line>Plan complete 🎉</Line>;
  // A pace of 0 counts as none, as there is no finish date to project from it.
  if (!pace || !finishDate) {
    return <Line>{"Tick topics off as you study and we'll project your finish date."}</Line>;
  }
  const finish = <Text className="font-bold">{dateWithYearIfFar(finishDate, stats.today)}</Text>;
  if (plan.isLate) {
    return (
      <Line>
        {"At your current pace you'd finish around "}
        {finish}
        {' — a little faster each day keeps the deadline safe.'}
      </Line>
    );
  }
  // Slower than the daily need and yet not late, for instance 1.8 against 2: the date is given
  // without praise.
  if (pace < stats.requiredPerDay) {
    return (
      <Line>
        {"At your current pace you'd finish around "}
        {finish}, within the deadline.
      </Line>
    );
  }
  return <Line>Your pace beats what the deadline needs — on track to finish around {finish}.</Line>;
}

const Line = ({ children }: { children: ReactNode }) => (
  <Text className="text-xs/5 text-text">{children}</Text>
);
