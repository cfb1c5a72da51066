import { useDeferredValue } from 'react';
import { Text } from 'react-native';
import { useGetDailyQuizStatusQuery } from '../../api/dailyQuizApi';
import { failureMessage } from '../../core/requests/failureMessage';
import { useCurrentUserId, useOwnerKey } from '../../core/session/useCurrentUser';
import { GrowingPart } from '../../ui/GrowingPart';
import { LoadFailed } from '../../ui/LoadFailed';
import { Loading } from '../../ui/Loading';
import { PastWindows } from './PastWindows';
import { SetPicker } from './SetPicker';
import { useDailySets } from './useDailySets';
import { useIsNewWindow } from './useNextWindow';
import { useSubjectFilter } from './useSubjectFilter';
import { WindowClock } from './WindowClock';

/** An answer younger than this is reused: the tab bar polls the same endpoint. */
const FRESH_SECONDS = 30;

interface DailyQuizSectionProps {
  /** False once the user has gone to another section: a set that loads late must not open over it. */
  isInFront: () => boolean;
  /** Counts the links from other screens: each one resets the section to the daily quiz, at its top. */
  arrivals: number;
}

/** The daily quiz, random sets, and past windows. Remounted for another user or exam. */
export function DailyQuizSection(props: DailyQuizSectionProps) {
  return <DailyQuiz key={useOwnerKey()} isSignedIn={useCurrentUserId() !== ''} {...props} />;
}

type DailyQuizProps = DailyQuizSectionProps & { isSignedIn: boolean };

function DailyQuiz({ isSignedIn, isInFront, arrivals }: DailyQuizProps) {
  const query = useGetDailyQuizStatusQuery(undefined, {
    refetchOnMountOrArgChange: FRESH_SECONDS,
  });
  const { currentData, error, isFetching, refetch } = query;
  const status = currentData?.data;
  const isNewWindow = useIsNewWindow(status?.periodIndex);
  const subjectFilter = useSubjectFilter(status?.availableSubjects);
  const { filter } = subjectFilter;
  const { failure, clearFailure, ...sets } = useDailySets(
    filter.collectionName,
    status?.periodIndex,
    isInFront,
  );
  // Deferred, so that a tapped chip is painted before the list changes.
  const listFilter = useDeferredValue(filter);

  const header = (number: number | null) => (
    <GrowingPart
      name="play.quiz"
      firstHeight={isSignedIn ? 566 : 522}
      isKnown={status !== undefined}
      className="gap-4 px-4 pt-3 pb-4"
    >
      <WindowClock query={query} number={number} />
      {isNewWindow && (
        <Text
          role="status"
          accessibilityLiveRegion="polite"
          className="rounded-2xl border border-emerald-500/40 bg-emerald-500/10 px-4 py-3 text-sm/6 font-semibold text-emerald-700 dark:text-emerald-300"
        >
          New time window — tap START for another random draw from your exam database.
        </Text>
      )}
      {!status && isFetching && <Loading />}
      {!status && !isFetching && (
        <LoadFailed
          title="Could not load daily quiz."
          message={failureMessage(error)}
          actionLabel="Retry"
          onRetry={() => void refetch()}
        />
      )}
      {status && (
        <SetPicker
          key={arrivals}
          status={status}
          isSignedIn={isSignedIn}
          subjectFilter={subjectFilter}
          sets={sets}
          failure={failure}
          onChoose={clearFailure}
          isInFront={isInFront}
        />
      )}
    </GrowingPart>
  );

  return (
    <PastWindows
      header={header}
      arrivals={arrivals}
      filter={listFilter}
      sets={sets}
      periodIndex={status?.periodIndex}
      onRefresh={refetch}
    />
  );
}
