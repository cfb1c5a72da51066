/*
 * Polls the status of the week's papers and picks one body to go under a header that stays in
 * every state: loading, a failure with a retry, a notice that the test is not running, or the
 * papers. The time at which the status was answered goes to the hook for submitted papers, and the
 * check it returns goes down to the papers together with that same status. A status already held
 * wins over a later error or refetch, so neither takes the papers off the screen.
 */
import { View } from 'react-native';
import { useGetWeeklyTestStatusQuery } from '../../../api/weeklyTestApi';
import { failureMessage } from '../../../core/requests/failureMessage';
import { useTrackOnMount } from '../../../core/telemetry/analytics';
import { EmptyState } from '../../../ui/EmptyState';
import { CalendarClock, featherIcon } from '../../../ui/icons';
import { LoadFailed } from '../../../ui/LoadFailed';
import { Loading } from '../../../ui/Loading';
import { ScreenHeader } from '../../../ui/ScreenHeader';
import { useSubmittedPapers } from './submittedPapers';
import { ThisWeek } from './ThisWeek';
import { paperLimit } from './weeklyTexts';

const POLL_MS = 120_000;
const CalendarIcon = featherIcon('calendar');

/** Three papers a week, drawn from what the user got right, got wrong and never solved. */
export function WeeklyTestScreen() {
  useTrackOnMount('weekly_test_open');
  const answer = useGetWeeklyTestStatusQuery(undefined, {
    pollingInterval: POLL_MS,
    refetchOnMountOrArgChange: true,
  });
  const { currentData, error, isFetching, refetch } = answer;
  // Without a status the time is 0, so the first answer counts as a new one in the hook, which
  // then still remembers what was unsent before it.
  const { data: status, answeredAt = 0 } = currentData ?? {};
  // Called before there is a status: a paper may reach the service while the first request is in flight.
  const isSubmitted = useSubmittedPapers(answeredAt);
  // Only an explicit `enabled: false` shows the notice; a status that lacks the field counts as
  // running.
  return (
    <View className="flex-1 bg-bg">
      <ScreenHeader
        title={status?.title || 'Weekly Test'}
        subtitle={`3 papers every week · up to ${paperLimit(status)} questions each`}
        icon={CalendarClock}
      />
      {!status && isFetching && <Loading message="Loading this week…" />}
      {!status && !isFetching && (
        <LoadFailed message={failureMessage(error)} onRetry={() => void refetch()} />
      )}
      {status?.enabled === false && (
        <EmptyState
          icon={CalendarIcon}
          title="The weekly test is not running yet"
          message="It will appear here the moment it goes live."
        />
      )}
      {status && status.enabled !== false && (
        <ThisWeek status={status} answeredAt={answeredAt} isSubmitted={isSubmitted} />
      )}
    </View>
  );
}
