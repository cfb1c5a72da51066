/*
 * Renders one past window of the daily quiz: an optional day heading, the clock tile, the title
 * with its status, the details, and two links that start it as a practice or as a test. The parent
 * supplies the numbering, the busy flags and onStart; the row itself holds no state. Its badge
 * combines the service's attempt status with what the phone remembers about tests. A tap travels
 * from StartLinks to onStart together with the window's index, not its displayed number.
 */
import { ActivityIndicator, Text, View } from 'react-native';
import { useTakenAsTest } from '../../api/dailyWindows';
import { joined } from '../../core/fields';
import type { DeckMode } from '../../questions/useDeck';
import { tapFeedback } from '../../ui/haptics';
import { Stopwatch } from '../../ui/icons';
import { Tappable } from '../../ui/Tappable';
import { tints, useTintInk } from '../../ui/theme';
import { ClockTile } from './ClockTile';
import { momentText } from './momentText';
import type { PastPeriod } from './periodList';
import { attemptOf, kindOf, spanOf } from './periodRows';
import type { SubjectFilter } from './useSubjectFilter';

interface DailyPeriodRowProps {
  /** The heading above the row; null if the row above belongs to the same day. */
  day: string | null;
  /**
   * Its index identifies the window in callbacks and lookups, while testNumber is only for
   * display.
   */
  period: PastPeriod;
  /** Both are null if the windows aren't numbered. */
  testNumber: number | null;
  /**
   * Read only together with testNumber, as in "3 of 12".
   */
  total: number | null;
  /** The subject that filters the list. */
  filter: SubjectFilter['filter'];
  /**
   * Two flags, so that each link shows its own progress while the other keeps its text.
   */
  isPracticeBusy: boolean;
  isTestBusy: boolean;
  /** Must keep its identity between renders, or every row re-renders. */
  onStart: (mode: DeckMode, periodIndex: number) => void;
}

/** A past window of the daily quiz, to be practised or taken as a test. */
export function DailyPeriodRow({
  day,
  period,
  testNumber,
  total,
  filter,
  isPracticeBusy,
  isTestBusy,
  onStart,
}: DailyPeriodRowProps) {
  'use memo';
  // An empty title falls back to the default too, which ?? would let through.
  const name = period.quizTitle || 'Daily Quiz';
  // Number 142 gives "Daily Quiz #142"; without a number the name stands alone.
  const title = testNumber === null ? name : `${name} #${testNumber}`;
  // Without their numbers, the titles are all alike.
  const spokenTitle =
    testNumber === null ? joined([name, momentText(period.periodStart ?? NaN)], ', ') : title;
  // Without an attempt to report, the line with the attempted and correct counts is left out.
  const attempt = attemptOf(period);
  // An empty string means that there is no span to show, and its line is dropped instead of
  // leaving a gap.
  const span = spanOf(period);
  return (
    <>
      {day !== null && (
        <Text
          accessibilityRole="header"
          className="px-4 pb-1 pt-2 text-xs/5 font-semibold text-secondary"
        >
          {day}
        </Text>
      )}
      <View className="mx-4 mb-2 flex-row gap-2 rounded-2xl border border-black/5 bg-surface1 p-3 dark:border-white/10">
        <ClockTile label={testNumber === null ? 'DAILY' : `#${testNumber}`} />
        <View className="shrink grow basis-0 gap-0.5">
          <View className="flex-row flex-wrap items-center gap-x-2">
            <Text className="shrink text-sm/6 font-bold text-text-strong" numberOfLines={2}>
              {title}
            </Text>
            <PeriodStatusBadge period={period} subject={filter.collectionName} />
          </View>
          <Text className="text-xs/5 text-secondary">
            {joined(
              [
                `${period.questionCount ?? 0} Ques`,
                testNumber === null ? '' : `${testNumber} of ${total}`,
                kindOf(period, filter.label),
              ],
              ' • ',
            )}
          </Text>
          {attempt && (
            <Text className="text-xs/4 text-text">
              {attempt.attempted}
              <Text className="font-semibold text-emerald-700 dark:text-emerald-300">
                {attempt.correct}
              </Text>
            </Text>
          )}
          {span !== '' && <Text className="text-[11px]/4 text-secondary">{span}</Text>}
        </View>
        <StartLinks
          title={spokenTitle}
          periodIndex={period.periodIndex}
          isPracticeBusy={isPracticeBusy}
          isTestBusy={isTestBusy}
          onStart={onStart}
        />
      </View>
    </>
  );
}

/**
 * Merges two sources. The service's "completed" wins over everything, and its "in_progress" wins
 * over the phone's note of a test. That note counts only when the service reports neither.
 */
function PeriodStatusBadge({ period, subject }: { period: PastPeriod; subject: string }) {
  const { periodIndex, periodAttemptStatus: status } = period;
  // Called before the early returns, because a hook has to run on every render. The subject is
  // part of the lookup: a test on one subject doesn't mark the window for the others.
  const isTaken = useTakenAsTest(periodIndex, subject);
  // A window noted as a test but without a status from the service reads "Taken as a test"; the
  // same window with "in_progress" falls through to the next badge.
  if (status === 'completed' || (isTaken && status !== 'in_progress')) {
    return (
      <Text className="rounded-full bg-emerald-500/15 px-2 text-[10px]/5 font-bold text-emerald-700 dark:text-emerald-300">
        {status === 'completed' ? 'Done' : 'Taken as a test'}
      </Text>
    );
  }
  if (status === 'in_progress') {
    return (
      <Text className="rounded-full bg-amber-500/15 px-2 text-[10px]/5 font-bold text-amber-700 dark:text-amber-300">
        In progress
      </Text>
    );
  }
  // Also covers a missing or unfamiliar status.
  return <Text className="text-[10px]/5 text-secondary">Not started</Text>;
}

/**
 * The busy flags and onStart keep the row's own types, so a change there reaches the links as
 * well.
 */
type StartLinksProps = Pick<DailyPeriodRowProps, 'isPracticeBusy' | 'isTestBusy' | 'onStart'> & {
  /**
   * The spoken title, which carries the moment when there is no number. Both labels are built from
   * it, so a screen reader can tell the links of different rows apart.
   */
  title: string;
  periodIndex: number;
};

function StartLinks({ title, periodIndex, isPracticeBusy, isTestBusy, onStart }: StartLinksProps) {
  'use memo';
  const inkOf = useTintInk();
  // Both links share this path and differ only in the mode they pass. The tap feedback comes
  // first, so it doesn't wait for whatever onStart does.
  const start = (mode: DeckMode) => {
    tapFeedback();
    onStart(mode, periodIndex);
  };
  // The negative margins offset part of the links' large touch areas, so these add less to the
  // row's height and width.
  return (
    <View className="-my-1 -mr-1 justify-center">
      <Tappable
        label={`Practice: ${title}`}
        aria-busy={isPracticeBusy}
        className="min-h-11 min-w-16 items-center justify-center px-1 active:opacity-60"
        onPress={() => start('practice')}
      >
        {/* Hidden, not removed: its width keeps the row's texts from rewrapping. */}
        <Text
          className={`text-xs/5 font-bold text-rose-700 dark:text-rose-300 ${isPracticeBusy ? 'opacity-0' : ''}`}
        >
          PRACTICE
        </Text>
        {isPracticeBusy && (
          <View className="absolute">
            <ActivityIndicator size="small" color={tints.rose} accessibilityLabel="Loading" />
          </View>
        )}
      </Tappable>
      <Tappable
        label={`Test: ${title}`}
        busy={isTestBusy}
        className="min-h-11 min-w-16 flex-row items-center justify-center gap-1 px-1 active:opacity-60 disabled:opacity-50"
        onPress={() => start('test')}
      >
        <Stopwatch size={14} color={inkOf(tints.indigo)} />
        <Text className="text-xs/5 font-bold text-indigo-700 dark:text-indigo-300">
          {isTestBusy ? '…' : 'TEST'}
        </Text>
      </Tappable>
    </View>
  );
}
