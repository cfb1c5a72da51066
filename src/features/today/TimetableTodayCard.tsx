/*
 * Shows the first few blocks of today's timetable as a card. Blocks and logs are separate queries:
 * the card waits for the blocks alone, and the rows appear without ticks until the logs arrive. A
 * user with no blocks at all gets an invitation to set them up, while a day without blocks draws
 * nothing.
 */
import { View } from 'react-native';
import { useGetBlocksQuery, useGetLogsQuery } from '../../api/timetableApi';
import { localDateKey } from '../../core/dates';
import { useNow } from '../../core/useNow';
import { blocksOn, logsOn, weekdayOf } from '../../organisers/timetable';
import { featherIcon } from '../../ui/icons';
import { MoreLink } from '../../ui/MoreLink';
import { tints } from '../../ui/theme';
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
  const now = new Date(useNow());
  const day = localDateKey(now);
  const timetable = useGetBlocksQuery();
  // The range is this one day. At midnight the arguments change, and currentData is empty until
  // the new day's logs are there, so yesterday's ticks don't show on today's blocks.
  const logs = useGetLogsQuery({ from: day, to: day });
  useRenewed(timetable);
  useRenewed(logs);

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
    const blocks = blocksOn(timetable.currentData, weekdayOf(day));
    if (!blocks.length) return null;
    const marks = logs.currentData && logsOn(logs.currentData, day);
    // Counts over all of the day's blocks, including those beyond the rows shown; undefined while
    // the marks are unknown, which hides the detail.
    const done = marks && blocks.filter(({ _id }) => marks.get(_id)?.isCompleted).length;
    // With 6 blocks, 4 rows are drawn and the link says "+2 more today". At 4 or fewer this is 0
    // or negative and the link is left out.
    const left = blocks.length - MOST_ROWS;
    return (
      <TodayCard
        {...HEAD}
        detail={done === undefined ? undefined : `${done}/${blocks.length} done`}
        link="Full schedule"
        onOpen={onOpenTimetable}
      >
        {/* The circles stand at the card's edge, and what runs now is marked from edge to edge. */}
        <View className="-mx-3">
          {blocks.slice(0, MOST_ROWS).map((block) => (
            <TimeBlockRow
              key={block._id}
              block={block}
              now={now}
              day={day}
              isDone={marks && (marks.get(block._id)?.isCompleted ?? false)}
              logs={logs}
            />
          ))}
        </View>
        {left > 0 && <MoreLink label={`+${left} more today`} onPress={onOpenTimetable} />}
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
