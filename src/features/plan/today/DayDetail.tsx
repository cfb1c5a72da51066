import { Text, View } from 'react-native';
import { pluralize } from '../../../core/pluralize';
import { formatYMD } from '../../../core/dates';
import { isUnitDone, type StudiedSet } from '../../../syllabus/plan/planUnits';
import { toReviseText, type RevisionDay } from '../../../syllabus/plan/revisionDays';
import { unitTitle } from '../../../syllabus/unitTitle';
import { tints, withAlpha } from '../../../ui/theme';
import type { TimelineDay } from './dayTimeline';

const MAX_ITEMS = 8;

interface DayDetailProps {
  day: TimelineDay;
  studied: StudiedSet | undefined;
  /** Set if the day is reserved for revision. */
  revision: RevisionDay | undefined;
  /** False if it isn't known how much was answered on the day. */
  isCounted: boolean;
}

/** What was planned for a day, and what was done of it. */
export function DayDetail({ day, studied, revision, isCounted }: DayDetailProps) {
  const { date, planned, items, activity } = day;
  const work = workOf(day, revision);
  const isFree = planned === 0 && !revision;
  const moved = (planned ?? 0) - items.length;
  const leftOut = items.length - MAX_ITEMS;
  return (
    <View className="gap-1 border-t border-border pt-2">
      <View className="flex-row flex-wrap justify-between gap-x-3">
        <Text className="text-sm/5 font-bold text-text-strong">
          {formatYMD(date, 'weekdayAndDate')}
        </Text>
        <Text className="text-xs/5 text-secondary">
          {activity ? `${work} · ${pluralize(activity, 'question')}` : work}
        </Text>
      </View>
      {items.slice(0, MAX_ITEMS).map((item, index) => (
        <DayItem
          key={index}
          label={unitTitle(item)}
          isDone={studied !== undefined && isUnitDone(item, studied)}
        />
      ))}
      {leftOut > 0 && <Remark>{`+${leftOut} more`}</Remark>}
      {moved > 0 && <Remark>{`${moved} no longer planned for this day.`}</Remark>}
      {planned === null && (
        <Remark>
          Your plan was changed later, so what was planned for this day isn&apos;t known.
        </Remark>
      )}
      {isFree && activity > 0 && (
        <Remark>Practice done — nothing was scheduled on the plan.</Remark>
      )}
      {isFree && !activity && isCounted && (
        <Remark>Nothing scheduled or recorded for this day.</Remark>
      )}
    </View>
  );
}

function workOf({ planned, done }: TimelineDay, revision: RevisionDay | undefined): string {
  if (planned === null) return `${done} studied`;
  if (planned) return `${done}/${planned} studied`;
  return revision ? toReviseText(revision) : 'No plan';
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
