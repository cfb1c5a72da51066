import { useRef, useState } from 'react';
import { Text, View } from 'react-native';
import type { SixMonthsRun } from '../../../api/shapes/sixMonths';
import { twoDigits } from '../../../core/duration';
import { useScreenFocused } from '../../../core/navigation/useScreenFocused';
import { pluralize } from '../../../core/pluralize';
import { track } from '../../../core/telemetry/analytics';
import { useClockValue, useClock, useRunningClock, type Clock } from '../../../core/useClock';
import { withNoBreakSpaces } from '../../../core/withNoBreakSpaces';
import { featherIcon } from '../../../ui/icons';
import { SurfaceCard } from '../../../ui/SurfaceCard';
import { tints, useTintInk, withAlpha } from '../../../ui/theme';
import { WideButton } from '../../../ui/WideButton';
import { GoalLine } from './GoalLine';
import { PromiseCard } from './PromiseCard';
import {
  commitmentsOf,
  computeRunView,
  longDateTime,
  restartBodyOf,
  segmentCount,
  segmentFill,
} from './runs';
import { ElapsedPeriodBars } from './ElapsedPeriodBars';
import { elapsedPercent } from './periods';
import { TypedConfirmDialog } from './TypedConfirmDialog';
import type { SixMonths } from './useSixMonths';

const Restart = featherIcon('rotate-ccw');
const Flag = featherIcon('flag');

interface RunningSixMonthsProps {
  run: SixMonthsRun;
  sixMonths: SixMonths;
}

/** The running challenge. It counts down by the service's clock, even if the phone's is wrong. */
export function RunningSixMonths({ run, sixMonths }: RunningSixMonthsProps) {
  const { offset, isBusy, answer } = sixMonths;
  const [confirmKind, setConfirmKind] = useState<'restart' | 'abandon' | null>(null);
  const clock = useClock();
  const viewNow = () => computeRunView(run, Date.now() + offset);
  const isReported = useRef(false);
  useRunningClock(clock, useScreenFocused(), 1000, () => {
    const { finished, totalDays } = viewNow();
    if (finished && !isReported.current) {
      track('six_month_challenge_complete', { days: totalDays });
      void answer.refetch();
    }
    isReported.current = finished;
  });
  const span = [Date.parse(run.startAt), Date.parse(run.endAt)] as const;

  return (
    <>
      <SurfaceCard className="gap-3.5 p-4">
        <StatusPill />
        <GoalLine goal={run.goal} />
        <Countdown run={run} span={span} clock={clock} offset={offset} />
        <View className="flex-row gap-2.5">
          <Moment label="Started" moment={run.startAt} />
          <Moment label="Ends" moment={run.endAt} />
        </View>
      </SurfaceCard>
      <PromiseCard commitments={commitmentsOf(run)} />
      <SurfaceCard className="gap-3 p-4">
        <Text accessibilityRole="header" className="text-base/6 font-bold text-text-strong">
          Time elapsed
        </Text>
        <ElapsedPeriodBars clock={clock} offset={offset} span={span} />
      </SurfaceCard>
      <View className="flex-row gap-2.5">
        <WideButton
          icon={Restart}
          label="Restart from now"
          tint={tints.violet}
          disabled={isBusy}
          className="flex-1"
          onPress={() => setConfirmKind('restart')}
        />
        <WideButton
          icon={Flag}
          label="Give up"
          tint={tints.rose}
          disabled={isBusy}
          className="flex-1"
          onPress={() => setConfirmKind('abandon')}
        />
      </View>
      {confirmKind && (
        <Confirmation
          kind={confirmKind}
          run={run}
          sixMonths={sixMonths}
          onClose={() => setConfirmKind(null)}
        />
      )}
    </>
  );
}

interface ConfirmationProps extends RunningSixMonthsProps {
  kind: 'restart' | 'abandon';
  onClose: () => void;
}

function Confirmation({ kind, run, sixMonths, onClose }: ConfirmationProps) {
  const { offset, allowedMonths, restart, abandon, isBusy } = sixMonths;
  const [{ dayNumber, totalDays, remaining }] = useState(() =>
    computeRunView(run, Date.now() + offset),
  );
  async function confirm() {
    const now = Date.now() + offset;
    const { dayNumber: onDay } = computeRunView(run, now);
    const report = () => track(`six_month_challenge_${kind}`, { onDay });
    await (kind === 'restart'
      ? restart(restartBodyOf(run, allowedMonths, now), report)
      : abandon(report));
    onClose();
  }
  const shared = { loading: isBusy, onConfirm: () => void confirm(), onCancel: onClose };
  return kind === 'restart' ? (
    <TypedConfirmDialog
      {...shared}
      phrase="RESTART"
      title="Restart from today?"
      message={`Day ${dayNumber} goes back to day 1. This run is filed under past attempts and a fresh ${totalDays} days start from this moment — none of the ground you have covered carries over.`}
      confirmLabel="Restart"
      variant="warning"
    />
  ) : (
    <TypedConfirmDialog
      {...shared}
      phrase="GIVE UP"
      title="Give up this challenge?"
      message={`You are on day ${dayNumber} of ${totalDays}, with ${pluralize(remaining.days, 'day')} still on the clock. The countdown stops here and this run moves to past attempts. You can start again whenever you want — but it starts at day 1.`}
      confirmLabel="Give up"
      variant="danger"
    />
  );
}

function StatusPill() {
  const ink = useTintInk()(tints.violet);
  return (
    <View
      className="flex-row items-center gap-1.5 self-start rounded-full px-2.5 py-1"
      style={{ backgroundColor: withAlpha(tints.violet, '1a') }}
    >
      <View className="size-2 rounded-full" style={{ backgroundColor: tints.violet }} />
      <Text className="text-xs/5 font-bold" style={{ color: ink }}>
        Challenge running
      </Text>
    </View>
  );
}

interface CountdownProps {
  run: SixMonthsRun;
  span: readonly [start: number, end: number];
  clock: Clock;
  offset: number;
}

function Countdown({ run, span, clock, offset }: CountdownProps) {
  const viewAt = (now: number) => computeRunView(run, now + offset);
  const day = useClockValue(clock, (now) => viewAt(now).dayNumber);
  const { totalDays } = viewAt(0);
  const segments = segmentCount(run);
  return (
    <>
      <Text className="text-base/6 text-secondary">
        Day <Text className="font-bold text-text-strong">{day}</Text> of {totalDays}
      </Text>
      <View className="flex-row gap-2">
        <Tile clock={clock} label="Days" isLarge at={(now) => `${viewAt(now).remaining.days}`} />
        <Tile clock={clock} label="Hours" at={(now) => twoDigits(viewAt(now).remaining.hours)} />
        <Tile clock={clock} label="Mins" at={(now) => twoDigits(viewAt(now).remaining.minutes)} />
        <Tile clock={clock} label="Secs" at={(now) => twoDigits(viewAt(now).remaining.seconds)} />
      </View>
      <View className="gap-1.5">
        <View className="flex-row justify-between">
          <Text className="text-xs/5 font-semibold text-secondary">Progress</Text>
          <Percent clock={clock} at={(now) => elapsedPercent(span, now + offset)} />
        </View>
        <View className="flex-row gap-1">
          {Array.from({ length: segments }, (_, index) => (
            <Segment
              key={index}
              clock={clock}
              at={(now) => segmentFill(run, index, now + offset)}
            />
          ))}
        </View>
        {segments > 1 && (
          <View className="flex-row justify-between">
            <Text className="text-xs/5 text-secondary">Month 1</Text>
            <Text className="text-xs/5 text-secondary">Month {segments}</Text>
          </View>
        )}
      </View>
    </>
  );
}

interface FigureProps {
  clock: Clock;
  at: (now: number) => string;
}

const Tile = ({
  clock,
  at,
  label,
  isLarge,
}: FigureProps & { label: string; isLarge?: boolean }) => (
  <View accessible className="flex-1 items-center justify-end rounded-2xl bg-surface2 px-1 py-2.5">
    <Text
      maxFontSizeMultiplier={1.1}
      className={`font-extrabold text-text-strong tabular-nums ${isLarge ? 'text-[26px]/8' : 'text-[21px]/8'}`}
    >
      {useClockValue(clock, at)}
    </Text>
    <Text
      maxFontSizeMultiplier={1.1}
      className="text-[11px]/4 font-semibold text-secondary uppercase"
    >
      {label}
    </Text>
  </View>
);

const Percent = ({ clock, at }: FigureProps) => (
  <Text className="text-xs/5 font-bold text-text-strong tabular-nums">
    {useClockValue(clock, at)}
  </Text>
);

function Segment({ clock, at }: { clock: Clock; at: (now: number) => number }) {
  // Steps of 0.1%, the smallest that a phone can show.
  const percent = useClockValue(clock, (now) => Math.round(1000 * at(now)) / 10);
  return (
    <View className="h-2.5 flex-1 overflow-hidden rounded-full bg-surface2">
      <View
        className="h-full rounded-full"
        style={{ width: `${percent}%`, backgroundColor: tints.violet }}
      />
    </View>
  );
}

const Moment = ({ label, moment }: { label: string; moment: string }) => (
  <View accessible className="flex-1 rounded-xl border border-border px-3 py-2">
    <Text className="text-xs/5 text-secondary">{label}</Text>
    <Text className="text-xs/5 font-semibold text-text">
      {/* Keeps "pm" on the same line as the time. */}
      {longDateTime(moment).replace(/\S+\s\S+$/, withNoBreakSpaces)}
    </Text>
  </View>
);
