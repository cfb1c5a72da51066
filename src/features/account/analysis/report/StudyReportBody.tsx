/*
 * Shows the study figures of one period and lets the user step, switch or tap into another one.
 * The chosen period and day come from `useReportChoice`, pass through deferred copies into
 * `useShownReport`, and the report that comes back is deferred once more before `ReportContent`
 * draws it. The controls therefore follow the choice at once, while the figures may lag behind it.
 * While the two differ, the drawn report is dimmed or closed to taps, so that a tap on old figures
 * can't open a wrong period. A failed request leaves an earlier report in place under a retry
 * line.
 */
import { useDeferredValue, useImperativeHandle, useRef, useState, type Ref } from 'react';
import { Text, View } from 'react-native';
import type { ReportPeriod } from '../../../../api/shapes/study';
import { pluralize } from '../../../../core/pluralize';
import { useStableCallbacks } from '../../../../core/useStableCallbacks';
import { useToday } from '../../../../core/useToday';
import { useMissingAnswers } from '../../../../questions/queuedAnswers';
import { GrowingPart } from '../../../../ui/GrowingPart';
import { FailedLine } from '../../../../ui/FailedLine';
import { Flame } from '../../../../ui/icons';
import { LazyFrame, type LazyFrameHandle } from '../../../../ui/lazySections';
import { LoadFailed } from '../../../../ui/LoadFailed';
import { PeriodStepper } from '../../../../ui/PeriodStepper';
import { Segments } from '../../../../ui/Segments';
import { Skeleton } from '../../../../ui/Skeleton';
import { TintChip } from '../../../../ui/TintChip';
import { tints } from '../../../../ui/theme';
import { ReportContent } from './ReportContent';
import { BASES, effectiveBasis, type ReportBucket } from './reportFigures';
import { isLatestPeriod, periodLabel, PERIODS } from './reportPeriods';
import { useReportChoice } from './useReportChoice';
import { useShownReport } from './useShownReport';

/** The space above an element that was scrolled to. */
const MARGIN = 8;

export interface StudyReportHandle {
  /** Settles when the answer has arrived or failed. */
  refetch: () => Promise<unknown>;
}

interface StudyReportBodyProps {
  ref?: Ref<StudyReportHandle>;
  /** Opens this day instead of the last choice. */
  initialDate?: string;
  /** The report fills its own screen. In the profile, it stands beside the weekly goal, which uses the same answer. */
  isAlone?: boolean;
}

/** The study report of a day, week, month or year, with the choice of the period. */
export function StudyReportBody({ ref, initialDate, isAlone = false }: StudyReportBodyProps) {
  'use memo'; // Otherwise, each tap would redraw the whole report.
  const today = useToday();
  const choice = useReportChoice(initialDate);
  // `basis` is renamed because the chosen basis isn't always the one in use: a report without
  // figures by question falls back to attempts further down.
  const { period, anchor, basis: chosenBasis } = choice;
  // Deferred: the tapped button is redrawn before the request for the new period starts.
  const [askedPeriod, askedAnchor] = [useDeferredValue(period), useDeferredValue(anchor)];
  // The deferred period and day are passed, not the chosen ones, so for a moment `shown` can
  // belong to the period before the tap. `isSwitching` covers that moment.
  const { shown, isOutdated, isFetching, hasFailed, refetch, loadedAt } = useShownReport({
    period: askedPeriod,
    anchor: askedAnchor,
    isWeekKept: !isAlone,
  });
  const unsentCount = useMissingAnswers(loadedAt);
  const isLatest = isLatestPeriod(anchor, period, today);
  const isCurrentPeriod = periodLabel(anchor, period, today) === periodLabel(today, period, today);
  // `ReportContent` gets this deferred copy, so a new answer can first update the light controls,
  // and the heavy figures follow in a later render.
  const drawn = useDeferredValue(shown);
  // The async wrapper gives the parent a promise whatever `refetch` returns. The handle is rebuilt
  // when `refetch` changes, so the parent doesn't keep calling an old one.
  useImperativeHandle(ref, () => ({ refetch: async () => refetch() }), [refetch]);

  const report = shown?.report;
  // Follows `shown`, not `drawn`. Its deferred copy `drawnBasis` goes to the content together with
  // `drawn`.
  const basis = report ? effectiveBasis(report, chosenBasis) : 'attempts';
  const streak = report?.streak?.current ?? 0;
  const drawnBasis = useDeferredValue(basis);
  // True while the screen and the choice can disagree: the answer is outdated, the new one isn't
  // drawn yet, or the deferred period or day still trails the tapped one. The comparison of
  // `drawn` and `shown` is by identity.
  const isSwitching =
    isOutdated || drawn !== shown || askedPeriod !== period || askedAnchor !== anchor;
  // Both are needed. When the first answer arrives, `drawn` is still null for one render, and
  // `ReportContent` would be spread from nothing.
  const isDrawn = shown !== null && drawn !== null;
  // Part of the name under which the height is stored: a year is higher than a day.
  const [firstPeriod] = useState(period);
  // Points at the outer frame, which starts at the period buttons, so scrolling to it brings the
  // controls back into view too.
  const frame = useRef<LazyFrameHandle>(null);
  // Taps during a switch are dropped, not queued: the day or bucket under the finger belongs to
  // the old figures, while `period` is already the new one.
  function open(next: ReportPeriod, day: string) {
    if (isSwitching) return;
    choice.open(next, day);
    // Scrolls up to the figures of the new period: its button is far below them.
    frame.current?.scrollTo(-MARGIN);
  }
  // Both callbacks go through `open`, so its guard holds for the timeline of days as well as for
  // the bars of a chart.
  const actions = useStableCallbacks({
    openDay: (day: string) => open('day', day),
    openBucket(key: ReportBucket['key']) {
      // The bucket's key depends on the period. In a year it is a month, so "2026-03" opens the
      // month at "2026-03-01". In a week or month it is a day already and opens as it is. The bars
      // of a day are hours, with nothing shorter to open.
      if (period === 'year') open('month', `${key}-01`);
      else if (period !== 'day') open('day', String(key));
    },
  });
  return (
    <LazyFrame ref={frame} className="gap-3">
      <View className="flex-row flex-wrap items-center gap-2">
        <View className="grow">
          <Segments
            label="Period"
            options={PERIODS}
            value={period}
            onChange={choice.choosePeriod}
          />
        </View>
        {streak > 0 && <TintChip icon={Flame} color={tints.amber} label={`${streak}d`} />}
      </View>
      {report?.summary?.unique && (
        <Segments
          label="What is counted"
          options={BASES}
          value={chosenBasis}
          onChange={choice.chooseBasis}
        />
      )}
      <PeriodStepper
        kind={period}
        title={periodLabel(anchor, period, today)}
        isLast={isLatest}
        onStep={choice.step}
        isCurrent={isLatest}
        onToday={choice.goToToday}
      />
      {hasFailed && <ReportFailed hasEarlier={shown !== null} onRetry={() => void refetch()} />}
      {unsentCount > 0 && isCurrentPeriod && shown && (
        <Text className="px-1 text-xs/5 text-secondary">
          {`${pluralize(unsentCount, 'answer')} still on this device ${unsentCount === 1 ? 'counts' : 'count'} here once sent.`}
        </Text>
      )}
      {(isDrawn || !hasFailed) && (
        <GrowingPart
          name={`${isAlone ? 'report' : 'analysis.report'}.${firstPeriod}`}
          isKnown={isDrawn}
        >
          {isDrawn ? (
            <LazyFrame
              aria-busy={isFetching}
              pointerEvents={isSwitching ? 'none' : 'auto'}
              className={`gap-3 ${isFetching || isOutdated ? 'opacity-60' : ''}`}
            >
              <ReportContent
                {...drawn}
                basis={drawnBasis}
                onOpenDay={actions.openDay}
                onOpenBucket={actions.openBucket}
              />
            </LazyFrame>
          ) : (
            <ReportPlaceholders />
          )}
        </GrowingPart>
      )}
    </LazyFrame>
  );
}

/**
 * One wording for both forms of the failure, the line above an earlier report and the full message
 * without one.
 */
const FAILED = "Couldn't load your report. Pull to retry.";

const ReportFailed = ({ hasEarlier, onRetry }: { hasEarlier: boolean; onRetry: () => void }) =>
  hasEarlier ? (
    <FailedLine message={FAILED} onRetry={onRetry} />
  ) : (
    <LoadFailed title={FAILED} onRetry={onRetry} />
  );

/**
 * Stands in until the first report is drawn. Screen readers meet the four grey blocks as a single
 * "Loading" element.
 */
const ReportPlaceholders = () => (
  <View accessible role="status" aria-busy aria-label="Loading" className="gap-3 opacity-60">
    {[90, 90, 220, 160].map((height, index) => (
      <Skeleton key={index} height={height} radius={16} />
    ))}
  </View>
);
