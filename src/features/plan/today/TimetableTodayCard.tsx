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
import { useRenewed } from './renewal';
import { TimeBlockRow } from './TimeBlockRow';
import { Invitation, TodayCard } from './TodayCard';
import { FailedAnswers, WhenKnown } from './WhenKnown';

const MOST_ROWS = 4;
const HEAD = { icon: featherIcon('clock'), tint: tints.blue, title: 'Timetable' };

export interface TimetableTodayCardProps {
  onOpenTimetable: () => void;
}

/** The blocks of today's timetable, which can be marked as done. */
export function TimetableTodayCard({ onOpenTimetable }: TimetableTodayCardProps) {
  // One clock for day and hour: they must change together at midnight.
  const now = useNow();
  const day = localDateKey(new Date(now));
  const minute = minuteOfDay(now);
  const timetable = useGetBlocksQuery();
  // The last week's too: a timer that was forgotten there is ended here.
  const logs = useGetLogsQuery({ from: addDays(day, -7), to: day });
  useRenewed(timetable, logs);
  useTimerEnds(timetable.currentData, logs.currentData);

  function draw() {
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
    const blocks = listedAt(minute, spansOn(timetable.currentData, weekdayOf(day)));
    if (!blocks.length) return null;
    const marks = logs.currentData;
    const isDone = (span: BlockSpan) =>
      logsOn(marks, dayOfSpan(span, day)).get(span.block._id)?.isCompleted ?? false;
    const own = blocks.filter(({ start }) => start >= 0);
    const left = blocks.length - MOST_ROWS;
    return (
      <TodayCard
        {...HEAD}
        detail={marks && own.length ? `${own.filter(isDone).length}/${own.length} done` : undefined}
        link="Full schedule"
        onOpen={onOpenTimetable}
      >
        {/* The circles stand at the card's edge, and what runs now is marked from edge to edge. */}
        <View className="-mx-3">
          {blocks.slice(0, MOST_ROWS).map((span) => (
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
      {draw}
    </WhenKnown>
  );
}
