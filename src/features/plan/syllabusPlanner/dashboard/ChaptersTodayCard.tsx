/*
 * Shows today's chapters with a header, buttons that act on what is due, and a list that grows by
 * steps. It works with two sets of figures: the live ones feed the buttons, while the settled ones
 * decide what is listed and which texts appear. A chapter that has just been ticked can therefore
 * stay in the list although the buttons no longer receive it. Without chapters for today, the card
 * shows the revision or, failing that, a short message.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import type { SyllabusPlan } from '../../../../api/shapes/study';
import { formatYMD, parseYMD } from '../../../../core/dates';
import type { StudiedSet } from '../../../../syllabus/plan/planUnits';
import { isOffDay } from '../../../../syllabus/plan/studyDays';
import { DueButtons } from '../../../../syllabus/planActions/DueButtons';
import { CalendarCheck } from '../../../../ui/icons';
import { useThemeColors, useTintInk, withAlpha } from '../../../../ui/theme';
import type { PlanFigures } from '../planFigures';
import type { PlannerActions, PlannerBusy } from '../plannerActions';
import { RevisionToday } from '../record/RevisionPlan';
import { PlanCard } from './PlanCard';
import { UnitList } from './UnitList';

/**
 * How many chapters are shown at first, and how many more after each tap. A rebalance after the deadline puts the
 * whole rest of the syllabus on today.
 */
const STEP = 100;

interface ChaptersTodayCardProps {
  plan: Pick<SyllabusPlan, 'offDays'>;
  figures: PlanFigures;
  /** The figures for the lists, which keep chapters that have just been ticked. */
  settled: PlanFigures;
  studied: StudiedSet;
  actions: PlannerActions;
  busy: PlannerBusy;
}

export function ChaptersTodayCard({
  plan,
  figures,
  settled,
  studied,
  actions,
  busy,
}: ChaptersTodayCardProps) {
  'use memo';
  const { accent } = useThemeColors();
  const inkOf = useTintInk();
  // Counts chapters, not taps: 100 at first, then 200, then 300. It is local state, so a remounted
  // card starts at 100 again.
  const [shown, setShown] = useState(STEP);
  const { today, dayText } = figures;
  // Live lists, meant for the buttons only: a bulk action must not include chapters that were
  // ticked a moment ago. Overdue chapters are passed before today's.
  const { todayItems, overdueItems } = figures.stats;
  // Everything visible depends on these lists, including whether the buttons are shown. Mixing in
  // the live lists here would make rows vanish at the moment they are ticked.
  const listed = settled.stats;
  // A finished plan takes precedence over a rest day. On a normal day the praise is added only if
  // no overdue chapter is listed. The text is used only when there is neither a chapter nor
  // revision for today.
  const emptyText = settled.isComplete
    ? '🎉 Every subtopic in this plan is done.'
    : isOffDay(parseYMD(today), plan.offDays)
      ? 'Rest day — nothing scheduled. 😌'
      : `Nothing left for today.${listed.overdueItems.length ? '' : " You're all caught up."}`;

  return (
    <PlanCard>
      <View className="flex-row flex-wrap items-center justify-between gap-x-2">
        <View className="min-h-8 shrink flex-row flex-wrap items-center gap-2">
          <CalendarCheck size={18} color={inkOf(accent)} />
          <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
            Today
          </Text>
          {dayText && (
            <Text
              className="rounded-full px-2 py-0.5 text-xs/4 font-bold"
              style={{ color: inkOf(accent), backgroundColor: withAlpha(accent, '1f') }}
            >
              {dayText}
            </Text>
          )}
          <Text className="text-xs/5 text-secondary">{formatYMD(today, 'weekdayAndDay')}</Text>
        </View>
        {listed.todayItems.length + listed.overdueItems.length > 0 && (
          <DueButtons
            items={[...overdueItems, ...todayItems]}
            hasRevision={figures.revision !== null}
            canAddTodos={listed.todayItems.length > 0}
            actions={actions}
            busy={busy}
          />
        )}
      </View>
      {settled.revision && <RevisionToday revision={settled.revision} />}
      {listed.todayItems.length > 0 ? (
        <UnitList
          items={listed.todayItems}
          shown={shown}
          step={STEP}
          studied={studied}
          actions={actions}
          onShowMore={() => setShown(shown + STEP)}
        />
      ) : (
        !settled.revision && <Text className="py-2 text-sm/5 text-secondary">{emptyText}</Text>
      )}
    </PlanCard>
  );
}
