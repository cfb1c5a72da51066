import { useRoute, type RouteProp } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { useGetCountdownsQuery, useGetFocusLogsQuery } from '../../../api/focusApi';
import type { FocusLog } from '../../../api/shapes/organisers';
import { recordsOf } from '../../../core/fields';
import { shortDuration } from '../../../core/duration';
import { useToday } from '../../../core/useToday';
import { useClockValue, type Clock } from '../../../core/useClock';
import { useStored } from '../../../core/useStored';
import { logsFor } from '../../../organisers/focusTimer';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { ScreenToast } from '../../../overlays/ScreenToast';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import { FigureRow } from '../../../ui/FigureRow';
import { Brain, featherIcon, Flame, Hourglass, Stopwatch } from '../../../ui/icons';
import { IconButton } from '../../../ui/IconButton';
import { LatePart } from '../../../ui/LatePart';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { Segments } from '../../../ui/Segments';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints } from '../../../ui/theme';
import { useToast } from '../../../ui/Toast';
import { WhenLoaded } from '../../../ui/WhenLoaded';
import { useRefreshControl } from '../../../ui/useRefreshControl';
import { byDay, lastDays, streakOf, totalsOf, type DayLogs } from './focusDays';
import { FocusHistory } from './FocusHistory';
import { modeAtOpening, type FocusMode } from './focusSettings';
import { FocusTimer } from './FocusTimer';
import { FocusCountdownList } from './targets/FocusCountdownList';
import { useFocusLengths } from './useFocusLengths';
import { useFocusSession } from './useFocusSession';
import { useGoalAnnouncement } from './useGoalAnnouncement';

const Trend = featherIcon('trending-up');
const Target = featherIcon('target');

const MODES = [
  { value: 'stopwatch', label: 'Stopwatch', icon: Stopwatch },
  { value: 'pomodoro', label: 'Pomodoro', icon: Brain },
  { value: 'countdown', label: 'Countdown', icon: Hourglass },
] as const;

const FIGURES_HEIGHT = 77;

type FocusRoute = RouteProp<{ Focus: { initialMode?: FocusMode } | undefined }, 'Focus'>;

/** Measures the day's study time, and counts down to the user's own targets. */
export function FocusScreen() {
  const asked = useRoute<FocusRoute>().params?.initialMode;
  const [mode, setMode] = useStored('focus-mode', (stored) => modeAtOpening(asked, stored));
  const [isPanelOpen, setPanelOpen] = useState(false);
  const { toast, showToast } = useToast(2400);
  const lengths = useFocusLengths();
  const goalSeconds = lengths.goalMinutes * 60;
  const logs = useGetFocusLogsQuery();
  const targets = useGetCountdownsQuery();
  const today = useToday();

  const dayLogs = logs.currentData && logsFor(today, logs.currentData);
  const logsByDay = dayLogs && byDay(dayLogs);
  const log = logsByDay?.get(today);
  const session = useFocusSession({
    mode,
    today,
    log,
    logs: dayLogs,
    focusMinutes: lengths.phaseMinutes,
    breakMinutes: lengths.breakMinutes,
    showToast,
  });
  useGoalAnnouncement(session.clock, log, goalSeconds, showToast);
  const refreshControl = useRefreshControl([logs.refetch, targets.refetch]);
  const scrollRef = useRef<ScrollView>(null);

  function changeMode(next: FocusMode) {
    session.chooseMode(next);
    setMode(next);
  }

  return (
    <AboveKeyboard>
      <ScreenHeader
        title="Focus Timer"
        subtitle="Track focused study time & hit a daily goal"
        icon={Stopwatch}
      />
      <ScrollView
        ref={scrollRef}
        keyboardShouldPersistTaps="handled"
        contentContainerClassName="gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom: useSpaceBelow() }}
        refreshControl={refreshControl}
      >
        <LatePart
          name="focus.figures"
          firstHeight={FIGURES_HEIGHT}
          isKnown={Boolean(logsByDay ?? logs.error)}
          hasFailed={!logsByDay}
        >
          {logsByDay && (
            <FocusFigures clock={session.clock} days={logsByDay} logs={dayLogs} today={today} />
          )}
        </LatePart>
        <SurfaceCard level="sm" className="gap-4 p-3.5">
          <View className="flex-row items-center">
            <View className="flex-1">
              <Segments label="Mode" options={MODES} value={mode} onChange={changeMode} isStacked />
            </View>
            {mode !== 'countdown' &&
              (logsByDay ? (
                <IconButton
                  icon="settings"
                  label={isPanelOpen ? 'Close settings' : 'Open settings'}
                  isQuiet
                  className="-mr-2"
                  onPress={() => setPanelOpen(!isPanelOpen)}
                />
              ) : (
                <View className="-mr-2 size-11" />
              ))}
          </View>
          {mode === 'countdown' ? (
            <WhenLoaded answers={[targets]} message="Loading…">
              {() => (
                <FocusCountdownList
                  countdowns={targets.currentData?.countdowns}
                  showToast={showToast}
                />
              )}
            </WhenLoaded>
          ) : (
            <WhenLoaded answers={[logs]} message="Loading…">
              {() => (
                <FocusTimer
                  mode={mode}
                  today={today}
                  log={log}
                  session={session}
                  lengths={lengths}
                  isPanelOpen={isPanelOpen}
                  onOpenPanel={() => {
                    // The panel opens above the clock, but the button is below: the panel could be out of view.
                    scrollRef.current?.scrollTo({ y: 0, animated: false });
                    setPanelOpen(true);
                  }}
                />
              )}
            </WhenLoaded>
          )}
        </SurfaceCard>
        {logsByDay && (
          <FocusHistory
            clock={session.clock}
            logs={dayLogs}
            today={today}
            goalSeconds={goalSeconds}
          />
        )}
      </ScrollView>
      <ScreenToast toast={toast} />
    </AboveKeyboard>
  );
}

interface FocusFiguresProps {
  clock: Clock;
  days: DayLogs;
  logs: FocusLog[] | undefined;
  today: string;
}

function FocusFigures({ clock, days, logs, today }: FocusFiguresProps) {
  'use memo'; // The totals are added up once, not at every tick.
  const week = totalsOf(lastDays(days, today, 7).map(({ log }) => log));
  const all = totalsOf(recordsOf(logs));
  const streak = streakOf(days, today);
  const streakDays = useClockValue(clock, streak.at);
  const lastWeek = useClockValue(clock, (now) => shortDuration(week.sumAt(now)));
  const total = useClockValue(clock, (now) => shortDuration(all.sumAt(now)));
  return (
    <FigureRow
      figures={[
        { icon: Flame, label: 'Streak', value: `${streakDays}d`, tint: tints.amber },
        { icon: Trend, label: 'Last 7 days', value: lastWeek, tint: tints.emerald },
        { icon: Target, label: 'All time', value: total, tint: tints.indigo },
      ]}
    />
  );
}
