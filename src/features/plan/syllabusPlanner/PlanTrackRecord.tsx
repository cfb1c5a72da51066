import { Text, View } from 'react-native';
import type { SyllabusPlan } from '../../../api/shapes/study';
import { quantityWord } from '../../../syllabus/plan/planInsights';
import { FigureRow } from '../../../ui/FigureRow';
import { CalendarClock, featherIcon, Flame, History } from '../../../ui/icons';
import { tints, useThemeColors } from '../../../ui/theme';
import { PlanCard } from './dashboard/PlanCard';
import type { PlanFigures } from './planFigures';
import { InsightRow } from './record/InsightRow';
import { PastDays } from './record/PastDays';
import { StatusStrip } from './record/StatusStrip';
import { daysWithPlan } from './record/studiedBars';
import { StudiedChart } from './record/StudiedChart';

const CheckIcon = featherIcon('check-circle');
const PaceIcon = featherIcon('trending-up');

interface PlanTrackRecordProps {
  plan: Pick<SyllabusPlan, 'weighting'>;
  figures: Pick<PlanFigures, 'history' | 'insights' | 'pace' | 'today'>;
}

/** What the user has done of the plan so far. */
export function PlanTrackRecord({ plan, figures }: PlanTrackRecordProps) {
  'use memo'; // Each tick re-renders the dashboard twice, but this card changes only once.
  const { history, insights, pace } = figures;
  const { days, past, currentStreak, clearRate, activeDays, missedDays } = history;
  // On a new phone, it isn't known how many chapters past days had before the last rebalance.
  const hasClearRate = history.studyDaysElapsed > 0;
  const among = history.areAllDaysKnown ? 'days' : 'known days';
  const { accent } = useThemeColors();
  const plannedDays = daysWithPlan(days);
  const tiles = [
    {
      icon: Flame,
      label: 'Current streak',
      value: `${currentStreak}d`,
      note: `best ${history.bestStreak}d`,
      tint: currentStreak > 0 ? tints.emerald : tints.rose,
    },
    {
      icon: CheckIcon,
      label: 'Days cleared',
      value: hasClearRate ? `${clearRate}%` : null,
      note: hasClearRate
        ? `${history.clearedDays}/${history.studyDaysElapsed} ${among}`
        : undefined,
      tint: clearRate >= 60 ? tints.emerald : tints.amber,
    },
    {
      icon: PaceIcon,
      label: `Real pace (${quantityWord(plan)}/day)`,
      value: pace && pace.toFixed(1),
      note: `showed up ${history.showUpRate}% of days`,
      tint: accent,
    },
    {
      icon: CalendarClock,
      label: 'Days studied',
      value: activeDays,
      note: `${missedDays} missed`,
      tint: missedDays > activeDays ? tints.rose : tints.emerald,
    },
  ];
  return (
    <PlanCard>
      <View className="flex-row flex-wrap items-center gap-x-2">
        <History size={16} color={accent} />
        <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
          Track record
        </Text>
        <Text className="text-xs/5 text-secondary">what you actually did</Text>
      </View>
      <FigureRow
        figures={
          history.judgedDays.length
            ? tiles
            : tiles.map(({ icon, label }) => ({ icon, label, value: null }))
        }
      />
      {days.length > 0 && <StatusStrip days={days} />}
      {plannedDays.length > 0 && (
        <StudiedChart
          title={`Studied vs missed${history.areAllDaysKnown ? '' : ' on known days'}`}
          plannedDays={plannedDays}
        />
      )}
      {insights.length > 0 && (
        <View className="gap-2">
          {insights.map((insight) => (
            <InsightRow key={insight.text} {...insight} />
          ))}
        </View>
      )}
      {past.length > 0 && <PastDays days={past} today={figures.today} />}
    </PlanCard>
  );
}
