import { useDeferredValue } from 'react';
import { Text, View } from 'react-native';
import type { SyllabusPlan } from '../../../api/shapes/study';
import { pluralize } from '../../../core/pluralize';
import { planDayText, planLength } from '../../../syllabus/plan/planDays';
import { isUnitDone, type StudiedSet } from '../../../syllabus/plan/planUnits';
import { TextButton } from '../../../ui/TextButton';
import { PlanCard } from './dashboard/PlanCard';
import type { PlanFigures } from './planFigures';
import type { PlannerActions } from './plannerActions';
import { TimelineDay } from './record/TimelineDay';
import { useTimelineCounts } from './record/useTimelineCounts';
import { DAYS_STEP, isExpanded, timelineWindow } from './timelineWindow';

interface PlanTimelineCardProps {
  plan: Pick<SyllabusPlan, 'startDate' | 'endDate'>;
  figures: Pick<PlanFigures, 'timeline' | 'today'>;
  studied: StudiedSet;
  actions: Pick<PlannerActions, 'toggleUnit' | 'openUnitMaterial'>;
}

/** The whole plan, day by day; at first only the days around today. */
export function PlanTimelineCard({ plan, figures, studied, actions }: PlanTimelineCardProps) {
  'use memo';
  // Rendered in the background: hundreds of chapters can be shown, and each tick changes the counts of all
  // days.
  const { timeline: days, today } = useDeferredValue(figures);
  const { counts, drawn, showEarlier, showLater, toggle } = useTimelineCounts();
  const { hiddenBefore, hiddenAfter } = timelineWindow(days, today, counts);
  const { shown } = timelineWindow(days, today, drawn);
  const dayText = planDayText(plan, today);
  if (!days.length) return null;
  return (
    <PlanCard>
      <View className="flex-row items-center gap-2">
        <View className="flex-1">
          <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
            Plan timeline
          </Text>
          <Text className="text-xs/5 text-secondary">
            {dayText ? `${dayText} — done, missed and to come` : pluralize(planLength(plan), 'day')}
          </Text>
        </View>
        <View className="-mr-3">
          <TextButton
            className="px-3"
            label={isExpanded(counts) ? 'Show less' : 'Show more'}
            onPress={toggle}
          />
        </View>
      </View>
      <View className="-mx-3">
        {hiddenBefore > 0 && (
          <TextButton
            className="px-3"
            label={`↑ Show ${Math.min(DAYS_STEP, hiddenBefore)} earlier (${hiddenBefore} before)`}
            onPress={showEarlier}
          />
        )}
        {shown.map((day) => (
          <TimelineDay
            // A study day and a revision day can have the same date.
            key={`${day.date} ${day.revision?.index}`}
            day={day}
            today={today}
            isOverdue={day.date < today}
            // A string, which is compared by value: a tick re-renders only its own day.
            ticks={day.items.map((item) => (isUnitDone(item, studied) ? '✓' : '-')).join('')}
            onTick={actions.toggleUnit}
            onOpen={actions.openUnitMaterial}
          />
        ))}
        {hiddenAfter > 0 && (
          <TextButton
            className="px-3"
            label={`Show next ${pluralize(Math.min(DAYS_STEP, hiddenAfter), 'day')} (${hiddenAfter} left)`}
            onPress={showLater}
          />
        )}
      </View>
    </PlanCard>
  );
}
