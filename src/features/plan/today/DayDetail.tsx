import { Text, View } from 'react-native';
import type { PlanItem } from '../../../api/shapes/study';
import { counted } from '../../../core/counted';
import { formatYMD } from '../../../core/dates';
import { isUnitDone, type StudiedSet } from '../../../syllabus/plan/planUnits';
import { tints, withAlpha } from '../../../ui/theme';
import type { TimelineDay } from './dayTimeline';

const MOST_ITEMS = 8;

interface DayDetailProps {
  day: TimelineDay;
  items: PlanItem[];
  studied: StudiedSet | undefined;
  /** Otherwise nobody knows whether anything was answered that day. */
  isCounted: boolean;
}

/** What was planned for a day, and what became of it. */
export function DayDetail({ day, items, studied, isCounted }: DayDetailProps) {
  const { date, planned, done, activity, isEmptied } = day;
  const work = planned ? `${done}/${planned} studied` : isEmptied ? 'Nothing studied' : 'No plan';
  const leftOut = items.length - MOST_ITEMS;
  return (
    <View className="gap-1 border-t border-border pt-2">
      <View className="flex-row flex-wrap justify-between gap-x-3">
        <Text className="text-sm/5 font-bold text-text-strong">
          {formatYMD(date, 'weekdayAndDate')}
        </Text>
        <Text className="text-xs/5 text-secondary">
          {activity ? `${work} · ${counted(activity, 'question')}` : work}
        </Text>
      </View>
      {items.slice(0, MOST_ITEMS).map((item, index) => (
        <DayItem
          key={index}
          label={item.subTopic || item.topic}
          isDone={studied !== undefined && isUnitDone(item, studied)}
        />
      ))}
      {leftOut > 0 && <Remark>{`+${leftOut} more`}</Remark>}
      {isEmptied && <Remark>What was planned has been moved to later days.</Remark>}
      {!items.length && !isEmptied && activity > 0 && (
        <Remark>Practice done — nothing was scheduled on the plan.</Remark>
      )}
      {!items.length && !isEmptied && !activity && isCounted && (
        <Remark>Nothing scheduled or recorded for this day.</Remark>
      )}
    </View>
  );
}

function DayItem({ label, isDone }: { label: string; isDone: boolean }) {
  return (
    <View className="flex-row items-center gap-2">
      <View
        className="size-1.5 rounded-full"
        style={{ backgroundColor: isDone ? tints.emerald : withAlpha(tints.indigo, '99') }}
      />
      <Text
        numberOfLines={1}
        className={`flex-1 text-xs/5 ${isDone ? 'text-secondary line-through' : 'text-text'}`}
      >
        {label}
      </Text>
    </View>
  );
}

const Remark = ({ children }: { children: string }) => (
  <Text className="text-xs/5 text-secondary">{children}</Text>
);
