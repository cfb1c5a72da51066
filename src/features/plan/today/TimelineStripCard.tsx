import { useState } from 'react';
import { Text, View } from 'react-native';
import type { StudiedSet } from '../../../syllabus/plan/planUnits';
import type { RevisionDay } from '../../../syllabus/plan/revisionDays';
import { Icon } from '../../../ui/icons';
import { SidewaysScroll } from '../../../ui/swipe/SidewaysScroll';
import { Tappable } from '../../../ui/Tappable';
import { tints, useThemeColors } from '../../../ui/theme';
import { DayCell } from './DayCell';
import { DayDetail } from './DayDetail';
import { dayLooks, explainedKinds } from './dayLooks';
import type { TimelineDay } from './dayTimeline';
import { TodayCard, type TodayCardHead } from './TodayCard';

interface TimelineStripCardProps {
  head: TodayCardHead;
  /** The oldest first. */
  days: TimelineDay[];
  studied: StudiedSet | undefined;
  revisions: RevisionDay[];
  /** The first day for which it is known how much was answered. */
  countedFrom: string;
  /** Absent when no further days can be shown. */
  onShowPast?: () => void;
  onShowFuture?: () => void;
  onOpenPlanner: () => void;
}

/** How the last days went, and what is planned for the next ones. */
export function TimelineStripCard({
  head,
  days,
  studied,
  revisions,
  countedFrom,
  onShowPast,
  onShowFuture,
  onOpenPlanner,
}: TimelineStripCardProps) {
  'use memo'; // A new `toggle` on each render would re-render every day.
  const [selectedDate, setSelectedDate] = useState<string | null>(null);
  const toggle = (date: string) => setSelectedDate((current) => (current === date ? null : date));
  const selectedDay = days.find(({ date }) => date === selectedDate);
  return (
    <TodayCard {...head} link="Full plan" onOpen={onOpenPlanner}>
      <View className="flex-row items-center">
        {onShowPast && (
          <ExpandButton icon="chevron-left" label="Earlier days" onPress={onShowPast} />
        )}
        <View className="flex-1">
          <SidewaysScroll isPlain>
            <DayCells days={days} selectedDate={selectedDate} onPress={toggle} />
          </SidewaysScroll>
        </View>
        {onShowFuture && (
          <ExpandButton icon="chevron-right" label="Later days" onPress={onShowFuture} />
        )}
      </View>
      <Legend />
      {selectedDay && (
        <DayDetail
          day={selectedDay}
          studied={studied}
          revision={revisions.find(({ date }) => date === selectedDate)}
          isCounted={selectedDay.date >= countedFrom}
        />
      )}
    </TodayCard>
  );
}

interface DayCellsProps {
  days: TimelineDay[];
  selectedDate: string | null;
  onPress: (date: string) => void;
}

function DayCells({ days, selectedDate, onPress }: DayCellsProps) {
  'use memo';
  return (
    <View className="flex-row gap-0.5">
      {days.map(({ date, kind, activity }) => (
        <DayCell
          key={date}
          date={date}
          kind={kind}
          isPractised={activity > 0}
          isSelected={date === selectedDate}
          onPress={onPress}
        />
      ))}
    </View>
  );
}

interface ExpandButtonProps {
  icon: 'chevron-left' | 'chevron-right';
  label: string;
  onPress: () => void;
}

function ExpandButton({ icon, label, onPress }: ExpandButtonProps) {
  const { accent } = useThemeColors();
  return (
    <Tappable
      label={label}
      className="h-12 w-8 items-center justify-center active:opacity-60"
      repeats
      onPress={onPress}
    >
      <Icon name={icon} size={20} color={accent} />
    </Tappable>
  );
}

const Legend = () => (
  <View className="flex-row flex-wrap gap-x-3">
    {explainedKinds.map((kind) => {
      const { fill, edge = fill, word } = dayLooks[kind];
      return <LegendEntry key={kind} size="size-2.5 rounded-[3px]" color={edge} word={word} />;
    })}
    <LegendEntry size="size-1.5 rounded-full" color={tints.slate} word="practised" />
  </View>
);

function LegendEntry({ size, color, word }: { size: string; color: string; word: string }) {
  return (
    <View className="flex-row items-center gap-1.5">
      <View className={size} style={{ backgroundColor: color }} />
      <Text className="text-xs/5 text-secondary">{word}</Text>
    </View>
  );
}
