import { Text, View } from 'react-native';
import { ANALYSIS } from '../../../core/navigation/navigationRef';
import { openFromList } from '../../../core/navigation/returnToList';
import { useCurrentUser } from '../../../core/session/useCurrentUser';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { ScreenToast } from '../../../overlays/ScreenToast';
import { clipboard } from '../../../platform/clipboard';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import { featherIcon } from '../../../ui/icons';
import { Loading } from '../../../ui/Loading';
import { LongScroll } from '../../../ui/LongScroll';
import { PillButton } from '../../../ui/PillButton';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { useToast } from '../../../ui/Toast';
import { useRefreshControl } from '../../../ui/useRefreshControl';
import { ActivitySection } from './ActivitySection';
import { buildActivityModel } from './activityModel';
import { EngagementCard } from './EngagementCard';
import { FocusCard } from './FocusCard';
import { HealthCard } from './HealthCard';
import { healthScoreColor } from './learningHealth';
import { useTrendSettings } from './studyPlanSettings';
import { progressSummary, studyTrend } from './studyTrend';
import { useStudyPlanData } from './useStudyPlanData';

const CalendarIcon = featherIcon('calendar');
const RefreshIcon = featherIcon('refresh-cw');
const ChartIcon = featherIcon('bar-chart-2');

interface IntroProps {
  isRefreshing: boolean;
  onRefresh: () => void;
}

const Intro = ({ isRefreshing, onRefresh }: IntroProps) => (
  <View className="gap-2">
    <Text className="text-sm/6 text-secondary">
      Read your trend, set a weekly target, and launch targeted practice — weak items first or fresh
      questions first.
    </Text>
    <View className="flex-row flex-wrap gap-2">
      <PillButton
        icon={RefreshIcon}
        label={isRefreshing ? 'Refreshing…' : 'Refresh'}
        disabled={isRefreshing}
        onPress={onRefresh}
      />
      <PillButton
        icon={ChartIcon}
        label="Full analytics"
        onPress={() => openFromList(...ANALYSIS)}
      />
    </View>
  </View>
);

/** The user's practice, a weekly goal, and sessions on the weakest subjects. */
export function StudyPlanScreen() {
  'use memo'; // A toast must not process ten years of answers again.
  const paddingBottom = useSpaceBelow();
  const { toast, showToast } = useToast();
  const selectedExam = useCurrentUser()?.selectedExam;
  const exam = selectedExam?.exam || selectedExam?.dataName || '';
  const settings = useTrendSettings();
  const data = useStudyPlanData(settings.range);
  const { rows, rowsFailed, performers, performersFailed, isFetching, refresh } = data;
  const refreshControl = useRefreshControl(refresh, { isRenewed: isFetching });
  const { range, weekView, isFullTimeline } = settings;
  const model =
    rows && buildActivityModel(rows, range, weekView, isFullTimeline, data.today, data.streak);
  const trend = model && studyTrend(model, rows, settings, data.today);

  async function copySummary() {
    if (!trend) return;
    try {
      await clipboard.write(progressSummary(trend, exam));
      showToast('Progress summary copied');
    } catch {
      showToast('Could not copy', 'error');
    }
  }

  const activity = (
    <ActivitySection
      model={model}
      hasFailed={rowsFailed}
      onRetry={refresh}
      range={range}
      onRange={settings.setRange}
      weekView={weekView}
      onWeekView={settings.setWeekView}
      isFullTimeline={isFullTimeline}
      onFullTimeline={settings.setFullTimeline}
      goal={settings.goal}
      weekly={trend && trend.weekly}
      onGoal={settings.setGoal}
      health={trend && { score: trend.health.score, color: healthScoreColor(trend.health.score) }}
    />
  );

  return (
    <AboveKeyboard>
      <ScreenHeader title="Study plan" icon={CalendarIcon} />
      <LongScroll
        keyboardShouldPersistTaps="handled"
        contentContainerClassName="gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom }}
        refreshControl={refreshControl}
      >
        {[
          () => <Intro isRefreshing={isFetching} onRefresh={refresh} />,
          ...(data.isOpening
            ? [() => <Loading message="Loading activity…" />]
            : [
                () => activity,
                () =>
                  // A failure is shown in the section above.
                  !rowsFailed &&
                  (!model || model.weekSummary) && (
                    <HealthCard health={trend && trend.health} tips={trend ? trend.tips : []} />
                  ),
                () =>
                  trend?.nudge && (
                    <EngagementCard nudge={trend.nudge} onCopy={() => void copySummary()} />
                  ),
                () => (
                  <FocusCard
                    performers={performers}
                    hasFailed={performersFailed}
                    onRetry={refresh}
                    exam={exam}
                    showToast={showToast}
                  />
                ),
              ]),
        ]}
      </LongScroll>
      <ScreenToast toast={toast} />
    </AboveKeyboard>
  );
}
