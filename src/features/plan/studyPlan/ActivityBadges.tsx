import { Text, View } from 'react-native';
import { formatNumber } from '../../../core/formatNumber';
import { CalendarCheck, featherIcon, Flame, type IconComponent } from '../../../ui/icons';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import type { ActivitySummary, PeriodComparison } from './activityModel';

const RisingIcon = featherIcon('trending-up');
const FallingIcon = featherIcon('trending-down');
const SameIcon = featherIcon('minus');

const TONES = {
  neutral: tints.slate,
  green: tints.emerald,
  orange: tints.amber,
  rose: tints.rose,
};

interface ActivityBadgeProps {
  tone?: keyof typeof TONES;
  icon?: IconComponent;
  children: string;
}

function ActivityBadge({ tone = 'neutral', icon: BadgeIcon, children }: ActivityBadgeProps) {
  const ink = useTintInk()(TONES[tone]);
  return (
    <View
      className="max-w-full flex-row items-center gap-1 rounded-full px-2.5 py-0.5"
      style={{ backgroundColor: withAlpha(TONES[tone], '24') }}
    >
      {BadgeIcon && <BadgeIcon size={12} color={ink} />}
      <Text className="shrink text-xs/5 font-semibold" style={{ color: ink }}>
        {children}
      </Text>
    </View>
  );
}

function ComparisonBadge({ priorTotal, delta, label }: PeriodComparison) {
  // Neither period has answers.
  if (!priorTotal && !delta) return null;
  if (delta > 0) {
    return (
      <ActivityBadge
        tone="green"
        icon={RisingIcon}
      >{`${label} +${formatNumber(delta)}`}</ActivityBadge>
    );
  }
  return (
    <ActivityBadge
      tone={delta < 0 ? 'rose' : 'neutral'}
      icon={delta < 0 ? FallingIcon : SameIcon}
    >{`${label} ${formatNumber(delta)}`}</ActivityBadge>
  );
}

interface ActivityBadgesProps {
  summary: ActivitySummary;
  comparison: PeriodComparison | null;
}

/** Turns "6/7" into "Active 6/7"; a text such as "165 active days" stays as it is. */
const activeDays = (text: string) => (text.includes('active') ? text : `Active ${text}`);

export const ActivityBadges = ({ summary, comparison }: ActivityBadgesProps) => (
  <View className="flex-row flex-wrap gap-1.5">
    {summary.accuracyPct !== null && (
      <ActivityBadge tone="green">
        {`${summary.accuracyBadgeLabel} ${summary.accuracyPct}%`}
      </ActivityBadge>
    )}
    {summary.activeDaysBadgeShort !== null && (
      <ActivityBadge icon={CalendarCheck}>{activeDays(summary.activeDaysBadgeShort)}</ActivityBadge>
    )}
    {summary.streak > 0 && (
      <ActivityBadge tone="orange" icon={Flame}>{`${summary.streakText} day streak`}</ActivityBadge>
    )}
    {comparison && <ComparisonBadge {...comparison} />}
  </View>
);
