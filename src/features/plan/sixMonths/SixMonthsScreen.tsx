/*
 * Lays out the challenge screen from the state that `useSixMonths` returns. With an active run it
 * shows the countdown, otherwise the last run and the form for a new one, and the history follows
 * in both cases. The children get the same `sixMonths` object, so they share one answer and one
 * busy state. A failed read puts an error above the content, and a retry shows the skeleton until
 * it is settled.
 */
import { useLayoutEffect, useRef } from 'react';
import { ScrollView, View } from 'react-native';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { useSpaceBelow } from '../../../overlays/floatingBottom';
import { AboveKeyboard } from '../../../ui/AboveKeyboard';
import { Hourglass } from '../../../ui/icons';
import { LoadFailed } from '../../../ui/LoadFailed';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { SkeletonList } from '../../../ui/Skeleton';
import { tints } from '../../../ui/theme';
import { RunHistory } from './RunHistory';
import { LastRunCard } from './LastRunCard';
import { RunningSixMonths } from './RunningSixMonths';
import { StartCard } from './StartCard';
import { useSixMonths } from './useSixMonths';
import { useRestartFromHistory } from './useRestartFromHistory';

const TILE = [tints.violet, tints.indigo] as const;

/** The study challenge: a promise to keep studying until a fixed end, with a countdown. */
export function SixMonthsScreen() {
  useTrackOnMount('six_month_challenge_open');
  const sixMonths = useSixMonths();
  const { answer, active, history, historyLimit, isBusy } = sixMonths;
  const restartFromHistory = useRestartFromHistory(sixMonths);
  // Undefined when the history is empty; the card for the last run is then left out.
  const [lastRun] = history;
  // A run can lack a number of months, for example one with a picked end. The title is then the
  // general one.
  const months = active?.durationMonths;
  // During a retry `isError` is already false while `error` is still set, and the content stays
  // hidden, so the skeleton fills the gap. A new read after a success has neither, and the content
  // stays in view.
  const isLoading = !answer.isError && (answer.error || answer.currentData === undefined);
  // The effect below depends on the run's id, not on the object, so a new answer about the same
  // run leaves the scroll position alone.
  const column = useRef<ScrollView>(null);
  // When a challenge starts or ends, scroll to the top of the new content.
  useLayoutEffect(() => column.current?.scrollTo({ y: 0, animated: false }), [active?._id]);

  return (
    <AboveKeyboard>
      <ScreenHeader
        title={months ? `${months} Month Challenge` : 'Study Challenge'}
        subtitle="Counting down from the second you start"
        icon={Hourglass}
        tileColors={TILE}
      />
      <ScrollView
        ref={column}
        keyboardShouldPersistTaps="handled"
        contentContainerClassName="gap-3 px-4 pt-3"
        contentContainerStyle={{ paddingBottom: useSpaceBelow() }}
      >
        {answer.isError && (
          <LoadFailed
            title="Could not load your challenge"
            message={failureMessage(answer.error)}
            onRetry={() => void answer.refetch()}
          />
        )}
        {isLoading && <SkeletonList rows={3} />}
        {answer.currentData !== undefined && (
          // Hidden instead of unmounted after a failure, so that typed text isn't lost.
          <View className={answer.error ? 'hidden' : 'gap-4'}>
            {active ? (
              <RunningSixMonths key={active._id} run={active} sixMonths={sixMonths} />
            ) : (
              <>
                {lastRun && (
                  <LastRunCard run={lastRun} isBusy={isBusy} onRestart={restartFromHistory} />
                )}
                <StartCard sixMonths={sixMonths} />
              </>
            )}
            <RunHistory
              history={history}
              historyLimit={historyLimit}
              isBusy={isBusy}
              onRestart={active ? undefined : restartFromHistory}
            />
          </View>
        )}
      </ScrollView>
    </AboveKeyboard>
  );
}
