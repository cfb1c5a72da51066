import { Text, View } from 'react-native';
import { pluralize } from '../../../core/pluralize';
import { useOpenSyllabus } from '../../../syllabus/useOpenSyllabus';
import { Segments } from '../../../ui/Segments';
import { CheckSquare } from '../../../ui/CheckSquare';
import { featherIcon, Icon } from '../../../ui/icons';
import { LoadFailed } from '../../../ui/LoadFailed';
import { PillButton } from '../../../ui/PillButton';
import { Skeleton } from '../../../ui/Skeleton';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { Tappable } from '../../../ui/Tappable';
import { useThemeColors } from '../../../ui/theme';
import { ActivityBadges } from './ActivityBadges';
import { ActivityBars } from './ActivityBars';
import { sumQuestionsForRows } from './activityDays';
import {
  titlesOf,
  type ActivityModel,
  type ActivityRange,
  type AllTimeChartMeta,
  type WeekView,
} from './activityModel';
import { ActivityStrip } from './ActivityStrip';
import { ActivityTiles } from './ActivityTiles';
import { WeeklyGoalControl } from './WeeklyGoalControl';

const BookIcon = featherIcon('book-open');

const RANGES = [
  { value: 'day', label: 'Today' },
  { value: 'week', label: '7 days' },
  { value: 'month', label: 'Month' },
  { value: 'year', label: 'Year' },
  { value: 'all', label: 'All time' },
] as const;

const WEEK_VIEWS = [
  { value: 'rolling', label: 'Rolling 7' },
  { value: 'calendar', label: 'Mon–Sun' },
] as const;

/** The weekly goal and its progress. `progressPct` and `remaining` are null without a goal. */
export interface WeeklyGoal {
  /** 0 for none. */
  goal: number;
  weekTotal: number;
  progressPct: number | null;
  remaining: number | null;
  /** The text for the strip at the top. */
  label: string;
}

export interface ActivitySectionProps {
  /** Null while the chosen range hasn't been loaded. */
  model: ActivityModel | null;
  hasFailed: boolean;
  onRetry: () => void;
  range: ActivityRange;
  onRange: (range: ActivityRange) => void;
  weekView: WeekView;
  onWeekView: (view: WeekView) => void;
  isFullTimeline: boolean;
  onFullTimeline: (isFull: boolean) => void;
  /** 0 for none. Stored on the phone, so it is known before anything has loaded. */
  goal: number;
  /** Null while the week isn't known. */
  weekly: WeeklyGoal | null;
  onGoal: (goal: number) => void;
  /** Null while it isn't known. */
  health: { score: number | null; color: string } | null;
}

interface AllTimeOptionsProps {
  meta: AllTimeChartMeta | null;
  isFullTimeline: boolean;
  onFullTimeline: (isFull: boolean) => void;
}

const AllTimeOptions = ({ meta, isFullTimeline, onFullTimeline }: AllTimeOptionsProps) => (
  <View>
    {meta?.spanLine ? (
      <Text className="text-xs/5 text-secondary">
        <Text className="font-bold text-text-strong">{meta.spanLine}</Text>
        {` · ${pluralize(meta.monthCount, 'month')} shown`}
      </Text>
    ) : null}
    <Tappable
      role="checkbox"
      aria-checked={isFullTimeline}
      className="min-h-11 flex-row items-center gap-2.5 active:opacity-60"
      onPress={() => onFullTimeline(!isFullTimeline)}
    >
      <CheckSquare isOn={isFullTimeline} />
      <Text className="flex-1 text-xs/5 text-text">Show full timeline (include empty months)</Text>
    </Tappable>
  </View>
);

function NothingYet() {
  const openSyllabus = useOpenSyllabus();
  return (
    <View className="items-center gap-1 border-t border-border pt-3">
      <Text className="text-center text-sm/6 text-secondary">
        Start anywhere — your chart fills in as you practice or take tests.
      </Text>
      <PillButton icon={BookIcon} label="Browse subjects" onPress={openSyllabus} />
    </View>
  );
}

function ActivityChart({ buckets, range }: { buckets: ActivityModel['weekDays']; range: string }) {
  if (!buckets.length) {
    return (
      <Text className="py-8 text-center text-sm/6 text-secondary">No data in this period yet.</Text>
    );
  }
  const isLong = ['month', 'year', 'all'].includes(range) || buckets.length > 14;
  const span = `${buckets[0]?.date} ${buckets.at(-1)?.date}`;
  return (
    <>
      {/*
       * The key changes with the days alone: a new chart scrolls to its newest bars, but a new answer must not
       * scroll the user away from older ones.
       */}
      <ActivityBars key={span} buckets={buckets} isScrollable={isLong} />
      {sumQuestionsForRows(buckets) === 0 && <NothingYet />}
    </>
  );
}

/** How much the user has practised, and the progress towards the weekly goal. */
export function ActivitySection({
  model,
  hasFailed,
  onRetry,
  range,
  onRange,
  weekView,
  onWeekView,
  isFullTimeline,
  onFullTimeline,
  goal,
  weekly,
  onGoal,
  health,
}: ActivitySectionProps) {
  'use memo'; // A new goal must not re-render the chart.
  const { accent } = useThemeColors();
  const summary = model?.weekSummary ?? null;
  const { title, subtitle } = model?.activityTitles ?? titlesOf(range, weekView, isFullTimeline);

  return (
    <View className="gap-4">
      {(!model || summary) && (
        <ActivityStrip
          health={health}
          streak={summary && summary.streakText}
          weeklyLabel={weekly ? weekly.label : '—'}
        />
      )}
      <SurfaceCard level="sm" className="gap-3 p-4">
        <View className="flex-row items-center gap-2">
          <Icon name="trending-up" size={16} color={accent} />
          <Text
            accessibilityRole="header"
            className="shrink text-base/6 font-bold text-text-strong"
          >
            {title}
          </Text>
        </View>
        <Segments label="Time range" value={range} options={RANGES} onChange={onRange} />
        {range === 'week' && (
          <Segments
            label="Week"
            value={weekView}
            options={WEEK_VIEWS}
            onChange={onWeekView}
            tint="#8b5cf6"
          />
        )}
        {range === 'all' && (
          <AllTimeOptions
            meta={model && model.allTimeChartMeta}
            isFullTimeline={isFullTimeline}
            onFullTimeline={onFullTimeline}
          />
        )}
        {/* Below the controls: it has one to three lines, and would move them away from the finger. */}
        {subtitle ? <Text className="text-xs/5 text-secondary">{subtitle}</Text> : null}
        {hasFailed ? (
          <LoadFailed message="Check your connection and try again." onRetry={onRetry} />
        ) : (
          <>
            {!model && <Skeleton height={24} radius={12} />}
            {summary && (
              <ActivityBadges summary={summary} comparison={model && model.periodComparison} />
            )}
            <ActivityTiles
              attempted={model && sumQuestionsForRows(model.weekDays)}
              summary={summary}
            />
          </>
        )}
        <WeeklyGoalControl goal={goal} weekly={weekly} onGoal={onGoal} />
        {model ? (
          <ActivityChart buckets={model.weekDays} range={range} />
        ) : (
          !hasFailed && <Skeleton height={132} radius={12} />
        )}
      </SurfaceCard>
    </View>
  );
}
