import { View } from 'react-native';
import { ChipRow } from '../../../ui/ChipRow';
import { AlarmClock, CalendarClock, featherIcon, Trophy } from '../../../ui/icons';
import { FigureRow } from '../../../ui/FigureRow';
import { tints } from '../../../ui/theme';
import { LadderCard, WorkloadCard } from './ScheduleCharts';
import type { Schedule } from './scheduleLists';
import { SCHEDULE_WINDOWS } from './scheduleWindow';
import type { ScheduleView } from './useScheduleView';
import { workloadOf } from './workload';

const Layers = featherIcon('layers');

interface ScheduleFiguresProps extends Pick<Schedule, 'stats'> {
  view: ScheduleView;
  now: number;
}

/** Counts and charts of the whole schedule, whatever the list's filters, and the choice of the list's time window. */
export function ScheduleFigures({ view, stats = {}, now }: ScheduleFiguresProps) {
  const { all, days, chooseWindow } = view;
  const workload = workloadOf(all, now);
  const week = workload.reduce((sum, { count }) => sum + count, 0);
  const {
    dueCount = all.due.length,
    activeCount = null,
    retainedCount = null,
    stageCounts = [],
  } = stats;
  return (
    <View className="gap-4">
      <ChipRow
        label="Show revisions within"
        options={SCHEDULE_WINDOWS}
        value={days}
        onChange={chooseWindow}
      />
      <FigureRow
        figures={[
          { label: 'Due now', value: dueCount, tint: tints.rose, icon: AlarmClock },
          { label: '7 days', value: week, tint: tints.amber, icon: CalendarClock },
          { label: 'Active', value: activeCount, tint: tints.indigo, icon: Layers },
          { label: 'Retained', value: retainedCount, tint: tints.emerald, icon: Trophy },
        ]}
      />
      <WorkloadCard days={workload} />
      <LadderCard stageCounts={stageCounts} />
    </View>
  );
}
