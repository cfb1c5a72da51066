/*
 * Renders one day of the plan's timeline: a summary line, then either the day's chapters or, on a
 * revision day, its revision plan. TimelineDay pairs each chapter with its tick by position and
 * passes the callbacks on to the rows. DayLine builds the summary from the same day object, and
 * today is marked in both.
 */
import { Text, View } from 'react-native';
import type { PlanItem } from '../../../../api/shapes/study';
import { dateWithYearIfFar } from '../../../../core/dates';
import { toReviseText } from '../../../../syllabus/plan/revisionDays';
import { dayStyleOf, useStatusInk } from '../dayStatusStyle';
import type { PlanTimelineDay } from '../planTimeline';
import { RevisionPlan } from './RevisionPlan';
import { TimelineItem } from './TimelineItem';

interface TimelineDayProps {
  day: PlanTimelineDay;
  today: string;
  /**
   * Holds for the whole day: each of its items gets the same value.
   */
  isOverdue: boolean;
  /** One letter per item: "✓" if it is ticked. */
  ticks: string;
  onTick: (item: PlanItem) => void;
  onOpen: (item: PlanItem) => void;
}

/**
 * The order of ticks must match that of day.items, since the tick of an item is read at its index.
 * Each mark has to be a single UTF-16 unit, as "✓" is, or the later ones would shift. Being a
 * string, ticks compares by value, so rebuilding it with the same marks doesn't count as a change.
 */
export function TimelineDay({ day, today, isOverdue, ticks, onTick, onOpen }: TimelineDayProps) {
  'use memo'; // There can be hundreds of days.
  const { items, isToday, revision } = day;
  return (
    <View
      className={`border-t border-border py-2 pl-3 web:overflow-hidden ${isToday ? 'bg-accent/5' : ''}`}
    >
      {isToday && <View className="absolute inset-y-0 left-0 w-0.5 bg-accent" />}
      <DayLine day={day} today={today} />
      {revision ? (
        <RevisionPlan revision={revision} />
      ) : (
        items.map((item, index) => (
          <TimelineItem
            key={index}
            item={item}
            isDone={ticks[index] === '✓'}
            isOverdue={isOverdue}
            onTick={onTick}
            onOpen={onOpen}
          />
        ))
      )}
    </View>
  );
}

/**
 * With 2 of 5 planned it gives "2/5"; with nothing planned it gives the bare count, so a day
 * without a plan never reads "2/0".
 */
const outOf = (done: number, planned: number) => (planned ? `${done}/${planned}` : done);

/**
 * The line is one accessible element, so a screen reader reads it as a whole. Today shows a badge
 * in place of its status, and a revision day adds its position to the label, such as 2/5 for the
 * second of five.
 */
function DayLine({ day, today }: Pick<TimelineDayProps, 'day' | 'today'>) {
  'use memo';
  const inkOf = useStatusInk();
  const { date, dayNumber, status, isToday, revision, doneCount, plannedCount } = day;
  const { color, label } = dayStyleOf(day);
  return (
    <View accessible className="flex-row flex-wrap items-center gap-x-1.5 pr-3">
      <View className="size-2 rounded-full" style={{ backgroundColor: color }} />
      {dayNumber !== null && (
        <Text
          className={`rounded-md px-1 text-xs/5 font-bold ${isToday ? 'bg-accent/15 text-accent' : 'bg-surface2 text-text'}`}
        >
          {`Day ${dayNumber}`}
        </Text>
      )}
      <Text className="text-xs/5 text-text-strong">
        {dateWithYearIfFar(date, today, 'weekdayAndDate')}
      </Text>
      {isToday ? (
        <Text className="rounded-md bg-accent px-1 text-[11px]/5 font-bold text-white">TODAY</Text>
      ) : (
        <Text className="text-[11px]/5 font-semibold" style={{ color: inkOf(status) }}>
          {revision ? `${label} ${revision.index}/${revision.total}` : label}
        </Text>
      )}
      <Text className="ml-auto text-[11px]/5 text-secondary">
        {revision ? toReviseText(revision) : `${outOf(doneCount, plannedCount)} done`}
      </Text>
    </View>
  );
}
