/*
 * Lists the past days of a plan with their status and what was done on them. `PastDays` picks
 * which days to show and keeps whether the list is expanded; `PastDay` draws one row, with
 * `detailOf` wording its counts. The colours and labels come from the table that the status strip
 * uses too.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { dateWithYearIfFar } from '../../../../core/dates';
import type { StudyHistoryDay } from '../../../../syllabus/plan/studyHistory';
import { TextButton } from '../../../../ui/TextButton';
import { tints, useTintInk } from '../../../../ui/theme';
import { DAY_STATUS_STYLE, useStatusInk } from '../dayStatusStyle';

const FOLDED_COUNT = 10;
/**
 * Caps even the expanded list, as each day is rendered at once as a row of its own.
 */
const MAX_COUNT = 60;

interface PastDaysProps {
  /** The earliest first. */
  days: StudyHistoryDay[];
  today: string;
}

/** What was done on each day, the latest first. */
export function PastDays({ days, today }: PastDaysProps) {
  const [isExpanded, setExpanded] = useState(false);
  // The negative start takes days from the end, where the latest are. `slice` makes a copy, so
  // `reverse` leaves the prop's array alone. Of 25 days, 10 are shown at first and 25 when
  // expanded; of 80 days, 10 and then 60.
  const shown = days.slice(isExpanded ? -MAX_COUNT : -FOLDED_COUNT).reverse();
  // Promises no more than the cap allows: "Show all 25 days", but for 80 days "Show the last 60
  // days".
  const all =
    days.length > MAX_COUNT ? `Show the last ${MAX_COUNT} days` : `Show all ${days.length} days`;
  return (
    <View className="border-t border-border pt-2">
      {shown.map((day) => (
        <PastDay key={day.date} day={day} today={today} />
      ))}
      {days.length > FOLDED_COUNT && (
        <TextButton
          label={isExpanded ? 'Show less' : all}
          onPress={() => setExpanded(!isExpanded)}
        />
      )}
    </View>
  );
}

/**
 * The order matters: planned chapters come first, so a day with two of three done reads "2/3
 * planned" even if more was studied. With nothing planned, four chapters read "4 chapters" under
 * the status 'studied' and "4 extra" under another. The off day is mentioned only if nothing was
 * studied either.
 */
function detailOf(day: StudyHistoryDay): string {
  const { plannedCount, doneCount, studiedCount, isOffDay, status } = day;
  if (plannedCount) return `${doneCount}/${plannedCount} planned`;
  if (studiedCount && status === 'studied') return pluralize(studiedCount, 'chapter');
  if (studiedCount) return `${studiedCount} extra`;
  return isOffDay ? 'off day' : '—';
}

function PastDay({ day, today }: { day: StudyHistoryDay; today: string }) {
  'use memo';
  const inkOf = useTintInk();
  // Needed beside the plain status colour: the dot may be translucent, while the text needs an
  // opaque, readable shade.
  const statusInk = useStatusInk();
  // `onTimeCount` below `doneCount` means that some planned chapters were finished late. With
  // three done and two of them on time, the row gets the "late" mark; with three on time it
  // doesn't. A day without a number shows a dash instead.
  const { date, dayNumber, status, plannedCount, onTimeCount, doneCount } = day;
  const { color, label } = DAY_STATUS_STYLE[status];
  return (
    <View accessible className="flex-row items-center gap-2 py-1">
      <View className="size-2 rounded-full" style={{ backgroundColor: color }} />
      <View className="flex-1">
        <Text className="text-xs/4 font-bold text-text-strong">
          {dayNumber === null ? '—' : `Day ${dayNumber}`}
        </Text>
        <Text className="text-xs/4 text-secondary">
          {dateWithYearIfFar(date, today, 'weekdayAndDate')}
        </Text>
      </View>
      {plannedCount > 0 && onTimeCount < doneCount && (
        <Text
          className="rounded-md bg-amber-500/15 px-1.5 text-[11px]/5 font-bold"
          style={{ color: inkOf(tints.amber) }}
        >
          late
        </Text>
      )}
      <View className="items-end">
        <Text className="text-xs/4 font-semibold" style={{ color: statusInk(status) }}>
          {label}
        </Text>
        <Text className="text-xs/4 text-secondary">{detailOf(day)}</Text>
      </View>
    </View>
  );
}
