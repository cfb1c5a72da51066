/*
 * Turns the week's report, the stored weekly goal and the lifetime count into a week view and a
 * milestone panel. The report is used twice: its buckets feed the week directly, and
 * `dayFromReport` takes today's part out of it for `useAnsweredToday`, which supplies the streak,
 * the active days and today's answers. All of this goes through one call of
 * `computeGoalMilestones`, and the components below only draw its result. The week waits for the
 * report, while the milestone depends on `lifetimeAttempted` alone.
 */
import { Text, View } from 'react-native';
import { pluralize } from '../../../../core/pluralize';
import { formatYMD } from '../../../../core/dates';
import { formatNumber, formatCount } from '../../../../core/formatNumber';
import { dayFromReport, useAnsweredToday } from '../../../../questions/answeredToday';
import { readWeeklyGoal, useGoal } from '../../../../questions/questionGoals';
import { Bar } from '../../../../ui/Bar';
import { Flame, Trophy } from '../../../../ui/icons';
import { TintChip } from '../../../../ui/TintChip';
import { tints, useTintInk, withAlpha } from '../../../../ui/theme';
import { WhenLoaded } from '../../../../ui/WhenLoaded';
import { CardHead, Strong } from './CardHead';
import { computeGoalMilestones } from './goalMilestones';
import { Panel } from './Panel';
import { useWeekReport } from './useWeekReport';

/**
 * Derived from the computing function, so the components below follow its shape without a second
 * declaration to keep in step.
 */
type Computed = ReturnType<typeof computeGoalMilestones>;

/**
 * While the count is undefined the milestone panel is left out, but the week can already be shown.
 * A count of 0 is a known value and does show the panel.
 */
interface GoalMilestonesCardProps {
  /** Undefined until it is loaded. */
  lifetimeAttempted?: number;
}

/** The week's progress towards the weekly goal, and the progress to the next milestone. */
export function GoalMilestonesCard({ lifetimeAttempted }: GoalMilestonesCardProps) {
  // `today` and the answer come from the same hook, and `today` is used again below both to pick
  // the day out of the report and as `todayKey`.
  const { today, answer } = useWeekReport({ refetchOnMountOrArgChange: false });
  const report = answer.currentData?.data;
  // The spread keeps the query's other fields, such as its error, and replaces only the data with
  // today's part of the report.
  const answered = useAnsweredToday({
    ...answer,
    currentData: dayFromReport(answer.currentData, today),
  });
  // `useGoal` is a hook called inside the argument, so this call must stay above the early return.
  // Before the answers arrive the optional fields are simply undefined.
  const computed = computeGoalMilestones({
    weeklyGoal: useGoal(readWeeklyGoal),
    buckets: report?.buckets,
    streak: answered?.streak,
    activeDaysLast90: answered?.activeDays,
    lifetimeAttempted,
    todayKey: today,
    answeredToday: answered?.answers,
  });
  // After a failed request the card stays, even without data, so that `WhenLoaded` receives the
  // error. Without data and without an error there is nothing to draw.
  if (!computed.hasData && !answer.error) return null;
  return (
    <View className="gap-3">
      <WhenLoaded answers={[answer]}>{() => <Week {...computed} />}</WhenLoaded>
      {lifetimeAttempted !== undefined && <Milestone {...computed.milestone} />}
    </View>
  );
}

/**
 * With 3 judged days, 2 of them met and 20 a day, this reads "2 of 3 days so far hit the 20-a-day
 * pace". Before any day can be judged it names the pace alone, which avoids "0 of 0 days".
 */
const paceText = ({ judgedDays, metDays, perDay }: Computed['goal']) =>
  judgedDays > 0
    ? `${metDays} of ${pluralize(judgedDays, 'day')} so far hit the ${perDay}-a-day pace this goal implies`
    : `This goal implies ${perDay} a day`;

/**
 * Without a goal, the percentage, the bar and the closing line are replaced by the number of days
 * practised and a hint on where to set a goal. The day boxes are drawn in both cases.
 */
function Week({ goal, days, streak }: Computed) {
  // Chosen once for the chip, the bar and the day boxes, so that they change colour together when
  // the goal is met.
  const color = goal.met ? tints.emerald : tints.indigo;
  return (
    <View className="gap-3">
      {streak > 0 && (
        <View className="flex-row">
          <TintChip icon={Flame} color={tints.amber} label={`${streak}-day streak`} />
        </View>
      )}
      {goal.set ? (
        <View className="gap-2">
          <CardHead pill={{ label: `${goal.pct}%`, color }}>
            {'This week: '}
            <Strong>{formatNumber(goal.done)}</Strong>
            {` of ${formatCount(goal.target, 'question')}`}
          </CardHead>
          <Bar percent={goal.pct} height={10} color={color} />
        </View>
      ) : (
        <View>
          {goal.judgedDays > 0 ? (
            <CardHead>
              {'Practised on '}
              <Strong>{goal.activeDays}</Strong>
              {` of ${pluralize(goal.judgedDays, 'day')} so far this week`}
            </CardHead>
          ) : (
            <CardHead>Nothing practised yet this week</CardHead>
          )}
          <Text className="text-xs/5 text-secondary">
            Set a weekly question target in Revision → Study Plan and this fills in.
          </Text>
        </View>
      )}
      <View className="flex-row gap-1">
        {days.map((day) => (
          <DayBox key={day.key} day={day} name={formatYMD(day.key, 'weekday')} color={color} />
        ))}
      </View>
      {goal.set && (
        <Text className="text-xs/5 text-secondary">
          {`${paceText(goal)}${
            goal.met ? ' · weekly goal already met' : ` · ${formatNumber(goal.remaining)} to go`
          }.`}
        </Text>
      )}
    </View>
  );
}

/**
 * `color` is the colour of the whole week rather than of this day, and `name` arrives already
 * formatted.
 */
interface DayBoxProps {
  day: Computed['days'][number];
  name: string;
  color: string;
}

/**
 * A met day gets a tinted fill and tinted digits, an active day below the pace gets a neutral
 * fill, and other days have an outline only. A count of 0 leaves the box empty.
 */
function DayBox({ day: { count, active, met, isToday }, name, color }: DayBoxProps) {
  const ink = useTintInk()(color);
  // Today takes precedence over a met day, so today has the full colour even with nothing
  // answered. Undefined adds nothing to the style below, which leaves the colour of the
  // `border-border` class in place.
  const border = isToday ? color : met ? withAlpha(color, '66') : undefined;
  return (
    <View accessible className="flex-1 items-center gap-1">
      <View
        className={`h-9 w-full items-center justify-center rounded-lg border-border ${active && !met ? 'bg-surface2' : ''}`}
        style={{
          borderWidth: isToday ? 2 : 1,
          ...(border && { borderColor: border }),
          ...(met && { backgroundColor: withAlpha(color, '26') }),
        }}
      >
        {count > 0 && (
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={1.1}
            className="text-xs/4 font-bold text-text"
            style={met && { color: ink }}
          >
            {count}
          </Text>
        )}
      </View>
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={1.1}
        className={`text-[10px]/4 ${isToday ? 'font-bold text-text-strong' : 'text-secondary'}`}
      >
        {name}
      </Text>
    </View>
  );
}

/**
 * `next` is null once no milestone is left. The title then states the lifetime count, and the bar
 * is dropped because there is no target to fill towards.
 */
function Milestone({ lifetime, next, toNext, pct, reachedCount }: Computed['milestone']) {
  // Empty at 0, so the text never ends in "0 milestones passed".
  const passed = reachedCount ? ` · ${formatCount(reachedCount, 'milestone')} passed` : '';
  // With `toNext` 60 and `next` 500 this reads "60 to go until 500 different questions".
  const title =
    next === null
      ? `Every milestone cleared — ${formatNumber(lifetime)} different questions`
      : `${formatNumber(toNext)} to go until ${formatNumber(next)} different questions`;
  return (
    <Panel
      icon={Trophy}
      color={tints.amber}
      title={title}
      text={`${formatCount(lifetime, 'different question')} answered so far${passed}`}
    >
      {next !== null && <Bar percent={pct} height={5} color={tints.amber} />}
    </Panel>
  );
}
