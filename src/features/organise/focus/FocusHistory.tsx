import { useState } from 'react';
import { Text, useWindowDimensions, View } from 'react-native';
import type { FocusLog } from '../../../api/shapes/organisers';
import { pluralize } from '../../../core/pluralize';
import { formatYMD } from '../../../core/dates';
import { durationText } from '../../../core/duration';
import { useClockValue, type Clock } from '../../../core/useClock';
import { liveSeconds } from '../../../organisers/focusTimer';
import { ChipRow } from '../../../ui/ChipRow';
import { featherIcon } from '../../../ui/icons';
import { LazyScrollView } from '../../../ui/lazySections';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useTintInk } from '../../../ui/theme';
import { useVirtualRows } from '../../../ui/useVirtualRows';
import {
  dayLabel,
  HISTORY_RANGES,
  historyRows,
  isLong,
  totalsOf,
  type HistoryRange,
} from './focusDays';

const Calendar = featherIcon('calendar');
const ROWS_IN_SIGHT = 12;
/** The widths of "Wed, 28 Dec", and of the same with a year. */
const [DATE_WIDTH, YEAR_WIDTH] = [84, 116];

interface FocusHistoryProps {
  clock: Clock;
  logs: FocusLog[] | undefined;
  today: string;
  goalSeconds: number;
}

export function FocusHistory({ clock, logs, today, goalSeconds }: FocusHistoryProps) {
  'use memo';
  const [range, setRange] = useState<HistoryRange>('14');
  const rows = historyRows(logs, range, today);
  const totals = totalsOf(rows.map(({ log }) => log));
  const summary = useClockValue(
    clock,
    (now) => `· ${pluralize(totals.daysAt(now), 'day')} · ${durationText(totals.sumAt(now))}`,
  );
  return (
    <SurfaceCard level="sm" className="gap-2.5 p-3.5">
      <View className="flex-row flex-wrap items-center gap-x-2">
        <Calendar size={16} color={tints.indigo} />
        <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
          History
        </Text>
        <Text className="text-xs/5 text-secondary tabular-nums">{summary}</Text>
      </View>
      <ChipRow options={HISTORY_RANGES} value={range} onChange={setRange} />
      {isLong(range) && range !== 'all' && (
        <Text className="text-xs/5 text-secondary">Showing only days you studied.</Text>
      )}
      {rows.length === 0 ? (
        <Text className="py-4 text-center text-sm/6 text-secondary">
          No focus sessions in this range yet.
        </Text>
      ) : (
        <LazyScrollView key={range} nestedScrollEnabled tabIndex={0} className="max-h-90">
          <HistoryRows
            rows={rows}
            today={today}
            clock={clock}
            mostAt={totals.mostAt}
            goalSeconds={goalSeconds}
          />
        </LazyScrollView>
      )}
    </SurfaceCard>
  );
}

interface HistoryRowsProps extends Pick<HistoryRowProps, 'clock' | 'mostAt' | 'goalSeconds'> {
  rows: ReturnType<typeof historyRows>;
  today: string;
}

/** Draws only the rows near the viewport: there can be years of them. */
function HistoryRows({ rows, today, ...row }: HistoryRowsProps) {
  const { fontScale } = useWindowDimensions();
  // A line in a large font may need more.
  const height = Math.max(36, 22 * fontScale);
  const { containerProps, drawNear } = useVirtualRows(rows, height, ROWS_IN_SIGHT);
  const earliest = rows.at(-1)!.day;
  const hasYears = dayLabel(earliest, today) !== formatYMD(earliest, 'weekdayAndDate');
  const dateWidth = (hasYears ? YEAR_WIDTH : DATE_WIDTH) * fontScale;
  return (
    <View {...containerProps}>
      {drawNear(({ day, log }) => (
        <HistoryRow
          key={day}
          {...row}
          date={day === today ? 'Today' : dayLabel(day, today)}
          isToday={day === today}
          log={log}
          height={height}
          dateWidth={dateWidth}
        />
      ))}
    </View>
  );
}

interface HistoryRowProps extends Pick<FocusHistoryProps, 'clock' | 'goalSeconds'> {
  date: string;
  isToday: boolean;
  log: FocusLog | undefined;
  height: number;
  dateWidth: number;
  /** The longest time of all rows, for which the bar is full. */
  mostAt: (now: number) => number;
}

function HistoryRow(props: HistoryRowProps) {
  'use memo';
  const { date, isToday, log, height, dateWidth, clock, mostAt, goalSeconds } = props;
  const emerald = useTintInk()(tints.emerald);
  const seconds = useClockValue(clock, (now) => liveSeconds(log, now));
  const width = useClockValue(clock, (now) =>
    seconds ? Math.max(4, Math.round((100 * liveSeconds(log, now)) / mostAt(now))) : 0,
  );
  const isReached = seconds > 0 && seconds >= goalSeconds;
  const color = log?.activeSince
    ? '#818cf8'
    : isReached
      ? 'rgba(16,185,129,0.8)'
      : 'rgba(99,102,241,0.7)';
  return (
    <View
      accessible
      style={{ height }}
      className={`flex-row items-center gap-2 rounded-lg border px-2 ${isToday ? 'border-indigo-500/40 bg-indigo-500/10' : 'border-transparent'}`}
    >
      <Text
        numberOfLines={1}
        className="text-xs/5 font-semibold text-text"
        style={{ width: dateWidth }}
      >
        {date}
      </Text>
      <View className="h-2 flex-1 overflow-hidden rounded-full bg-surface2">
        <View
          className="h-full rounded-full"
          style={{ width: `${width}%`, backgroundColor: color }}
        />
      </View>
      <Text
        className={`min-w-18 text-right text-xs/5 tabular-nums ${seconds ? 'font-semibold text-text' : 'text-secondary'}`}
        style={isReached ? { color: emerald } : undefined}
      >
        {seconds ? durationText(seconds) : '—'}
      </Text>
    </View>
  );
}
