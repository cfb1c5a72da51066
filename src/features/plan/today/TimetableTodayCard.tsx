import { View } from 'react-native';
import { useGetBlocksQuery, useGetLogsQuery } from '../../../api/timetableApi';
import { addDays, localDateKey } from '../../../core/dates';
import { useNow } from '../../../core/useNow';
import {
  dayOfSpan,
  listedAt,
  logsOn,
  minuteOfDay,
  spansOn,
  weekdayOf,
  type BlockSpan,
} from '../../../organisers/timetable';
import { useTimerEnds } from '../../../organisers/useTimerEnds';
import { featherIcon } from '../../../ui/icons';
import { TextButton } from '../../../ui/TextButton';
import { tints } from '../../../ui/theme';
import { useRefetchWithPage } from './pageRefetch';
import { TimeBlockRow } from './TimeBlockRow';
import { Invitation, TodayCard } from './TodayCard';
import { FailedAnswers, WhenKnown } from './WhenKnown';

const MAX_ROWS = 4;
const HEAD = { icon: featherIcon('clock'), tint: tints.blue, title: 'Timetable' };

interface TimetableTodayCardProps {
  onOpenTimetable: () => void;
}

/** The blocks of today's timetable, with a tick each. */
export function TimetableTodayCard({ onOpenTimetable }: TimetableTodayCardProps) {
  // Day and minute come from one clock: they must change together at midnight.
  const now = useNow();
  const day = localDateKey(new Date(now));
  const minute = minuteOfDay(now);
  const timetable = useGetBlocksQuery();
  // Includes the last week, so that `useTimerEnds` finds timers that were left running.
  const logs = useGetLogsQuery({ from: addDays(day, -7), to: day });
  useRefetchWithPage(timetable, logs);
  useTimerEnds(timetable.currentData, logs.currentData);

  function renderCard() {
    if (!timetable.currentData?.length) {
      return (
        <Invitation
          {...HEAD}
          title="Plan your day with a timetable"
          text="Block out study time and see what to do at each hour, right here."
          action="Set up"
          onPress={onOpenTimetable}
        />
      );
    }
    const blocks = listedAt(minute, spansOn(timetable.currentData, weekdayOf(day)), day);
    if (!blocks.length) return null;
    const marks = logs.currentData;
    const isDone = (span: BlockSpan) =>
      logsOn(marks, dayOfSpan(span, day)).get(span.block._id)?.isCompleted ?? false;
    const own = blocks.filter(({ start }) => start >= 0);
    // Last evening's blocks come first, and take no row from today's.
    const shown = blocks.slice(0, blocks.length - own.length + MAX_ROWS);
    const left = blocks.length - shown.length;
    return (
      <TodayCard
        {...HEAD}
        detail={marks && own.length ? `${own.filter(isDone).length}/${own.length} done` : undefined}
        link="Full schedule"
        onOpen={onOpenTimetable}
      >
        {/* The circles line up with the card's text, and the running block is highlighted from edge to edge. */}
        <View className="-mx-3">
          {shown.map((span) => (
            <TimeBlockRow
              key={`${span.block._id} ${span.start}`}
              span={span}
              minute={minute}
              day={dayOfSpan(span, day)}
              isDone={marks && isDone(span)}
              logs={logs}
            />
          ))}
        </View>
        {left > 0 && <TextButton label={`+${left} more today`} onPress={onOpenTimetable} />}
        {!marks && logs.error && <FailedAnswers answers={[logs]} />}
      </TodayCard>
    );
  }
  return (
    <WhenKnown answers={[timetable]} head={HEAD} minHeight={120}>
      {renderCard}
    </WhenKnown>
  );
}
